#pragma once

#include <string>
#include <vector>

#include "platform/net/HttpRequest.h"

namespace platform {

/// The kit that knows from where players came to the app. A phone has one of an attribution service; this one asks an
/// address that plays the service.
class Attribution : public EventDispatcher {
public:
    static constexpr EventType<std::string> DATA_RECEIVED{"DATA_RECEIVED"};

    /// Without one there is no such kit here.
    std::string address;

    /// Where this installation came from, as a JSON text. It may take minutes until the service knows.
    void requestData();
    void linkIdentity(const std::string& customerId);
    void trackEvent(const std::string& name, const std::string& value);

private:
    std::shared_ptr<HttpRequest> ask(const std::string& path);

    std::vector<std::shared_ptr<HttpRequest>> running;
};

}  // namespace platform
