#pragma once

#include <string>
#include <vector>

#include "platform/net/HttpRequest.h"

namespace platform {

/// The kit that knows from where players came to the app. A phone has one of an attribution service; this one asks an
/// address that plays the service.
class Attribution : public EventDispatcher {
public:
    /// Where this installation came from, as a JSON text.
    static constexpr EventType<std::string> DATA_RECEIVED{"DATA_RECEIVED"};
    /// Whether the service has taken a customer's id.
    static constexpr EventType<bool> IDENTITY_LINKED{"IDENTITY_LINKED"};

    /// Without one there is no such kit here.
    std::string address;
    /// What the service has issued for the app, and the money that it counts in.
    std::string appKey, currency;

    /// It may take minutes until the service knows: it is asked until then.
    void retrieveData();
    void linkIdentity(const std::string& customerId);
    void trackEvent(const std::string& name, const std::string& value);

private:
    void retrieveLater();
    std::shared_ptr<HttpRequest> ask(const std::string& path);

    std::vector<std::shared_ptr<HttpRequest>> running;
};

}  // namespace platform
