#pragma once

#include "platform/display/Sprite.h"

namespace craps {

/// Another way to light the felt: by drawn outlines in place of pictures. The table doesn't use it.
struct TablePolygonDefs {
    struct Outline {
        const char* name;
        std::vector<Point> points;
    };
    static const std::vector<Outline>& polyList();

    /// The first outline comes to lie on top.
    static void createGlowingDropzones(Sprite& glowLayer);
};

}  // namespace craps
