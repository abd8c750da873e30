/*
 * Holds an amount between `low` and `high` and turns touches on the track into amounts. Each
 * change goes through `applyValue`, which clamps it and moves the handle without an event.
 * `setBet` and `step` then dispatch different events, so that a listener knows whether to read the
 * raw amount or the rounded one.
 */
#include "poker/PokerBetSliderUI.h"

#include "widgets/GlobalAssets.h"

namespace poker {

namespace {

constexpr double LEFT = 60, LENGTH = 200, HEIGHT = 30;
/// A touch within this distance of an end selects the minimum or the maximum.
constexpr double END = 0.99;
constexpr double WHOLE_CHIP = 100;

/// Rounds to a multiple of `unit`, halves upwards.
double rounded(double value, double unit) { return std::floor(value / unit + 0.5) * unit; }

}  // namespace

PokerBetSliderUI::PokerBetSliderUI()
    : handle(add<Image>(GlobalAssets::getTexture("Poker_BetSlider_Handle"))), track(add<Quad>(LENGTH, HEIGHT, WHITE)) {
    handle->centerPivot();
    handle->moveTo(LEFT, 0);
    track->moveTo(LEFT, -HEIGHT / 2);
    track->setAlpha(0);
}

void PokerBetSliderUI::enable(const ChipType& lowest, const ChipType& highest, const ChipType& step) {
    disable();
    currency = lowest.currency();
    low = lowest.value();
    high = highest.value();
    increment = step.value();
    applyValue(low);
}

void PokerBetSliderUI::setBet(double value) {
    applyValue(value);
    dispatch(SLIDER_UPDATE_ANYNUM);
}

void PokerBetSliderUI::step(double change) {
    applyValue(current + change);
    dispatch(SLIDER_UPDATE_INCREMENTAL);
}

void PokerBetSliderUI::applyValue(double value) {
    current = std::clamp(value, low, high);
    // A range of a single amount would divide by zero. From 200 to 1000, an amount of 400 has the
    // share 0.25 and puts the handle at 60 + 50 = 110.
    const double share = high > low ? (current - low) / (high - low) : 0;
    handle->setX(LEFT + LENGTH * share);
}

ChipType PokerBetSliderUI::getCurrentValueIncremental() const {
    // Only the result is rounded, `current` isn't: 350 with an increment of 100 gives 400.
    const double steps = increment > 0 ? rounded(current, increment) : current;
    return {std::clamp(steps, low, high), currency};
}

void PokerBetSliderUI::onMouseDown(const TouchPoint& at) {
    BaseAsset::onMouseDown(at);
    dragTo(at);
}

void PokerBetSliderUI::onMouseMove(const TouchPoint& at) {
    BaseAsset::onMouseMove(at);
    if (isMouseDown()) dragTo(at);
}

void PokerBetSliderUI::dragTo(const TouchPoint& at) {
    const double position = globalToLocal({at.xPos, at.yPos}).x - LEFT;
    if (position >= LENGTH - END) return setBet(high);
    if (position <= END) return setBet(low);
    // Position 33 between 200 and 10200 gives 1850, rounded to 1900.
    setBet(rounded(low + (high - low) * position / LENGTH, WHOLE_CHIP));
}

}  // namespace poker
