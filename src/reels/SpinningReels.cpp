/*
 * Runs a spin as a chain of timed steps: the cells lift, blurred strips replace them, and the
 * reels stop one by one on the signs in `window`. The caller supplies signs and wins while the
 * strips turn; each reel reads its signs only when it stops. The pending steps are held in
 * `spinning`, so clearing it abandons the spin. The last reel also waits for `isWinKnown`, which
 * `spin` resets, so the wins must be set after `spin`.
 */
#include "reels/SpinningReels.h"

namespace reels {

namespace {

constexpr double LIFT = 6, LIFT_SECONDS = 0.3;
constexpr double FIRST_STOP_DELAY = 1.8, STOP_INTERVAL = 0.4;
/// In seconds: how long the last reel waits for the winnings, and how often it checks for them.
constexpr double WINNINGS_TIMEOUT = 7, WINNINGS_CHECK_INTERVAL = 0.1;

}  // namespace

void SpinningReels::build() {
    for (size_t cell = 0; cell < CELLS; ++cell) {
        const Point place = cellPosition(cell);
        cells.push_back(add<SlotSymbol>(look));
        cells.back()->moveTo(place.x, place.y);
    }
    for (int reel = 0; reel < REELS; ++reel) {
        const auto strip = add<MovieClip>(look.blurredReels, 30);
        strip->moveTo(look.strip.x + reel * look.strip.width, look.strip.y);
        strip->setSize(look.strip.width, look.strip.height);
        // With a start of 10 and a step of 5, the first three reels are skewed by 10, 5 and 0
        // degrees.
        strip->setSkewX((look.skewStart - reel * look.skewStep) * DEGREE);
        strips.push_back(strip);
        hideStrip(reel);
    }
}

// Cells are numbered row by row: the remainder gives the reel, the quotient the row. Only the
// origin is truncated, so an origin of 10.7 and a width of 50.5 put the second cell at 60.5.
Point SpinningReels::cellPosition(size_t cell) const {
    return {std::trunc(look.cells.x) + double(cell % REELS) * look.cells.width,
            std::trunc(look.cells.y) + double(cell / REELS) * look.cells.height};
}

void SpinningReels::setSymbols(std::vector<int> signs, bool immediately) {
    window = std::move(signs);
    if (!immediately) return;
    for (size_t cell = 0; cell < cells.size(); ++cell) showSign(cell);
}

void SpinningReels::showSign(size_t cell) {
    cells[cell]->stopSymbolAnimation();
    // If `window` has too few signs, the remaining cells keep their old ones.
    if (cell < window.size()) cells[cell]->setSign(window[cell]);
}

void SpinningReels::setWinningLines(std::vector<WinningLineData> lines, bool hasScatters) {
    winningLines = std::move(lines);
    hasWon = !winningLines.empty() || hasScatters;
    isWinKnown = true;
}

void SpinningReels::spin() {
    winAnimation.clear();
    // A stop left over from an unfinished spin would otherwise halt a reel of the new one.
    spinning.clear();
    isWinKnown = false;
    for (size_t cell = 0; cell < cells.size(); ++cell) {
        const Point place = cellPosition(cell);
        cells[cell]->stopSymbolAnimation();
        cells[cell]->moveTo(place.x, place.y);
        tween(*cells[cell], LIFT_SECONDS).y(place.y - LIFT).ease(backOut);
    }
    onSpinStarted();
    spinning.after(LIFT_SECONDS, this, &SpinningReels::showStrips);
    for (int reel = 0; reel < REELS - 1; ++reel)
        spinning.after(FIRST_STOP_DELAY + reel * STOP_INTERVAL, this, [this, reel] { stop(reel); });
    // Reel 2, for example, stops after 1.8 + 2 * 0.4 = 2.6 seconds. For the last reel, this is
    // only the first check.
    spinning.after(FIRST_STOP_DELAY + (REELS - 1) * STOP_INTERVAL, this, [this] { stopLast(WINNINGS_TIMEOUT); });
}

/// The last reel keeps spinning until the winnings are known; if it stopped earlier, they would never be shown.
void SpinningReels::stopLast(double timeout) {
    // Each check passes on 0.1 seconds less, so after about 70 of them the reel stops even without
    // winnings.
    if (isWinKnown || timeout <= 0) return stop(REELS - 1);
    spinning.after(WINNINGS_CHECK_INTERVAL, this, [this, timeout] { stopLast(timeout - WINNINGS_CHECK_INTERVAL); });
}

void SpinningReels::showStrips() {
    for (const auto& cell : cells) cell->setVisible(false);
    for (const auto& strip : strips) {
        strip->setVisible(true);
        strip->play();
    }
}

/// Each strip starts at a different frame, so that no two of them look alike.
void SpinningReels::hideStrip(int reel) {
    const auto& strip = strips[size_t(reel)];
    strip->setVisible(false);
    strip->stop();
    strip->setCurrentFrame(size_t(2 * reel + 1));
}

void SpinningReels::stop(int reel) {
    hideStrip(reel);
    onReelStopped(reel);
    // Steps of `REELS` walk down one column, from the top cell of this reel.
    for (size_t cell = size_t(reel); cell < cells.size(); cell += REELS) {
        const Point place = cellPosition(cell);
        showSign(cell);
        cells[cell]->setVisible(true);
        cells[cell]->setY(place.y + LIFT);
        tween(*cells[cell], LIFT_SECONDS).y(place.y).ease(backIn);
    }
    // Sent when the last signs are visible, while their landing tween still has 0.3 seconds to
    // run.
    if (reel == REELS - 1) dispatch(SPIN_COMPLETE);
}

void SpinningReels::stopBlurredReels() {
    spinning.clear();
    for (int reel = 0; reel < REELS; ++reel) hideStrip(reel);
    onAllStoppedAtOnce();
    for (size_t cell = 0; cell < cells.size(); ++cell) {
        const Point place = cellPosition(cell);
        // A running lift or landing tween would move the cell away from its resting place again.
        Loop::instance().schedule().cancelTweens(cells[cell].get());
        showSign(cell);
        cells[cell]->setVisible(true);
        cells[cell]->moveTo(place.x, place.y);
    }
}

}  // namespace reels
