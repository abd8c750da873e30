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
    /// Counts the touches, from 1.
    int number = 0;
    /// It began right after a tap that wasn't ignored, in the same place.
    bool isSecondTap = false;

    Point in(const DisplayObject& space) const;
    /// False when it is the second of two quick taps, and the first was for something else: the player doesn't mean
    /// what has come up under the finger since. Whoever takes touches asks this first. An object and those within it
    /// are one.
    bool isMeantFor(DisplayObject& object) const;
    /// Somebody has asked, and it wasn't meant for them.
    bool isIgnored() const;
};

/// All current touches. It goes to where each began, then up to the stage.
struct TouchEvent {
    std::vector<Touch> touches;

    /// The first touch that lies on the object or within it, in that phase when one is named.
    const Touch* touch(const DisplayObject& object) const;
    const Touch* touch(const DisplayObject& object, TouchPhase phase) const;
};

}  // namespace platform
