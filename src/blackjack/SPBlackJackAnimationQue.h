#pragma once

#include <deque>

#include "platform/event/Timeline.h"

namespace blackjack {

/// One thing that the table shows. It looks for its cards and chips when its turn has come: those before it may have
/// brought them, or taken them away.
struct SPBlackJackAnimation {
    double delayBeforeSec = 0, durationSec = 0, delayAfterSec = 0;
    std::function<void()> doBeforeAnimation = {}, doAfterAnimation = {};
    /// What isn't needed any more takes no time.
    std::function<bool()> isNeeded = {};
};

/// Shows one thing after the other, however fast the server tells of them.
class SPBlackJackAnimationQue : public Owner {
public:
    void addAnimation(SPBlackJackAnimation item);
    /// What has to wait until the player has seen all before it.
    void addAction(std::function<void()> action) { addAnimation({.doBeforeAnimation = std::move(action)}); }

    bool isAnimationRunning() const { return isRunning; }
    /// Drops all, the running one included.
    void clean();

private:
    void startAnimation();
    void doAnimate();
    void onAnimationComplete();

    std::deque<SPBlackJackAnimation> items;
    bool isRunning = false;
    Timeline steps;
};

}  // namespace blackjack
