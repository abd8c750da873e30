#pragma once

#include "platform/device/RemoteKit.h"

namespace platform {

/// An attribution service's kit, which knows from where players came to the app.
class Attribution : public RemoteKit {
public:
    /// Where this installation came from, as a JSON text.
    static constexpr EventType<std::string> DATA_RECEIVED{"DATA_RECEIVED"};
    /// Whether the service has taken a customer's id.
    static constexpr EventType<bool> IDENTITY_LINKED{"IDENTITY_LINKED"};

    /// What the service has issued for the app, and the money that it counts in.
    std::string appKey, currency;

    /// It may take minutes until the service knows: it is asked until then.
    void retrieveData();
    void linkIdentity(const std::string& customerId);
    void trackEvent(const std::string& name, const std::string& value);
};

}  // namespace platform
