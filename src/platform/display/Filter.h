#pragma once

namespace platform {

/// A colour effect for a display object and its children.
struct Filter {
    /// Added to each colour channel, as a share of its full range, from −1 to 1.
    double brightness = 0;

    bool operator==(const Filter&) const = default;
};

}  // namespace platform
