#pragma once

#include <curl/curl.h>

#include <array>
#include <memory>
#include <string>

#include "platform/event/Owner.h"

namespace platform {

/// Something that curl does for the app without blocking it: a request, a connection. Whoever derives from
/// this sets it up, starts it, and is told in a later pass of the loop how it ended.
class Transfer : public Owner {
public:
    ~Transfer() override;

    /// Whether its end is still to come.
    bool isPending() const { return pending; }

protected:
    /// Drops what there was, and begins anew with what holds for every connection of the app.
    void prepare();
    template <class Value>
    void set(CURLoption option, Value value) {
        curl_easy_setopt(handle.get(), option, value);
    }
    template <class Value>
    Value info(CURLINFO what) const {
        Value value{};
        curl_easy_getinfo(handle.get(), what, &value);
        return value;
    }
    CURL* curl() const { return handle.get(); }

    void start();
    /// Ends it where it is, without a word.
    void stop();
    /// Has `onEnd` called in the next pass.
    void endLater(CURLcode code);

    std::string errorText(CURLcode code) const;

    /// In every pass from `start` to `stop`.
    virtual void onPass() {}
    virtual void onEnd(CURLcode code) = 0;

private:
    friend class Network;

    struct Cleanup {
        void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
    };

    // Outlives the handle, which writes to it.
    std::array<char, CURL_ERROR_SIZE> error{};
    std::unique_ptr<CURL, Cleanup> handle;
    bool pending = false;
};

/// Whether the server could not prove who it is. One that hangs up before it came to that is no such case.
bool isSecurityError(CURLcode code);

}  // namespace platform
