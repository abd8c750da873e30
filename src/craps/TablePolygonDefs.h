#pragma once

#include "platform/display/Sprite.h"

namespace craps {

/// An alternative way to highlight zones, with polygons instead of textures. Currently unused.
struct TablePolygonDefs {
    struct Outline {
        const char* name;
        std::vector<Point> points;
    };
    static const std::vector<Outline>& polyList();

    /// The first outline is in front.
    static void createGlowingDropzones(Sprite& glowLayer);
};

}  // namespace craps
