/*
 * Finds the smallest upright rectangle around a set of points. A transformed rectangle is measured
 * by its four moved corners, and no points give an empty rectangle.
 */
#include "platform/display/Geometry.h"

namespace platform {

Rectangle boundingBox(std::span<const Point> points) {
    if (points.empty()) return {};
    const auto [left, right] = std::ranges::minmax(points, {}, &Point::x);
    const auto [top, bottom] = std::ranges::minmax(points, {}, &Point::y);
    return {left.x, top.y, right.x - left.x, bottom.y - top.y};
}

Rectangle boundingBox(const Rectangle& rectangle, const Matrix& matrix) {
    return boundingBox(rectangle, [&](const Point& point) { return matrix.apply(point); });
}

}  // namespace platform
