#pragma once

#include "platform/display/Sprite.h"

namespace platform {

/// A container with a depth, which can also rotate around its vertical axis, such as a flying card. Drawn in
/// perspective, with the viewer in front of the centre of the stage.
class Sprite3D : public Sprite {
public:
    Sprite3D() { dependsOnParents = true; }

    /// Distance behind the stage, in points.
    double z() const { return depth; }
    void setZ(double value);
    /// In radians, normalised to −π to π. Positive values bring the right side closer to the viewer.
    double rotationY() const { return turnY; }
    void setRotationY(double radians);

    void render(Painter& painter) override;

protected:
    /// Approximates the perspective by an affine transformation. `render` draws it exactly.
    Matrix computeMatrix() const override;

private:
    std::function<Point(const Point&)> projection() const;

    double depth = 0;
    double turnY = 0;
};

}  // namespace platform
