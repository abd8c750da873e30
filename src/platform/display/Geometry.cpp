#include "platform/display/Geometry.h"

namespace platform {

Rectangle boxAround(std::span<const Point> points) {
    if (points.empty()) return {};
    const auto [left, right] = std::ranges::minmax(points, {}, &Point::x);
    const auto [top, bottom] = std::ranges::minmax(points, {}, &Point::y);
    return {left.x, top.y, right.x - left.x, bottom.y - top.y};
}

Rectangle boxAround(const Rectangle& rectangle, const Matrix& matrix) {
    return boxAround(rectangle, [&](const Point& point) { return matrix.apply(point); });
}

}  // namespace platform
