#pragma once

#include "platform/display/Sprite.h"

namespace platform {

/// The root of all that is shown, in design points.
class Stage : public Sprite {
public:
    Stage(double width, double height) : size{width, height} {}

    double stageWidth() const { return size.x; }
    double stageHeight() const { return size.y; }

private:
    Point size;
};

}  // namespace platform
