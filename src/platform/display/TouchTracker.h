#pragma once

#include "platform/display/Stage.h"

namespace platform {

/// Tracks each finger from the beginning of a touch to its end, and dispatches the events to the display objects.
class TouchTracker {
public:
    explicit TouchTracker(Stage& stage) : stage(stage) {}

    /// Ignores a second finger unless `isMultiTouch` is set.
    void handleTouch(TouchPhase phase, const Point& position, int finger, bool isMultiTouch = false);
    /// Ends all touches without pressing anything.
    void cancel();

private:
    /// The state of a touch. `target` expires when the touched object is destroyed.
    struct Finger {
        Touch touch;
        std::weak_ptr<const void> target;
        Point begin;

        bool isPressed() const { return touch.phase != TouchPhase::HOVER; }
    };

    Finger* find(int id);
    void registerTouch(Finger& finger);
    void updateTarget(Finger& finger);
    void notify(int id);
    void showCursorOver(const DisplayObject* object);

    Stage& stage;
    std::deque<Finger> fingers;
    /// The number of touches so far, in all windows.
    inline static int touches = 0;
    /// The position and time of the last touch; empty after a swipe. Ignored touches are skipped.
    std::optional<std::pair<Point, Duration>> lastTap;
    bool showsHand = false;
};

}  // namespace platform
