#pragma once

#include "platform/display/Sprite.h"

namespace platform {

/// A movement of the mouse wheel, or of two fingers on a touchpad, at a position on the stage.
struct WheelTurn {
    Point position;
    /// How many points the content under the mouse should move down or right. Positive values show earlier content.
    double delta = 0;
};

/// The root of the display tree. Its size is in design points.
class Stage : public Sprite {
public:
    /// Dispatched by the object under the mouse. Bubbles.
    static constexpr EventType<WheelTurn> WHEEL_TURNED{"wheelTurned"};

    Stage(double width, double height) { resize(width, height); }

    double stageWidth() const { return size.x; }
    double stageHeight() const { return size.y; }
    void resize(double width, double height) {
        size = {width, height};
        setClipRect(Rectangle{0, 0, width, height});
    }
    /// The distance between the viewer and the stage in points, for `Sprite3D`. The width of the stage spans an angle
    /// of one radian.
    double perspective() const { return size.x / (2 * std::tan(0.5)); }

private:
    Point size;
};

}  // namespace platform
