/*
 * Turns raw finger and mouse input into touch events for display objects. A finger gets its target
 * by a hit test when it hovers or goes down, and keeps it while pressed. Events carry the state of
 * all fingers and bubble up from the target of the one that changed. Handlers may change the list
 * of fingers or destroy targets, so fingers are looked up again and lifetimes checked before use.
 */
#include "platform/display/TouchTracker.h"

#include <SDL.h>

#include "platform/event/FindIn.h"
#include "platform/event/Loop.h"

namespace platform {

namespace {

bool areClose(const Point& one, const Point& other) {
    constexpr double MAX_DISTANCE = 20;
    return (one - other).length() <= MAX_DISTANCE;
}

}  // namespace

// The result points into the list of fingers, so it is invalid once one is added or removed.
TouchTracker::Finger* TouchTracker::find(int id) {
    return findIn(fingers, id, [](const Finger& finger) { return finger.touch.id; });
}

void TouchTracker::handleTouch(TouchPhase phase, const Point& position, int id, bool isMultiTouch) {
    const Turn turn;
    const Finger* known = find(id);
    const bool isPressed = known && known->isPressed();
    const bool isNew = phase == TouchPhase::BEGAN || phase == TouchPhase::HOVER;
    // A pressed finger can't begin or hover, and one that isn't pressed can't move or end. This
    // also drops the release that follows a cancelled touch.
    if (isNew == isPressed) return;
    if (isNew && !isMultiTouch && std::ranges::any_of(fingers, &Finger::isPressed)) return;

    // Remove a mouse pointer that only hovers: it is not a second finger.
    if (isNew) std::erase_if(fingers, [&](const Finger& other) { return !other.isPressed() && other.touch.id != id; });
    if (!find(id)) fingers.push_back({{id, phase, position}, {}, {}});
    // Only the finger of this call may show a change. It is included here, but gets its real phase
    // below.
    for (Finger& other : fingers)
        if (other.isPressed()) other.touch.phase = TouchPhase::STATIONARY;

    Finger& finger = *find(id);
    finger.touch.phase = phase;
    finger.touch.position = position;
    if (phase == TouchPhase::BEGAN) registerTouch(finger);
    // Copied because handlers run by notify could invalidate the reference.
    const Touch touch = finger.touch;
    const bool isTap = areClose(position, finger.begin);
    if (isNew) updateTarget(finger);
    notify(id);
    if (phase != TouchPhase::ENDED) return;
    // Removed only after notify, so that the event still contains the ended touch.
    std::erase_if(fingers, [&](const Finger& ended) { return ended.touch.id == id; });
    // An ignored touch leaves the previous tap in place. A drag clears it.
    if (touch.isIgnored()) return;
    lastTap.reset();
    if (isTap) lastTap = {position, Loop::instance().sinceStart()};
}

void TouchTracker::registerTouch(Finger& finger) {
    constexpr Duration QUICK = std::chrono::milliseconds(350);
    finger.begin = finger.touch.position;
    // Measured from the release of the first tap to the start of this touch. After a release at
    // 1000 ms, a touch at 1300 ms counts if it is close enough, one at 1400 ms doesn't.
    finger.touch.isSecondTap =
        lastTap && Loop::instance().sinceStart() - lastTap->second < QUICK && areClose(finger.begin, lastTap->first);
    finger.touch.number = ++touches;
}

void TouchTracker::updateTarget(Finger& finger) {
    // The pointer may dangle after the object is destroyed, so it is used only while the lifetime
    // holds.
    DisplayObject* const before = finger.target.expired() ? nullptr : finger.touch.target;
    DisplayObject* const hit = stage.hitTest(finger.touch.position);
    finger.touch.target = hit ? hit : &stage;
    finger.target = finger.touch.target->lifetime();
    showCursorOver(finger.touch.target);
    // The object that the pointer has left gets an event without a touch on it.
    if (!before || before == finger.touch.target) return;
    Touch leaving = finger.touch;
    // Parents of the old object may also contain the new one. They must not see the beginning of
    // the touch twice.
    leaving.phase = TouchPhase::HOVER;
    before->dispatchBubbling(DisplayObject::TOUCH, {{leaving}});
}

void TouchTracker::notify(int id) {
    // Handlers of the leaving event in updateTarget may already have removed the finger.
    if (!find(id)) return;
    TouchEvent event;
    for (Finger& current : fingers) {
        // The stage takes over from destroyed targets of any finger, because receivers follow the
        // targets of all touches in the event.
        if (current.target.expired()) {
            current.touch.target = &stage;
            current.target = stage.lifetime();
        }
        event.touches.push_back(current.touch);
    }
    DisplayObject* const target = find(id)->touch.target;
    target->dispatchBubbling(DisplayObject::TOUCH, event);
    // The stage receives every event, even if the target was removed during the touch.
    if (!stage.contains(target)) stage.dispatch(DisplayObject::TOUCH, event);
}

void TouchTracker::cancel() {
    const Turn turn;
    // A copy, because handleTouch removes each ended finger from the list.
    const auto lost = fingers;
    for (const Finger& finger : lost) {
        if (!finger.isPressed()) continue;
        if (!finger.target.expired()) finger.touch.target->dispatchBubbling(DisplayObject::TOUCH_CANCELLED);
        // Ends the touch where it last was, after its target has heard of the cancellation.
        handleTouch(TouchPhase::ENDED, finger.touch.position, finger.touch.id);
    }
}

void TouchTracker::showCursorOver(const DisplayObject* object) {
    while (object && !object->hasHandCursor()) object = object->parent();
    const bool wantsHand = object != nullptr;
    // SDL is called only when the cursor changes.
    if (wantsHand == showsHand) return;
    showsHand = wantsHand;
    static SDL_Cursor* const hand = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND);
    SDL_SetCursor(wantsHand ? hand : SDL_GetDefaultCursor());
}

}  // namespace platform
