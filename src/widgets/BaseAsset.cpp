/*
 * Turns raw touches on the `watched` object into presses, releases, moves, roll-overs and clicks.
 * A press sets `mouseDown` and starts listening to the stage, so that a finger can be followed
 * beyond the widget. A release clicks only if the press is still valid and the widget is visible.
 */
#include "widgets/BaseAsset.h"

#include "platform/display/Stage.h"

namespace widgets {

namespace {

TouchPoint pointOf(const Touch& touch) { return {touch.position.x, touch.position.y}; }

}  // namespace

void BaseAsset::dispose() {
    // This must come first, because `destroyListeners` does nothing once `watched` is null.
    destroyListeners();
    watched = nullptr;
    mouseDown = false;
    Sprite::dispose();
}

// `watched` must be set. Groups add up over several calls: asking for roll-overs later keeps the
// clicks.
void BaseAsset::addTouchListeners(Listeners group) {
    setTouchable(true);
    activeListeners = {activeListeners.clicks || group.clicks, activeListeners.rollOvers || group.rollOvers,
                       activeListeners.rollOuts || group.rollOuts};
    if (group.clicks) watched->setHandCursor(true);
    watched->on(TOUCH, this, &BaseAsset::onTouch);
    watched->on(TOUCH_CANCELLED, this, &BaseAsset::onTouchCancelled);
}

void BaseAsset::destroyListeners() {
    if (!watched) return;
    watched->setHandCursor(false);
    watched->off(TOUCH, this, &BaseAsset::onTouch);
    watched->off(TOUCH_CANCELLED, this, &BaseAsset::onTouchCancelled);
    setTouchable(false);
    if (Stage* stage = watched->stage()) stage->off(TOUCH, this, &BaseAsset::onTouchStage);
}

void BaseAsset::setEnabled(bool value) {
    enabled = value;
    if (watched) watched->setAlpha(value ? 1 : disabledAlpha);
}

void BaseAsset::onTouch(const TouchEvent& event) {
    if (!watched || event.touches.empty()) return;
    const Touch& first = event.touches.front();
    if (!enabled) {
        // Ends a press that began before the widget was disabled, so it can't become a click
        // later.
        if (event.touch(*watched, TouchPhase::ENDED)) mouseDown = false;
    } else if (first.phase == TouchPhase::BEGAN) {
        // The press counts only if this widget can claim the touch for its group.
        if (activeListeners.clicks && first.claim(touchGroup())) onMouseDown(pointOf(first));
    } else if (event.touch(*watched, TouchPhase::ENDED)) {
        if (activeListeners.clicks) onMouseUp(pointOf(first));
    } else if (first.phase == TouchPhase::HOVER || first.phase == TouchPhase::STATIONARY) {
        onMouseMove(pointOf(first));
    }
}

/// Follows a finger that has left the asset during a press.
void BaseAsset::onTouchStage(const TouchEvent& event) {
    // The stage listener stays after the release, so `mouseDown` filters out moves that don't
    // belong to a press.
    if (!watched || !mouseDown || event.touches.empty()) return;
    const Touch& first = event.touches.front();
    if (first.phase == TouchPhase::MOVED) onMouseMove(pointOf(first));
}

void BaseAsset::onTouchCancelled() {
    if (mouseDown) onMouseOut();
}

void BaseAsset::onMouseDown(const TouchPoint& at) {
    mouseDown = true;
    // Don't listen before the first press: a long list has thousands of widgets.
    if (Stage* stage = watched->stage()) stage->on(TOUCH, this, &BaseAsset::onTouchStage);
    dispatch(MOUSE_DOWN, at);
}

void BaseAsset::onMouseUp(const TouchPoint& at) {
    dispatch(MOUSE_UP, at);
    // The press may have been cancelled by a roll-out; then there is a MOUSE_UP but no click.
    if (mouseDown && isOnScreen()) onClick();
    mouseDown = false;
}

/// The widget may have been hidden while it was pressed.
bool BaseAsset::isOnScreen() const {
    const DisplayObject* object = this;
    while (object && object->isVisible()) object = object->parent();
    // The loop climbs until it meets a hidden object or passes the root. Null means that every
    // ancestor was visible.
    return !object;
}

void BaseAsset::onMouseMove(const TouchPoint& at) {
    dispatch(MOUSE_MOVE, at);
    // A handler of MOUSE_MOVE may have disposed of the widget, which clears `watched`.
    if (!watched) return;
    const Rectangle box = touchArea();
    // A point exactly on the edge counts as outside.
    const bool isInside =
        at.xPos > box.left() && at.xPos < box.right() && at.yPos > box.top() && at.yPos < box.bottom();
    if (isInside && activeListeners.rollOvers) onMouseOver();
    if (!isInside && activeListeners.rollOuts) onMouseOut();
}

Rectangle BaseAsset::touchArea() const { return watched->bounds(watched->stage()); }

void BaseAsset::onMouseOver() { dispatch(MOUSE_OVER); }

void BaseAsset::onMouseOut() {
    dispatch(MOUSE_OUT);
    // Leaving the widget cancels the press; coming back doesn't restore it.
    mouseDown = false;
}

void BaseAsset::onClick() {
    if (registerActivity) registerActivity();
    dispatch(CLICKED);
}

}  // namespace widgets
