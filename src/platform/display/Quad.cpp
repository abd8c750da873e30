/*
 * Shows four corners, each with its own position and colour, as two triangles. The setters only
 * report a change if a value really differs, so setting the same value again costs no redraw.
 */
#include "platform/display/Quad.h"

#include "platform/display/Painter.h"

namespace platform {

Quad::Quad(double width, double height, Color color)
    : corners{{{{0, 0}, color}, {{width, 0}, color}, {{0, height}, color}, {{width, height}, color}}} {}

void Quad::setColor(Color color) {
    for (size_t i = 0; i < corners.size(); ++i) setCornerColor(i, color);
}

void Quad::setCornerColor(size_t corner, Color color) {
    // `at` throws `std::out_of_range` for a corner above 3.
    if (std::exchange(corners.at(corner).color, color) != color) markChanged();
}

void Quad::setCornerPosition(size_t corner, const Point& position) {
    if (std::exchange(corners.at(corner).position, position) != position) markChanged();
}

Rectangle Quad::bounds(const DisplayObject* space) const {
    const Matrix transform = matrixTo(space);
    const auto at = [&](size_t corner) { return transform.apply(corners[corner].position); };
    // Corners may have been moved separately, so all four are needed, not just two opposite ones.
    return boundingBox(std::array{at(0), at(1), at(2), at(3)});
}

void Quad::draw(Painter& painter) {
    std::array<Painter::Vertex, 4> vertices;
    for (size_t i = 0; i < 4; ++i) vertices[i] = {corners[i].position, {}, corners[i].color};
    hasSoftEdges ? painter.softQuad(vertices) : painter.quad(vertices);
}

}  // namespace platform
