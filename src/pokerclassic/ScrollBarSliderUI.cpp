/*
 * Converts between the position of a handle on its track and a number in a range, along one axis.
 * A press on the handle starts a drag, which listens to the whole stage so that the handle follows
 * a touch that has left it. While the drag lasts, a timer reads the handle's position and
 * dispatches the value; the end of the touch reads it once more. In the other direction,
 * applyValue() places the handle from a value, and sizeSlider() lays out both parts again when the
 * range changes.
 */
#include "pokerclassic/ScrollBarSliderUI.h"

#include "platform/display/Stage.h"

namespace pokerclassic {

namespace {

constexpr double TICK_SECONDS = 0.01;

}  // namespace

// The track's first length is kept because sizeSlider() shortens the track itself, so its current
// length can't serve as the limit later. The start value is applied without an event.
ScrollBarSliderUI::ScrollBarSliderUI(Stage* stage, Axis axis, DisplayObject* track, DisplayObject* handle, double low,
                                     double high, const Options& options)
    : observedStage(stage),
      axis(axis),
      track(track),
      handle(handle),
      low(low),
      high(high),
      options(options),
      trackMaximum(length(*track) - 2) {
    applyValue(options.start);
    handle->setHandCursor(true);
    enable();
}

void ScrollBarSliderUI::dispose() {
    disable();
    track = handle = nullptr;
    Sprite::dispose();
}

void ScrollBarSliderUI::enable() {
    if (handle) handle->on(TOUCH, this, &ScrollBarSliderUI::onHandleTouch);
}

// Also ends a drag in progress. After dispose() the handle is null, so a second call does nothing.
void ScrollBarSliderUI::disable() {
    if (!handle) return;
    handle->off(TOUCH, this);
    endDrag();
}

// ---------------------------------------------------------------- dragging

void ScrollBarSliderUI::onHandleTouch(const TouchEvent& event) {
    const Touch* const press = event.touch(*handle, TouchPhase::BEGAN);
    if (!press) return;
    // Keeping this distance stops the handle from jumping to the touch when it is grabbed off its
    // origin.
    grabOffset = positionOf(*press) - position(*handle);
    isDragging = true;
    observedStage->on(TOUCH, this, &ScrollBarSliderUI::onStageTouch);
    repeatedCall(TICK_SECONDS, this, &ScrollBarSliderUI::updateInfo);
}

void ScrollBarSliderUI::onStageTouch(const TouchEvent& event) {
    const Touch& first = event.touches.front();
    if (first.phase == TouchPhase::MOVED)
        setPosition(*handle,
                    std::clamp(positionOf(first) - grabOffset, position(*track), position(*track) + length(*track)));
    if (first.phase != TouchPhase::ENDED) return;
    // The handle may have moved since the last tick.
    updateInfo();
    endDrag();
}

void ScrollBarSliderUI::endDrag() {
    isDragging = false;
    observedStage->off(TOUCH, this);
    cancelCall(this, &ScrollBarSliderUI::updateInfo);
}

double ScrollBarSliderUI::positionOf(const Touch& touch) const {
    const Point at = handle->parent()->globalToLocal(touch.position);
    return axis == Axis::X ? at.x : at.y;
}

// ---------------------------------------------------------------- value

void ScrollBarSliderUI::updateInfo() {
    // An empty track would make the division below fail.
    if (!track || length(*track) <= 0) return;
    fraction = std::abs((position(*handle) - position(*track)) / length(*track));
    value = low + (high - low) * fraction;
    dispatch(SLIDER_UPDATE);
}

// Clamps the value and places the handle, without an event. With a range of 0 to 200 and a track
// of length 100 at 10, the value 50 gives the fraction 0.25 and the position 35. An empty range
// gives the fraction 0 instead of a division by zero.
void ScrollBarSliderUI::applyValue(double newValue) {
    value = std::clamp(newValue, low, std::max(low, high));
    fraction = high > low ? (value - low) / (high - low) : 0;
    if (track) setPosition(*handle, position(*track) + fraction * length(*track));
}

void ScrollBarSliderUI::setCurrentValue(double newValue) {
    applyValue(newValue);
    dispatch(SLIDER_UPDATE);
}

void ScrollBarSliderUI::update(double newLow, double newHigh) {
    low = newLow;
    high = newHigh;
    sizeSlider();
    if (!isDragging) enable();
}

void ScrollBarSliderUI::sizeSlider() {
    if (!track || !options.resizeSlider || high <= low) return;
    // With 100 visible, a range of 0 to 100 and sizes from 1 to 100, the ratio is 0.5 and the
    // handle's size 50.5. The track gets what remains of its maximum, centred on 0, and the handle
    // keeps its fraction.
    const double ratio = options.visibleSize / (options.visibleSize + high - low);
    const double size = (options.sliderSizeMax - options.sliderSizeMin) * ratio + options.sliderSizeMin;
    const double range = trackMaximum - size;
    resize(*handle, size);
    resize(*track, range);
    setPosition(*track, -range / 2);
    setPosition(*handle, -range / 2 + range * fraction);
}

void ScrollBarSliderUI::setPosition(DisplayObject& part, double position) const {
    if (axis == Axis::X)
        part.setX(position);
    else
        part.setY(position);
}

void ScrollBarSliderUI::resize(DisplayObject& part, double length) const {
    if (axis == Axis::X)
        part.setWidth(length);
    else
        part.setHeight(length);
}

}  // namespace pokerclassic
