#include "reels/SpinningReels.h"

namespace reels {

namespace {

constexpr double LIFT = 6, LIFT_SECONDS = 0.3;
constexpr double FIRST_STOP = 1.8, NEXT_STOP = 0.4;
/// In seconds: how long the last reel waits for the winnings, and how often it checks for them.
constexpr double PATIENCE = 7, LOOK_AGAIN = 0.1;

}  // namespace

void SpinningReels::build() {
    for (size_t cell = 0; cell < CELLS; ++cell) {
        const Point place = home(cell);
        cells.push_back(add<SlotSymbol>(look));
        cells.back()->moveTo(place.x, place.y);
    }
    for (int reel = 0; reel < REELS; ++reel) {
        const auto strip = add<MovieClip>(look.blurredReels, 30);
        strip->moveTo(look.strip.x + reel * look.strip.width, look.strip.y);
        strip->setSize(look.strip.width, look.strip.height);
        strip->setSkewX((look.skewStart - reel * look.skewStep) * M_PI / 180);
        strips.push_back(strip);
        rest(reel);
    }
}

Point SpinningReels::home(size_t cell) const {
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
    if (cell < window.size()) cells[cell]->setSign(window[cell]);
}

void SpinningReels::setWinningLines(std::vector<WinningLineData> lines, bool hasScatters) {
    winningLines = std::move(lines);
    hasWon = !winningLines.empty() || hasScatters;
    isWinKnown = true;
}

void SpinningReels::spin() {
    show.clear();
    spinning.clear();
    isWinKnown = false;
    for (size_t cell = 0; cell < cells.size(); ++cell) {
        const Point place = home(cell);
        cells[cell]->stopSymbolAnimation();
        cells[cell]->moveTo(place.x, place.y);
        tween(*cells[cell], LIFT_SECONDS).y(place.y - LIFT).ease(backOut);
    }
    onSpinStarted();
    spinning.after(LIFT_SECONDS, this, &SpinningReels::blur);
    for (int reel = 0; reel < REELS - 1; ++reel)
        spinning.after(FIRST_STOP + reel * NEXT_STOP, this, [this, reel] { stop(reel); });
    spinning.after(FIRST_STOP + (REELS - 1) * NEXT_STOP, this, [this] { stopLast(PATIENCE); });
}

/// The last reel keeps spinning until the winnings are known; if it stopped earlier, they would never be shown.
void SpinningReels::stopLast(double patience) {
    if (isWinKnown || patience <= 0) return stop(REELS - 1);
    spinning.after(LOOK_AGAIN, this, [this, patience] { stopLast(patience - LOOK_AGAIN); });
}

void SpinningReels::blur() {
    for (const auto& cell : cells) cell->setVisible(false);
    for (const auto& strip : strips) {
        strip->setVisible(true);
        strip->play();
    }
}

/// Each strip starts at a different frame, so that no two of them look alike.
void SpinningReels::rest(int reel) {
    const auto& strip = strips[size_t(reel)];
    strip->setVisible(false);
    strip->stop();
    strip->setCurrentFrame(size_t(2 * reel + 1));
}

void SpinningReels::stop(int reel) {
    rest(reel);
    onReelStopped(reel);
    for (size_t cell = size_t(reel); cell < cells.size(); cell += REELS) {
        const Point place = home(cell);
        showSign(cell);
        cells[cell]->setVisible(true);
        cells[cell]->setY(place.y + LIFT);
        tween(*cells[cell], LIFT_SECONDS).y(place.y).ease(backIn);
    }
    if (reel == REELS - 1) dispatch(SPIN_COMPLETE);
}

void SpinningReels::stopBlurredReels() {
    spinning.clear();
    for (int reel = 0; reel < REELS; ++reel) rest(reel);
    onAllStoppedAtOnce();
    for (size_t cell = 0; cell < cells.size(); ++cell) {
        const Point place = home(cell);
        Loop::instance().schedule().cancelTweens(cells[cell].get());
        showSign(cell);
        cells[cell]->setVisible(true);
        cells[cell]->moveTo(place.x, place.y);
    }
}

}  // namespace reels
