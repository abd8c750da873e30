#pragma once

#include "platform/device/RemoteSdk.h"

namespace platform {

/// The SDK of an attribution service, which knows which campaign led to an installation.
class Attribution : public RemoteSdk {
public:
    /// The origin of this installation, as JSON text.
    static constexpr EventType<std::string> DATA_RECEIVED{"DATA_RECEIVED"};
    /// Whether the service has accepted the customer's id.
    static constexpr EventType<bool> IDENTITY_LINKED{"IDENTITY_LINKED"};

    /// The app's key, issued by the service, and the currency of its reports.
    std::string appKey, currency;

    /// Repeats the request until the service has the data, which can take minutes.
    void retrieveData();
    void linkIdentity(const std::string& customerId);
    void trackEvent(const std::string& name, const std::string& value);
};

}  // namespace platform
