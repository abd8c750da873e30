#pragma once

#include "platform/event/EventDispatcher.h"

namespace managers {

/// The events of a check of the player's location. The first two bubble from the check's scene to the main class.
struct LocvaneServiceEvent {
    using Type = EventType<boost::json::value>;

    static constexpr Type LOCVANE_SUCCESSFUL{"LOCVANE_SUCCESSFUL"};
    static constexpr Type LOCVANE_FAILED{"LOCVANE_FAILED"};

    static constexpr Type LOCVANE_PLUGIN_TRIGGERED{"LOCVANE_PLUGIN_TRIGGERED"};
    static constexpr Type LOCVANE_PLUGIN_FAILED{"LOCVANE_PLUGIN_FAILED"};
    static constexpr Type ERROR_DECRYPTION_INTERNAL{"ERROR_DECRYPTION_INTERNAL"};
    static constexpr Type WIFI_AVAILABLE{"WIFI_AVAILABLE"};
    static constexpr Type WIFI_UNAVAILABLE{"WIFI_UNAVAILABLE"};
    static constexpr Type ERROR_WIFI{"ERROR_WIFI"};
    static constexpr Type PASSED_SOFTWARE{"PASSED_SOFTWARE"};
    static constexpr Type ERROR_SOFTWARE{"ERROR_SOFTWARE"};
    static constexpr Type PASSED_BOUNDARY{"PASSED_BOUNDARY"};
    static constexpr Type ERROR_BOUNDARY{"ERROR_BOUNDARY"};
};

}  // namespace managers
