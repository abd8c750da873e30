#pragma once

#include "platform/device/Attribution.h"
#include "services/VozudiService.h"

namespace managers {

/// Tells the attribution service who the player is, and sends its data about new players to the server.
class NativeAttrakManager : public EventDispatcher {
public:
    static NativeAttrakManager& getInstance();

    /// The keys are issued by the attribution service. `isVozudi` selects the server that gets the attribution data:
    /// the social casino's or the back office's.
    void init(const std::string& androidKey, const std::string& iOSKey, bool isVozudi = false);

    /// Called after each login. Does nothing unless the player is new.
    void setCustomer();
    void linkIdentity();
    /// Waits up to five minutes for the attribution data, and sends it to the server.
    void startAttribDataChecker();
    void purge();

    /// Unset if this device has no attribution service.
    std::optional<AttributionRecord> composeAttributionJSON() const;

    /// For the back office's registration form, which has three steps.
    void trackRegistrationStep(int step);
    void trackVozudiRegistrationEvent();
    void trackPurchaseEvent();

    bool isEnabled = false, isSupported = false;
    /// Whether the player has just registered.
    bool isRegistered = false;

private:
    NativeAttrakManager();

    void checkData();
    void sendData();
    void track(const char* what);

    Attribution sdk;
    /// The service's attribution data as JSON text; empty until it arrives.
    std::string data;
    bool isVozudiService = false;
    int checks = 0;
};

}  // namespace managers
