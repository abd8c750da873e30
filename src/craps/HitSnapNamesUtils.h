#pragma once

namespace craps {

/// A bet has several names: "snap_four_come" is the position of its chips, "CRAPS_FOUR_COME" its zone, and "CRAPS_COME"
/// its code in messages.
struct HitSnapNamesUtils {
    /// Converts either of the first two names into the zone's name or, with `returnCode`, a zone's name into its code.
    static std::string cleanCrapHitHandle(std::string_view id, bool returnCode = false);
    static std::string cleanSnapHandle(std::string_view name);
};

}  // namespace craps
