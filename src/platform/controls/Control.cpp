/*
 * Combines delayed layout, one-time styling and the recognition of taps. A setter invalidates the
 * control, which puts it in the LayoutQueue; before the next frame, the queue calls validate,
 * which applies the theme if needed and then runs layOut. hitTest and bounds validate at once, so
 * that they don't work with outdated sizes.
 */
#include "platform/controls/Control.h"

#include "platform/controls/Theme.h"
#include "platform/display/Display.h"

namespace platform::controls {

namespace {

/// The maximum distance between the control and a finger that still presses it, in points.
constexpr double SLOP = 16;

/// The controls that must be laid out before the next frame.
class LayoutQueue : public Owner {
public:
    static LayoutQueue& list() {
        static auto* waiting = new LayoutQueue;
        return *waiting;
    }

    // The weak pointer tells validateAll whether the control still exists, because a queued
    // control may be deleted before the frame.
    void add(Control* control) { controls.push_back({control, control->lifetime()}); }

private:
    LayoutQueue() { Display::instance().on(Display::BEFORE_FRAME, this, &LayoutQueue::validateAll); }

    void validateAll() {
        // The layout of one control may invalidate others. The limit stops controls that invalidate each other forever.
        constexpr int MAX_ROUNDS = 10;
        for (int round = 0; round < MAX_ROUNDS && !controls.empty(); ++round) {
            // Controls that are invalidated during this round go into the emptied list and wait
            // for the next round.
            const auto current = std::exchange(controls, {});
            for (const auto& [control, life] : current)
                if (!life.expired()) control->validate();
        }
    }

    std::vector<std::pair<Control*, std::weak_ptr<const void>>> controls;
};

}  // namespace

void Control::invalidate() {
    isInvalid = true;
    markChanged();
    if (isQueued) return;
    isQueued = true;
    LayoutQueue::list().add(this);
}

void Control::validate() {
    if (isValidating) return;
    isQueued = false;
    if (!isInvalid) return;
    isValidating = true;
    applyTheme();
    layOut();
    // Cleared after layOut, because the theme and the layout may call setters that invalidate the
    // control again. Its new queue entry then finds nothing to do.
    isInvalid = false;
    isValidating = false;
}

void Control::applyTheme() {
    if (isStyled) return;
    // Set first: setters that the theme calls use applyTheme themselves and would recurse without
    // end.
    isStyled = true;
    Theme::current().apply(*this);
}

void Control::addStyleName(std::string name) {
    styles.push_back(std::move(name));
    if (isStyled) Theme::current().apply(*this, styles.back());
}

void Control::setEnabled(bool value) {
    enabled = value;
    pressed = false;
    invalidate();
}

// ---------------------------------------------------------------- taps

void Control::enableTaps() {
    setHandCursor(true);
    on(TOUCH, this, &Control::onTouch);
    on(TOUCH_CANCELLED, this, [this] { setPressed(false); });
}

void Control::setPressed(bool value) {
    if (value == pressed) return;
    pressed = value;
    invalidate();
}

void Control::onTouch(const TouchEvent& event) {
    const Touch* touch = event.touch(*this);
    if (!touch || !enabled) return;
    if (touch->phase == TouchPhase::BEGAN) return setPressed(touch->claim(*this));
    const Point size = innerSize();
    const Rectangle area{-SLOP, -SLOP, size.x + 2 * SLOP, size.y + 2 * SLOP};
    // Must be computed before the next line resets `pressed`. A control 100 points wide accepts x
    // from −16 to 116. Once a moving finger has left this area, coming back doesn't restore the
    // press.
    const bool isTap = pressed && touch->phase == TouchPhase::ENDED && area.contains(touch->in(*this));
    if (touch->phase == TouchPhase::ENDED || !area.contains(touch->in(*this))) setPressed(false);
    if (isTap) onTap(*touch);
}

// ---------------------------------------------------------------- size

Point Control::innerSize() const {
    // Each axis is decided separately. Zero means unset, so setWidth(0) returns to the width of
    // the content.
    return {hasWidth() ? explicitSize.x : contentSize.x, hasHeight() ? explicitSize.y : contentSize.y};
}

void Control::setWidth(double value) {
    applyTheme();
    if (value == explicitSize.x) return;
    explicitSize.x = value;
    invalidate();
}

void Control::setHeight(double value) {
    applyTheme();
    if (value == explicitSize.y) return;
    explicitSize.y = value;
    invalidate();
}

DisplayObject* Control::hitTest(const Point& local, bool forTouch) {
    validate();
    if (DisplayObject* child = Sprite::hitTest(local, forTouch)) return child;
    return DisplayObject::hitTest(local, forTouch);
}

Rectangle Control::bounds(const DisplayObject* space) const {
    const_cast<Control*>(this)->validate();
    return boxIn(space, {0, 0, innerSize().x, innerSize().y});
}

}  // namespace platform::controls
