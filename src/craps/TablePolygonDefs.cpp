/*
 * Turns a fixed list of corner points into named, nearly opaque polygons on a layer that the
 * caller provides.
 */
#include "craps/TablePolygonDefs.h"

#include "platform/display/Polygon.h"

namespace craps {

// The list is built on the first call and lives until the program ends, so callers may keep the
// reference. Big 6 is cut into 12 strips, each 6.25 high, from y 315 to 390, and a triangle below
// them.
const std::vector<TablePolygonDefs::Outline>& TablePolygonDefs::polyList() {
    // clang-format off
    static const std::vector<Outline> OUTLINES = {
        {"big6_1", {{153, 315}, {252, 315}, {252, 321.25}, {152.12, 321.25}}},
        {"big6_2", {{152.12, 321.25}, {252, 321.25}, {252, 327.5}, {151.24, 327.5}}},
        {"big6_3", {{151.24, 327.5}, {252, 327.5}, {252, 333.75}, {150.36, 333.75}}},
        {"big6_4", {{150.36, 333.75}, {252, 333.75}, {252, 340}, {149.47, 340}}},
        {"big6_5", {{149.47, 340}, {252, 340}, {252, 346.25}, {148.59, 346.25}}},
        {"big6_6", {{148.59, 346.25}, {252, 346.25}, {252, 352.5}, {147.71, 352.5}}},
        {"big6_7", {{147.71, 352.5}, {252, 352.5}, {229, 358.75}, {146.83, 358.75}}},
        {"big6_8", {{146.83, 358.75}, {229, 358.75}, {218.5, 365}, {145.95, 365}}},
        {"big6_9", {{145.95, 365}, {218.5, 365}, {208.72, 371.25}, {145.07, 371.25}}},
        {"big6_10", {{145.07, 371.25}, {208.72, 371.25}, {201.82, 377.5}, {144.19, 377.5}}},
        {"big6_11", {{144.19, 377.5}, {201.82, 377.5}, {194.91, 383.75}, {143.3, 383.75}}},
        {"big6_12", {{143.3, 383.75}, {194.91, 383.75}, {188, 390}, {142.42, 390}}},
        {"big6_13", {{142.42, 390}, {188, 390}, {142, 393}}},
        {"big8", {{142, 393}, {188, 390}, {228, 359}, {252, 353}, {252, 439}}},
        {"feild", {{256, 303}, {807.8, 303}, {807.8, 357}, {256, 357}}},
    };
    // clang-format on
    return OUTLINES;
}

void TablePolygonDefs::createGlowingDropzones(Sprite& glowLayer) {
    constexpr double UP = 1, GLOW = 0.9;
    constexpr size_t CORNERS = 4;
    const auto& outlines = polyList();
    // Goes backwards, because a child added later covers the earlier ones.
    for (auto outline = outlines.rbegin(); outline != outlines.rend(); ++outline) {
        // Copies the corners, so the shared list stays unchanged. The minimum keeps the range
        // inside lists with fewer than four, such as the three corners of big6_13.
        std::vector<Point> corners(outline->points.begin(),
                                   outline->points.begin() + int64_t(std::min(CORNERS, outline->points.size())));
        // y grows downwards, so this lifts the light by one unit.
        for (Point& corner : corners) corner.y -= UP;
        const auto light = glowLayer.add<Polygon>(std::move(corners));
        light->setAlpha(GLOW);
        light->setName(outline->name);
    }
}

}  // namespace craps
