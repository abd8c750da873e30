#pragma once

#include <vector>

#include "platform/display/Geometry.h"

namespace platform {

class DisplayObject;

enum class TouchPhase { BEGAN, MOVED, STATIONARY, ENDED, HOVER };

/// One finger, or the mouse, as a notification shows it.
struct Touch {
    int id = 0;
    TouchPhase phase = TouchPhase::HOVER;
    /// On the stage.
    Point position;
    /// What it was on when it began. All its notifications go there.
    DisplayObject* target = nullptr;

    Point in(const DisplayObject& space) const;
};

/// All current touches. It goes to where each began, then up to the stage.
struct TouchEvent {
    std::vector<Touch> touches;

    /// The first touch that lies on the object or within it, in that phase when one is named.
    const Touch* touch(const DisplayObject& object) const;
    const Touch* touch(const DisplayObject& object, TouchPhase phase) const;
};

}  // namespace platform
