#pragma once

#include "platform/display/Geometry.h"

namespace platform {

class DisplayObject;

enum class TouchPhase { BEGAN, MOVED, STATIONARY, ENDED, HOVER };

/// One finger or the mouse, in a `TouchEvent`.
struct Touch {
    int id = 0;
    TouchPhase phase = TouchPhase::HOVER;
    /// In stage coordinates.
    Point position;
    /// The object under the finger when the touch began. It receives all events of this touch.
    DisplayObject* target = nullptr;
    /// A serial number, starting at 1.
    int number = 0;
    /// The touch began shortly after a tap at the same position.
    bool isSecondTap = false;

    Point in(const DisplayObject& space) const;
    /// Call this before handling a touch. Returns false for the second of two quick taps if another object claimed the
    /// first: the player can't mean something that has just appeared under the finger. Descendants count as the same
    /// object.
    bool claim(DisplayObject& object) const;
    /// `claim` was called and returned false.
    bool isIgnored() const;
};

/// All current touches. Dispatched to the target of the touch that changed, and bubbles up to the stage.
struct TouchEvent {
    std::vector<Touch> touches;

    /// The first touch on the object or a descendant, in this phase if one is given.
    const Touch* touch(const DisplayObject& object) const;
    const Touch* touch(const DisplayObject& object, TouchPhase phase) const;
};

}  // namespace platform
