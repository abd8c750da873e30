/*
 * Draws the time left as a full bar over an empty one, by clipping the full one: startTimer() sets
 * the starting width for the stage and shrinks it evenly, and stopTimer() hides it.
 */
#include "poker/PokerPlayerTimer.h"

#include "core/Logger.h"
#include "widgets/GlobalAssets.h"

namespace poker {

PokerPlayerTimer::PokerPlayerTimer()
    : emptyBar(add<Image>(GlobalAssets::getTexture("Poker_Seat_TimerBar_Empty"))),
      bar(add<Sprite>()),
      picture(bar->add<Image>(GlobalAssets::getTexture("Poker_Seat_TimerBar"))) {
    Logger::log("PokerPlayerTimer.init");
    setVisibleWidth(picture->width());
    setTouchable(false);
}

void PokerPlayerTimer::startTimer(int stage, double seconds) {
    constexpr double LEFT[] = {1, 0.7, 0.35}, MIN_WIDTH = 12;
    // Otherwise the previous stage's tween would go on changing the width.
    cancelAll(this);
    setVisible(true);
    // A picture 100 wide starts at 70 in stage 1. An unknown stage continues from the current
    // width.
    if (stage >= 0 && stage < int(std::size(LEFT))) setVisibleWidth(picture->width() * LEFT[stage]);
    tween(*this, seconds)
        .to<&PokerPlayerTimer::visibleWidth, &PokerPlayerTimer::setVisibleWidth>(MIN_WIDTH)
        .ease(linear);
}

void PokerPlayerTimer::stopTimer() {
    cancelAll(this);
    setVisible(false);
}

}  // namespace poker
