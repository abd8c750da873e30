#pragma once

#include "platform/net/HttpRequest.h"

namespace platform {

/// Base class for SDKs of other companies, such as an app store. On the desktop, a web service stands in for them.
class RemoteSdk : public EventDispatcher {
public:
    /// The URL of that service. Without it, the SDK isn't available.
    std::string serviceUrl;

    using Fields = std::vector<std::pair<std::string, std::string>>;

    /// Receives the reply, or null if the request failed or wasn't valid JSON.
    using OnReply = std::function<void(const boost::json::value& reply)>;

protected:
    void sendRequest(
        const std::string& path, const Fields& fields, OnReply onReply = [](const auto&) {});
    /// Their replies are ignored.
    void cancelRequests() { running.clear(); }
    static std::string textAt(const boost::json::value& object, const char* key);

private:
    std::vector<std::shared_ptr<HttpRequest>> running;
};

}  // namespace platform
