/*
 * Converts the horizontal position of a touch into a value, and the value back into the position
 * of the thumb. Touches, cancelled touches and range changes go through `setValue`, which requests
 * a layout, and `layOut` derives the thumb and the fill from `current`.
 */
#include "platform/controls/Slider.h"

namespace platform::controls {

// With a minimum of 1, a maximum of 10 and a step of 4, 6 becomes 1 + round(1.25) * 4 = 5, while
// 10 skips the rounding.
void Slider::setValue(double value) {
    // The maximum is allowed even if it isn't a multiple of the step.
    if (step > 0 && value < maximum) value = minimum + std::round((value - minimum) / step) * step;
    value = std::clamp(value, minimum, std::max(minimum, maximum));
    if (value == current) return;
    current = value;
    invalidate();
    dispatch(CHANGE);
}

void Slider::setRange(double low, double high, double between) {
    minimum = low;
    maximum = high;
    step = between;
    setValue(current);
    // The thumb can move even if the value stays the same and `setValue` returns early.
    invalidate();
}

void Slider::setSkins(std::shared_ptr<DisplayObject> trackSkin, std::shared_ptr<DisplayObject> thumbSkin,
                      std::shared_ptr<DisplayObject> fillSkin) {
    applyTheme();
    removeChildren();
    track = std::move(trackSkin);
    thumb = std::move(thumbSkin);
    fill = std::move(fillSkin);
    for (const auto& part : {track, fill, thumb})
        if (part) addChild(part);
    invalidate();
}

void Slider::build() {
    setHandCursor(true);
    on(TOUCH, this, &Slider::onTouch);
    // If the touch becomes a scroll, restore the value.
    on(TOUCH_CANCELLED, this, [this] {
        if (std::exchange(isHeld, false)) setValue(startValue);
    });
    Control::build();
}

void Slider::onTouch(const TouchEvent& event) {
    const Touch* touch = event.touch(*this);
    // `thumb` is tested first because `thumbRange` dereferences it. A range of 0 would cause a
    // division by zero below.
    if (!touch || !isEnabled() || !thumb || thumbRange() <= 0) return;
    const double fingerX = touch->in(*this).x;
    if (touch->phase == TouchPhase::BEGAN && touch->claim(*this)) {
        // A touch on the thumb doesn't move it. A touch on the track moves the thumb's centre there.
        const bool isOnThumb = fingerX >= thumb->x() && fingerX < thumb->x() + thumb->width();
        grip = isOnThumb ? fingerX - thumb->x() : thumb->width() / 2;
        isHeld = true;
        startValue = current;
    }
    // With a width of 120, a thumb of 20, a grip of 10 and values from 0 to 1, a finger at 60
    // gives 50 / 100 = 0.5.
    if (isHeld) setValue(minimum + (fingerX - grip) / thumbRange() * (maximum - minimum));
    if (touch->phase == TouchPhase::ENDED) isHeld = false;
}

void Slider::layOut() {
    if (!thumb) return;
    setContentSize(track->width(), std::max(track->height(), thumb->height()));
    const Point size = innerSize();
    track->setWidth(size.x);
    const double share = maximum > minimum ? (current - minimum) / (maximum - minimum) : 0;
    thumb->setX(share * thumbRange());
    if (fill) fill->setWidth(thumb->x() + thumb->width() / 2);
    for (const auto& part : {track, fill, thumb}) {
        if (!part) continue;
        part->setY((size.y - part->height()) / 2);
        part->setAlpha(isEnabled() ? 1 : part == thumb ? 0.8 : 0.4);
    }
}

}  // namespace platform::controls
