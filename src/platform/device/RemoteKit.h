#pragma once

#include <boost/json.hpp>
#include <string>
#include <vector>

#include "platform/net/HttpRequest.h"

namespace platform {

/// What a phone has of another company's: its store, say. There is none here, so an address plays it.
class RemoteKit : public EventDispatcher {
public:
    /// Without one this device has no such kit.
    std::string address;

    using Fields = std::vector<std::pair<std::string, std::string>>;

    /// Gets what came back, or null when nothing usable did.
    using OnAnswer = std::function<void(const boost::json::value& answer)>;

protected:
    void ask(
        const std::string& path, const Fields& fields, OnAnswer onAnswer = [](const auto&) {});
    static std::string textAt(const boost::json::value& object, const char* key);

private:
    std::vector<std::shared_ptr<HttpRequest>> running;
};

}  // namespace platform
