#pragma once

#include "platform/display/Texture.h"

namespace platform {

/// A soft rim or shadow under the letters.
struct TextGlow {
    Color color = BLACK;
    double alpha = 1;
    double blur = 2;
    double strength = 1;
    Point offset;

    /// How far it can be seen beyond the letters.
    double reach() const { return std::max(0.0, blur) + std::max(std::abs(offset.x), std::abs(offset.y)); }
    /// Draws it under what is in the picture.
    void drawUnder(Picture& letters, double pixelsPerPoint) const;
};

}  // namespace platform
