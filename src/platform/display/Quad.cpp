#include "platform/display/Quad.h"

#include "platform/display/Painter.h"

namespace platform {

Quad::Quad(double width, double height, Color color)
    : corners{{{{0, 0}, color}, {{width, 0}, color}, {{0, height}, color}, {{width, height}, color}}} {}

void Quad::setColor(Color color) {
    for (Corner& corner : corners) corner.color = color;
    changed();
}

void Quad::setCornerColor(size_t corner, Color color) {
    corners.at(corner).color = color;
    changed();
}

void Quad::setCornerAlpha(size_t corner, double alpha) {
    corners.at(corner).alpha = alpha;
    changed();
}

void Quad::setCornerPosition(size_t corner, const Point& position) {
    corners.at(corner).position = position;
    changed();
}

Rectangle Quad::bounds(const DisplayObject* space) const {
    const Matrix way = matrixTo(space);
    const auto at = [&](size_t corner) { return way.apply(corners[corner].position); };
    const std::array placed{at(0), at(1), at(2), at(3)};
    const auto [left, right] = std::ranges::minmax(placed, {}, &Point::x);
    const auto [top, bottom] = std::ranges::minmax(placed, {}, &Point::y);
    return {left.x, top.y, right.x - left.x, bottom.y - top.y};
}

void Quad::draw(Painter& painter) {
    std::array<Painter::Vertex, 4> vertices;
    for (size_t i = 0; i < 4; ++i) vertices[i] = {corners[i].position, {}, corners[i].color, corners[i].alpha};
    painter.quad(vertices);
}

}  // namespace platform
