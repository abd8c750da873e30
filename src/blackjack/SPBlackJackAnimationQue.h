#pragma once

#include "platform/event/Timeline.h"

namespace blackjack {

/// An animation in the queue. Its functions must look up cards and chips when they are called, because earlier
/// animations may add or remove them.
struct SPBlackJackAnimation {
    double delayBeforeSec = 0, durationSec = 0, delayAfterSec = 0;
    std::function<void()> doBeforeAnimation = {}, doAfterAnimation = {};
    /// If this returns false when the animation's turn comes, the animation is skipped without any delay.
    std::function<bool()> isNeeded = {};
};

/// Runs animations one after the other, however fast the server's messages arrive.
class SPBlackJackAnimationQue : public Owner {
public:
    void addAnimation(SPBlackJackAnimation item);
    /// Calls `action` after all animations that are already in the queue.
    void addAction(std::function<void()> action) { addAnimation({.doBeforeAnimation = std::move(action)}); }

    bool isAnimationRunning() const { return isRunning; }
    /// Removes all animations, including the running one.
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
