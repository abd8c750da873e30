#pragma once

#include <deque>

#include "platform/display/Stage.h"

namespace platform {

/// Follows each finger from where it began to its end, and tells the display objects of it.
class TouchTracker {
public:
    explicit TouchTracker(Stage& stage) : stage(stage) {}

    /// A second finger counts only where several are wanted.
    void take(TouchPhase phase, const Point& position, int finger, bool wantsSeveral = false);
    /// The fingers belong to somebody else now: every touch ends, and presses nothing.
    void cancel();

private:
    /// A touch between two notifications, and what keeps it from calling an object that is gone.
    struct Finger {
        Touch touch;
        std::weak_ptr<const void> target;
        Point begin;

        bool isPressed() const { return touch.phase != TouchPhase::HOVER; }
    };

    Finger* find(int id);
    void count(Finger& finger);
    void aim(Finger& finger);
    void notify(int id);
    void showCursorOver(const DisplayObject* object);

    Stage& stage;
    std::deque<Finger> fingers;
    /// In all windows.
    inline static int touches = 0;
    /// Where the last touch ended, and when, unless it was a swipe. One that was ignored doesn't count.
    std::optional<std::pair<Point, Duration>> lastTap;
    bool showsHand = false;
};

}  // namespace platform
