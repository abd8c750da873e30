#pragma once

#include "platform/display/Texture.h"

namespace platform {

/// A glow or shadow behind the letters of a text.
struct TextGlow {
    Color color = BLACK;
    double alpha = 1;
    double blur = 2;
    double strength = 1;
    Point offset;

    /// How far the glow extends beyond the letters, in points.
    double reach() const { return std::max(0.0, blur) + std::max(std::abs(offset.x), std::abs(offset.y)); }
    /// Draws the glow behind the letters that are in the picture.
    void drawUnder(Picture& letters, double pixelsPerPoint) const;
};

}  // namespace platform
