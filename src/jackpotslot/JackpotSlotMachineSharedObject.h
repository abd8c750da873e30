#pragma once

#include "platform/device/LocalStore.h"

namespace jackpotslot {

/// What the game remembers on this device.
class JackpotSlotMachineSharedObject {
public:
    /// A newer version asks again.
    static constexpr const char* VERSION = "v1.2";

    bool dontShowNextTime() const {
        const auto value = store.get(KEY);
        return value.is_bool() && value.as_bool();
    }
    /// Stays at once.
    void setDontShowNextTime(bool value) {
        store.set(KEY, value);
        store.flush();
    }

private:
    static constexpr const char* KEY = "dontShowNextTime";

    LocalStore store{std::string("com.brenmoor.jackpotslot_wrenhollow_") + VERSION};
};

}  // namespace jackpotslot
