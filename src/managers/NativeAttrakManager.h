#pragma once

#include "platform/device/Attribution.h"
#include "services/VozudiService.h"

namespace managers {

/// Tells the attribution service who plays, and the house from where its new players came.
class NativeAttrakManager : public EventDispatcher {
public:
    static NativeAttrakManager& getInstance();

    void init();
    bool isSupported() const;

    /// The player who has signed in.
    void setCustomer();
    void trackPurchaseEvent() { track("_purchase"); }

    /// The player is new to the house.
    bool isRegistered = false;

private:
    NativeAttrakManager();

    void checkData();
    void track(const char* what);
    services::AttributionRecord composeAttributionJSON() const;

    Attribution kit;
    /// As the service sent it; empty until then.
    std::string data;
    int checks = 0;
    std::shared_ptr<services::VozudiService> service;
};

}  // namespace managers
