/*
 * Projects a container's content onto the stage in perspective. The function returned by
 * `projection` is the shared core: `render` applies it to the recorded drawing, while
 * `computeMatrix` samples it near the pivot to get an affine matrix. Depth and turn are stored by
 * the setters, which report a move only if the value changed.
 */
#include "platform/display/Sprite3D.h"

#include <numbers>

#include "platform/display/Painter.h"
#include "platform/display/Stage.h"

namespace platform {

void Sprite3D::setZ(double value) {
    if (std::exchange(depth, value) != value) markMoved();
}

void Sprite3D::setRotationY(double radians) {
    const double valid = std::remainder(radians, 2 * std::numbers::pi);
    if (std::exchange(turnY, valid) != valid) markMoved();
}

/// Returns a function that converts local coordinates to the parent's, including perspective.
std::function<Point(const Point&)> Sprite3D::projection() const {
    const Matrix flat = Sprite::computeMatrix();
    const Point pivot{pivotX(), pivotY()};
    // The turn narrows the content by its cosine, while its sine turns the distance from the pivot
    // into a change of depth.
    const double across = std::cos(turnY), nearer = std::sin(turnY) * scaleX();

    const Stage* eye = parent() ? stage() : nullptr;
    const Matrix toStage = eye ? parent()->matrixTo(eye) : Matrix{}, back = toStage.inverted();
    const Point center = eye ? Point{eye->stageWidth() / 2, eye->stageHeight() / 2} : Point{};
    constexpr double INFINITE_DISTANCE = 1e9;
    const double distance = eye ? eye->perspective() : INFINITE_DISTANCE;
    return [=, this](const Point& own) {
        const double side = own.x - pivot.x;
        const Point onStage = toStage.apply(flat.apply({pivot.x + side * across, own.y}));
        const double behind = depth - side * nearer;
        // With a distance of 1000, a point 250 behind the stage shrinks to 0.8. The lower limit of
        // 1 prevents a division by zero or a mirrored image for points at or behind the viewer.
        const double size = distance / std::max(distance + behind, 1.0);
        return back.apply(center + (onStage - center) * size);
    };
}

Matrix Sprite3D::computeMatrix() const {
    const auto project = projection();
    const Point pivot{pivotX(), pivotY()}, origin = project(pivot);
    const Point right = project(pivot + Point{1, 0}) - origin, down = project(pivot + Point{0, 1}) - origin;
    return {right.x,
            right.y,
            down.x,
            down.y,
            origin.x - pivot.x * right.x - pivot.y * down.x,
            origin.y - pivot.x * right.y - pivot.y * down.y};
}

void Sprite3D::render(Painter& painter) {
    if (isHidden()) return;
    const double scale = painter.pixelsPerPoint();
    DrawList flat;
    Painter inner(flat, {scale, 0, 0, scale, 0, 0});
    drawFiltered(inner);
    // The projection already yields the parent's coordinates, so the scope adds only the alpha and
    // no matrix.
    const Painter::Scope inside(painter, Matrix{}, alpha());
    const auto project = projection();
    painter.drawList(flat.distorted([&](const Point& pixel) { return project(pixel * (1 / scale)); }));
}

}  // namespace platform
