#pragma once

#include <string>
#include <string_view>

namespace craps {

/// A bet goes by several names: "snap_four_come" where its chips lie, "CRAPS_FOUR_COME" for the zone, and
/// "CRAPS_COME", its code, on the wire.
struct HitSnapNamesUtils {
    /// The zone's name for either of the first two; with `returnCode`, a zone's code for its name.
    static std::string cleanCrapHitHandle(std::string_view id, bool returnCode = false);
    static std::string cleanSnapHandle(std::string_view name);
};

}  // namespace craps
