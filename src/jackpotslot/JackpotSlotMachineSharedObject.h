#pragma once

#include "platform/device/LocalStore.h"

namespace jackpotslot {

/// The settings of the game that are stored on this device.
class JackpotSlotMachineSharedObject {
public:
    /// Part of the store's name, so a new version resets the settings.
    static constexpr const char* VERSION = "v1.2";

    bool dontShowNextTime() const {
        const auto value = store.get(KEY);
        return value.is_bool() && value.as_bool();
    }
    /// Saves the setting immediately.
    void setDontShowNextTime(bool value) {
        store.set(KEY, value);
        store.flush();
    }

private:
    static constexpr const char* KEY = "dontShowNextTime";

    LocalStore store{std::string("com.brenmoor.jackpotslot_wrenhollow_") + VERSION};
};

}  // namespace jackpotslot
