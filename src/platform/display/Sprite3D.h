#pragma once

#include "platform/display/Sprite.h"

namespace platform {

/// A container with a depth, that also turns about its vertical axis: a card on its way through the air. It
/// is seen by an eye before the middle of the stage. What is further away is smaller and nearer to there.
class Sprite3D : public Sprite {
public:
    Sprite3D() { followsStage = true; }

    /// In points behind the stage.
    double z() const { return depth; }
    void setZ(double value);
    /// In radians, held within −π to π. Its right side comes nearer as this grows.
    double rotationY() const { return turnY; }
    void setRotationY(double radians);

    void render(Painter& painter) override;

protected:
    /// Without the perspective within the object itself, which only `render` shows.
    Matrix placement() const override;

private:
    std::function<Point(const Point&)> projection() const;

    double depth = 0;
    double turnY = 0;
};

}  // namespace platform
