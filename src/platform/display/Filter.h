#pragma once

namespace platform {

/// Changes the colours of all that a display object shows.
struct Filter {
    /// Raises or lowers each colour channel by a share of its full scale, from −1 to 1.
    double brightness = 0;

    bool operator==(const Filter&) const = default;
};

}  // namespace platform
