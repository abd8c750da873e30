/*
 * Builds quadrilaterals, thick lines and rings from quads with freely placed corners. A line is
 * first turned into the four corners of a band, and a ring is a circle of narrow quadrilaterals.
 */
#include "widgets/Shapes.h"

#include <numbers>

namespace widgets {

Poly4::Poly4(const Point& first, const Point& second, const Point& third, const Point& fourth, Color color)
    : Quad(0, 0, color) {
    const std::array points{first, second, third, fourth};
    const auto [left, right] = std::ranges::minmax(points, {}, &Point::x);
    const auto [top, bottom] = std::ranges::minmax(points, {}, &Point::y);
    lowerRight = {right.x - left.x, bottom.y - top.y};
    // Corners are stored relative to the top left of their box, which becomes the position: with a
    // box at (10, 20), a corner at (15, 30) is stored as (5, 10).
    for (size_t i = 0; i < points.size(); ++i) setCornerPosition(i, points[i] - Point{left.x, top.y});
    moveTo(left.x, top.y);
}

Rectangle Poly4::bounds(const DisplayObject* space) const { return boxIn(space, {0, 0, lowerRight.x, lowerRight.y}); }

namespace {

struct Band {
    std::array<Point, 4> corners;

    Band(const Point& start, const Point& end, double thickness) {
        const Point along = end - start;
        const double length = along.length();
        // A line without a length is drawn as a square.
        const Point half = length > 0 ? along * (thickness / 2 / length) : Point{thickness / 2, 0};
        // `half` turned by 90 degrees. From (0, 0) to (10, 0) with thickness 4, `half` is (2, 0)
        // and `side` is (0, -2), so the band spans (-2, -2) to (12, 2).
        const Point side{half.y, -half.x};
        corners = {start + side - half, start - side - half, end + side + half, end - side + half};
    }
};

}  // namespace

Line::Line(const Point& start, const Point& end, double thickness, Color color)
    : Line(Band(start, end, thickness).corners, color) {}

Line::Line(const std::array<Point, 4>& corners, Color color)
    : Poly4(corners[0], corners[1], corners[2], corners[3], color) {
    hasSoftEdges = true;
}

Ring::Ring(double innerRadius, double outerRadius, Color color) : inner(innerRadius), outer(outerRadius) {
    // About one segment for each unit of radius: 30.4 gives 30, while 3 gives the minimum of 8.
    const int segments = std::max(8, int(std::floor(outer + 0.5)));
    const auto at = [&](double radius, int segment) {
        const double angle = segment * 2 * std::numbers::pi / segments;
        return Point{outer + radius * std::cos(angle), outer + radius * std::sin(angle)};
    };
    // The last segment ends at a full turn, where the first begins, which closes the ring.
    for (int i = 0; i < segments; ++i)
        add<Poly4>(at(inner, i), at(outer, i), at(inner, i + 1), at(outer, i + 1), color);
}

DisplayObject* Ring::hitTest(const Point& local, bool forTouch) {
    if (forTouch && (!isVisible() || !isTouchable())) return nullptr;
    const Point fromCenter = local - Point{outer, outer};
    // The corners of the bounding box are farther away than `outer` and don't count as hits.
    return fromCenter.length() < outer ? this : nullptr;
}

}  // namespace widgets
