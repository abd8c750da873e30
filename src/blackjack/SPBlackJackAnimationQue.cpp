/*
 * Plays queued items one at a time in a cycle: `startAnimation` waits for the delay, `doAnimate`
 * runs the first function, and `onAnimationComplete` runs the second and starts the next item. The
 * running item stays at the front of `items` until it is complete, and `isRunning` is true for all
 * that time, including the delays.
 */
#include "blackjack/SPBlackJackAnimationQue.h"

#include "core/Logger.h"

namespace blackjack {

namespace {

double checked(double seconds, const char* name) {
    constexpr double LONG = 10;
    if (seconds > LONG) Logger::log("warning: SPBlackJackAnimationBase." + std::string(name) + " > 10...");
    // A negative time becomes 0, while a long one is logged but kept.
    return std::max(seconds, 0.0);
}

/// Logs exceptions, so that the queue continues with the next animation.
void call(const std::function<void()>& step) try {
    if (step) step();
} catch (const std::exception& error) {
    Logger::log("SPBlackJackAnimationQue " + std::string(error.what()), Logger::ERROR_LOG);
}

}  // namespace

void SPBlackJackAnimationQue::addAnimation(SPBlackJackAnimation item) {
    item.delayBeforeSec = checked(item.delayBeforeSec, "delayBeforeSec");
    item.durationSec = checked(item.durationSec, "durationSec");
    item.delayAfterSec = checked(item.delayAfterSec, "delayAfterSec");
    items.push_back(std::move(item));
    startAnimation();
}

void SPBlackJackAnimationQue::startAnimation() {
    while (!isRunning && !items.empty()) {
        if (items.front().isNeeded && !items.front().isNeeded()) {
            items.pop_front();
            continue;
        }
        isRunning = true;
        steps.after(items.front().delayBeforeSec, this, &SPBlackJackAnimationQue::doAnimate);
    }
}

void SPBlackJackAnimationQue::doAnimate() {
    // Make a copy, because the function may clear the queue.
    const SPBlackJackAnimation item = items.front();
    // Scheduled before the function is called, so that a `clean` inside the function removes this
    // step too. Otherwise `onAnimationComplete` would look for an item in an empty queue.
    steps.after(item.durationSec + item.delayAfterSec, this, &SPBlackJackAnimationQue::onAnimationComplete);
    call(item.doBeforeAnimation);
}

void SPBlackJackAnimationQue::onAnimationComplete() {
    const SPBlackJackAnimation item = std::move(items.front());
    items.pop_front();
    // The item is gone and the flag is cleared before the function runs, so an animation added by
    // it can start at once. The call below then finds `isRunning` set and does nothing.
    isRunning = false;
    call(item.doAfterAnimation);
    startAnimation();
}

void SPBlackJackAnimationQue::clean() {
    steps.clear();
    items.clear();
    isRunning = false;
}

}  // namespace blackjack
