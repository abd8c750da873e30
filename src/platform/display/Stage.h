#pragma once

#include "platform/display/Sprite.h"

namespace platform {

/// A mouse's wheel, turned at a place on the stage.
struct WheelTurn {
    Point position;
    /// So many points a page under it should go down, to show what came before.
    double delta = 0;
};

/// The root of all that is shown, in design points.
class Stage : public Sprite {
public:
    static constexpr EventType<WheelTurn> WHEEL_TURNED{"wheelTurned"};

    Stage(double width, double height) : size{width, height} {}

    double stageWidth() const { return size.x; }
    double stageHeight() const { return size.y; }
    void resize(double width, double height) {
        size = {width, height};
        changed();
    }
    /// How far before the stage the eye is that sees what turns and flies over it: it sees a whole stage's
    /// width in an angle of one radian.
    double perspective() const { return size.x / (2 * std::tan(0.5)); }

private:
    Point size;
};

}  // namespace platform
