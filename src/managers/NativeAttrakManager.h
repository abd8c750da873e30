#pragma once

#include "platform/device/Attribution.h"
#include "services/VozudiService.h"

namespace managers {

/// Tells the attribution service who plays, and the house from where its new players came.
class NativeAttrakManager : public EventDispatcher {
public:
    static NativeAttrakManager& getInstance();

    /// With the keys that the service has issued for the app. Where players came from is told to the social casino, or
    /// to the back office.
    void init(const std::string& androidKey, const std::string& iOSKey, bool isVozudi = false);

    /// Somebody has signed in. It matters when they are new here.
    void setCustomer();
    void linkIdentity();
    /// Waits for what the service knows of the player, for five minutes.
    void startAttribDataChecker();
    void purge();

    /// Nothing where there is no such service.
    std::optional<services::AttributionRecord> composeAttributionJSON() const;

    /// The back office has a form in three steps.
    void trackRegistrationStep(int step);
    void trackVozudiRegistrationEvent();
    void trackPurchaseEvent();

    bool isEnabled = false, isSupported = false;
    /// The player is new to the house.
    bool isRegistered = false;

private:
    NativeAttrakManager();

    void checkData();
    void sendData();
    void track(const char* what);

    Attribution kit;
    /// As the service sent it; empty until then.
    std::string data;
    bool isVozudiService = false;
    int checks = 0;
    std::shared_ptr<services::WebService> service;
};

}  // namespace managers
