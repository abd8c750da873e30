/*
 * Converts between the position of a thumb on a track and a number in a range, along either axis.
 * A press starts listening to the stage, and each move places the thumb, derives the value in
 * `updateInfo` and passes it to `setBet`. `applyValue` then brings value, fraction and thumb back
 * in line before an event is sent. Track and thumb aren't owned, so `destroy` has to run before
 * they go away.
 */
#include "widgets/ScrollbarUI.h"

#include "core/NumberToString.h"
#include "platform/display/Stage.h"

namespace widgets {

ScrollbarUI::ScrollbarUI(Stage* stage, Axis axis, BaseAsset* track, BaseAsset* thumb, double low, double high,
                         double start, double increment, std::string currency)
    : stage(stage),
      axis(axis),
      track(track),
      thumb(thumb),
      low(low),
      high(high),
      increment(increment),
      currency(std::move(currency)) {
    // `std::clamp` needs an upper bound that isn't below the lower one, hence the maximum.
    applyValue(std::clamp(start, low, std::max(low, high)));
    enable();
}

void ScrollbarUI::enable() {
    if (!track) return;
    for (BaseAsset* part : {track, thumb}) part->on(BaseAsset::MOUSE_DOWN, this, &ScrollbarUI::onPress);
}

void ScrollbarUI::disable() {
    if (!track) return;
    for (BaseAsset* part : {track, thumb}) part->off(BaseAsset::MOUSE_DOWN, this);
    release();
}

void ScrollbarUI::destroy() {
    disable();
    track = thumb = nullptr;
}

void ScrollbarUI::onPress(const TouchPoint& at) {
    dispatch(STOP_SCROLLING);
    // Checked after the event, because a listener may have called `destroy`.
    if (!track) return;
    // Listening to the stage lets a drag continue when the finger leaves the bar.
    stage->on(DisplayObject::TOUCH, this, &ScrollbarUI::onTouch);
    handleMouseMove(at.xPos, at.yPos);
}

void ScrollbarUI::onTouch(const TouchEvent& event) {
    if (event.touches.empty() || !track) return;
    const Touch& first = event.touches.front();
    if (first.phase == TouchPhase::BEGAN || first.phase == TouchPhase::MOVED)
        handleMouseMove(first.position.x, first.position.y);
    if (first.phase == TouchPhase::ENDED) release();
}

void ScrollbarUI::release() { stage->off(DisplayObject::TOUCH, this); }

void ScrollbarUI::handleMouseMove(double globalX, double globalY) {
    // The thumb has to share the track's parent, as its position is set in these coordinates. On
    // the y axis it is centred on the touch: 100 puts a thumb of height 50 at 75.
    const Point at = track->parent()->globalToLocal({globalX, globalY});
    if (axis == Axis::X)
        thumb->setX(at.x);
    else
        thumb->setY(at.y - thumb->height() / 2);
    updateInfo();
}

/// Positions beyond the ends of the track are clamped.
void ScrollbarUI::updateInfo() {
    // A thumb as long as its track can't move, and the share would be divided by zero.
    if (!track || travel() <= 0) return;
    const double share = (positionOf(*thumb) - positionOf(*track)) / travel();
    setBet(low + (high - low) * std::clamp(share, 0.0, 1.0));
}

void ScrollbarUI::applyValue(double wanted) {
    value = wanted;
    fraction = high > low ? (value - low) / (high - low) : 0;
    placeThumb();
}

void ScrollbarUI::placeThumb() {
    if (!track) return;
    const double at = positionOf(*track) + fraction * travel();
    if (axis == Axis::X)
        thumb->setX(at);
    else
        thumb->setY(at);
}

void ScrollbarUI::setBet(double wanted) {
    // The ends are compared before truncating, so that a fractional end can be reached: with a
    // high of 10.5, 10.7 gives 10.5 but 10.4 gives 10.
    applyValue(wanted >= high ? high : wanted <= low ? low : std::trunc(wanted));
    dispatch(SLIDER_UPDATE_ANYNUM);
}

void ScrollbarUI::increaseBet(double step) {
    // Only the upper end is checked, so `step` mustn't be negative. The value isn't truncated
    // here.
    applyValue(std::min(high, value + step));
    dispatch(SLIDER_UPDATE_INCREMENTAL);
}

void ScrollbarUI::decreaseBet(double step) {
    applyValue(std::max(low, value - step));
    dispatch(SLIDER_UPDATE_INCREMENTAL);
}

void ScrollbarUI::update(double newLow, double newHigh, double newIncrement) {
    low = newLow;
    high = newHigh;
    increment = newIncrement;
    updateInfo();
}

ChipType ScrollbarUI::getCurrentValueIncremental() const {
    // With an increment of 10, 37 becomes 40, or 38 if that is the high end.
    const double snapped = increment != 0 ? roundHalfUp(value / increment) * increment : 0;
    return {std::min(snapped, high), currency};
}

}  // namespace widgets
