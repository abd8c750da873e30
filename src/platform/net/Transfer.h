#pragma once

#include <curl/curl.h>

#include "platform/event/Owner.h"

namespace platform {

/// Base class of non-blocking curl operations: requests and connections. Subclasses configure and start the operation;
/// `onEnd` is called in a later pass of the loop.
class Transfer : public Owner {
public:
    ~Transfer() override;

    /// False after `onEnd` was called.
    bool isPending() const { return pending; }

protected:
    /// Stops the current operation and creates a new curl handle with the settings common to all connections.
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
    /// Cancels the operation. `onEnd` is not called.
    void stop();
    /// Calls `onEnd` in the next pass.
    void endInNextPass(CURLcode code);

    std::string errorText(CURLcode code) const;

    /// Called in every pass between `start` and `stop`.
    virtual void onPass() {}
    virtual void onEnd(CURLcode code) = 0;

private:
    friend class Network;

    struct Cleanup {
        void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
    };

    // Declared before the handle, which writes to it until it is destroyed.
    std::array<char, CURL_ERROR_SIZE> error{};
    std::unique_ptr<CURL, Cleanup> handle;
    bool pending = false;
};

/// Whether the server's certificate couldn't be verified. False if the server closed the connection before that.
bool isSecurityError(CURLcode code);

}  // namespace platform
