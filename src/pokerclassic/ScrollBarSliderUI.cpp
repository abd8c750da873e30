#include "pokerclassic/ScrollBarSliderUI.h"

#include "platform/display/Stage.h"

namespace pokerclassic {

namespace {

constexpr double SECONDS_A_TICK = 0.01;

}  // namespace

ScrollBarSliderUI::ScrollBarSliderUI(Stage* stage, Axis axis, DisplayObject* track, DisplayObject* handle, double low,
                                     double high, const Options& options)
    : stageToHear(stage),
      axis(axis),
      track(track),
      handle(handle),
      low(low),
      high(high),
      options(options),
      trackMaximum(length(*track) - 2) {
    take(options.start);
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

void ScrollBarSliderUI::disable() {
    if (!handle) return;
    handle->off(TOUCH, this);
    drop();
}

// ---------------------------------------------------------------- dragging

void ScrollBarSliderUI::onHandleTouch(const TouchEvent& event) {
    const Touch* const press = event.touch(*handle, TouchPhase::BEGAN);
    if (!press) return;
    grip = placeOf(*press) - place(*handle);
    isDragging = true;
    stageToHear->on(TOUCH, this, &ScrollBarSliderUI::onStageTouch);
    repeatedCall(SECONDS_A_TICK, this, &ScrollBarSliderUI::updateInfo);
}

void ScrollBarSliderUI::onStageTouch(const TouchEvent& event) {
    const Touch& first = event.touches.front();
    if (first.phase == TouchPhase::MOVED)
        put(*handle, std::clamp(placeOf(first) - grip, place(*track), place(*track) + length(*track)));
    if (first.phase != TouchPhase::ENDED) return;
    // The handle may have moved since the last tick.
    updateInfo();
    drop();
}

void ScrollBarSliderUI::drop() {
    isDragging = false;
    stageToHear->off(TOUCH, this);
    cancelCall(this, &ScrollBarSliderUI::updateInfo);
}

double ScrollBarSliderUI::placeOf(const Touch& touch) const {
    const Point at = handle->parent()->globalToLocal(touch.position);
    return axis == Axis::X ? at.x : at.y;
}

// ---------------------------------------------------------------- value

void ScrollBarSliderUI::updateInfo() {
    if (!track || length(*track) <= 0) return;
    fraction = std::abs((place(*handle) - place(*track)) / length(*track));
    value = low + (high - low) * fraction;
    dispatch(SLIDER_UPDATE);
}

void ScrollBarSliderUI::take(double wanted) {
    value = std::clamp(wanted, low, std::max(low, high));
    fraction = high > low ? (value - low) / (high - low) : 0;
    if (track) put(*handle, place(*track) + fraction * length(*track));
}

void ScrollBarSliderUI::setCurrentValue(double wanted) {
    take(wanted);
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
    const double ratio = options.visibleSize / (options.visibleSize + high - low);
    const double size = (options.sliderSizeMax - options.sliderSizeMin) * ratio + options.sliderSizeMin;
    const double way = trackMaximum - size;
    resize(*handle, size);
    resize(*track, way);
    put(*track, -way / 2);
    put(*handle, -way / 2 + way * fraction);
}

void ScrollBarSliderUI::put(DisplayObject& part, double place) const {
    if (axis == Axis::X)
        part.setX(place);
    else
        part.setY(place);
}

void ScrollBarSliderUI::resize(DisplayObject& part, double length) const {
    if (axis == Axis::X)
        part.setWidth(length);
    else
        part.setHeight(length);
}

}  // namespace pokerclassic
