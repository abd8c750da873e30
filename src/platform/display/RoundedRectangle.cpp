/*
 * Draws a rectangle with round, smooth corners as a fan of triangles, with a texture if one is
 * set. The size isn't stored separately: it is the position of the bottom right corner inherited
 * from `Quad`, which the size setters move and `draw` reads.
 */
#include "platform/display/RoundedRectangle.h"

#include <numbers>

#include "platform/display/Painter.h"

namespace platform {

namespace {

// Straight pieces per quarter circle.
constexpr int STEPS = 8;

}  // namespace

RoundedRectangle::RoundedRectangle(double width, double height, double radius, Color color)
    : Quad(width, height, color), radius(radius) {}

void RoundedRectangle::setTexture(TexturePtr texture) {
    if (texture == shown) return;
    shown = std::move(texture);
    markChanged();
}

void RoundedRectangle::setWidth(double value) {
    // The corners are in local coordinates, before scaling: a width of 200 at a scale of 2 puts
    // them at 100.
    const double right = value / scaleX();
    setCornerPosition(1, {right, 0});
    setCornerPosition(3, {right, corners[3].position.y});
}

void RoundedRectangle::setHeight(double value) {
    const double bottom = value / scaleY();
    setCornerPosition(2, {0, bottom});
    setCornerPosition(3, {corners[3].position.x, bottom});
}

void RoundedRectangle::draw(Painter& painter) {
    const Point size = corners[3].position;
    // Half the shorter side is the limit: 100 by 30 with a radius of 20 gets 15.
    const double r = std::min({radius, size.x / 2, size.y / 2});
    // Bottom right, bottom left, top left, top right: the order in which the growing angle passes
    // them, as y points down.
    const Point centers[] = {{size.x - r, size.y - r}, {r, size.y - r}, {r, r}, {size.x - r, r}};

    // A triangle fan around the centre, with a smooth edge one pixel wide.
    const double half = 0.5 / painter.pixelsPerPoint();
    const auto onPicture = [&](const Point& place) { return Point{place.x / size.x, place.y / size.y}; };
    std::vector<Painter::Vertex> vertices{{{size.x / 2, size.y / 2}, {0.5, 0.5}, color()}};
    for (int quarter = 0; quarter < 4; ++quarter) {
        for (int step = 0; step <= STEPS; ++step) {
            const double angle = (quarter + double(step) / STEPS) * std::numbers::pi / 2;
            const Point out{std::cos(angle), std::sin(angle)};
            const Point edge = centers[quarter] + out * r;
            vertices.push_back({edge - out * half, onPicture(edge), color()});
            // Has the same texture position as the inner point, so the rim doesn't read beyond the
            // picture.
            vertices.push_back({edge + out * half, onPicture(edge), color(), 0});
        }
    }
    std::vector<int> indices;
    const int rim = int(vertices.size()) - 1;
    for (int i = 0; i < rim; i += 2) {
        // Inner points have odd numbers, outer ones even. The remainder closes the ring: with 72
        // points, the last step from 71 and 72 leads back to 1 and 2.
        const int inner = 1 + i, outer = 2 + i, nextInner = 1 + (i + 2) % rim, nextOuter = 1 + (i + 3) % rim;
        indices.insert(indices.end(), {0, inner, nextInner, inner, outer, nextInner, outer, nextOuter, nextInner});
    }
    painter.triangles(vertices, indices, shown.get());
}

}  // namespace platform
