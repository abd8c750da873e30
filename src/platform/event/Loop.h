#pragma once

#include "platform/event/Clock.h"
#include "platform/event/EventDispatcher.h"
#include "platform/event/Tween.h"

namespace platform {

/// The app's main loop, on its only thread. Each pass handles input and network events, runs the delayed calls and
/// tweens that are due, and draws a frame.
class Loop : public EventDispatcher {
public:
    /// The text of an exception that no code caught. The app exits unless a listener prevents the default action.
    static constexpr EventType<std::string> UNCAUGHT_ERROR{"uncaughtError"};

    /// The phases of a pass, in this order. Delayed calls and tweens run before `FRAME`.
    enum class Phase { INPUT, NETWORK, FRAME };

    static Loop& instance();

    /// Calls the function in every pass until its owner is destroyed. The function must create a `Turn` for each event
    /// that it delivers.
    template <class T, class F>
    void callEveryPass(Phase phase, T* owner, F function) {
        steps[size_t(phase)].emplace_back(owner, std::move(function));
    }

    /// Runs passes until `exit` is called. Returns the exit code.
    int run();
    /// The default is 60. Reduced while a web page in the app needs the processor.
    void setFrameRate(int framesPerSecond) { frameInterval = Duration(1'000'000 / framesPerSecond); }
    void exit(int code = 0);
    bool isExiting() const { return hasExited; }
    /// Runs one pass. Exceptions from app code are dispatched as `UNCAUGHT_ERROR`.
    void pass();
    /// Calls app code in a turn of its own. Exceptions are dispatched as `UNCAUGHT_ERROR`.
    void runGuarded(const std::function<void()>& work);

    /// `schedule` keeps running while the app is paused; `animation` stops.
    Schedule& schedule() { return mainSchedule; }
    Schedule& animation() { return animationSchedule; }
    void pauseAnimation(bool paused);

    /// A null pointer restores the system clock.
    void setClock(std::shared_ptr<const Clock> clock);
    const Clock& clock() const { return *time; }
    /// Time since the app started, or since the clock was replaced.
    Duration sinceStart() const { return time->now() - start; }

    /// Waits like between two passes: until the time is over or data arrives.
    void waitForData(Duration maxWait) { wait(maxWait); }
    /// Replaces the wait function. The network sets one that returns early when data arrives.
    void setWait(std::function<void(Duration)> function) { wait = std::move(function); }

private:
    Loop();

    void runSteps(Phase phase);
    void advanceSchedules();
    void guard(const std::function<void()>& work);

    std::shared_ptr<const Clock> time;
    Duration frameInterval{1'000'000 / 60};
    /// `animatedUntil` is the time up to which the animations were advanced.
    Duration start, lastPass, animatedUntil;
    Schedule mainSchedule, animationSchedule;
    bool isAnimationPaused = false;
    std::array<std::vector<Callback<>>, 3> steps;
    std::function<void(Duration)> wait;
    bool hasExited = false;
    int exitCode = 0;
};

/// Calls a function of `owner` once, after a delay: `delayedCall(0.5, this, &GameRoot::showMain)`.
template <class T, class F>
void delayedCall(double seconds, T* owner, F function) {
    Loop::instance().schedule().delayedCall(seconds, owner, std::move(function));
}
/// Calls a function of `owner` repeatedly, with this interval. The first call comes after one interval.
template <class T, class F>
void repeatedCall(double seconds, T* owner, F function) {
    Loop::instance().schedule().repeatedCall(seconds, owner, std::move(function));
}
template <class F>
void cancelCall(const Owner* owner, F function) {
    Loop::instance().schedule().cancelCall(owner, function);
}

/// Changes properties of an object gradually: `tween(*icon, 0.3).x(200).alpha(0)`.
template <class Target>
Tween<Target> tween(Target& target, double seconds) {
    return Loop::instance().schedule().tween(target, seconds);
}

/// The schedule that stops while the app is paused.
inline Schedule& animation() { return Loop::instance().animation(); }

/// Cancels all delayed calls and tweens of an object, on both schedules.
inline void cancelAll(const Owner* owner) {
    Loop::instance().schedule().cancelAll(owner);
    Loop::instance().animation().cancelAll(owner);
}

int64_t millisecondsSinceStart();
Clock::WallTime wallTime();

}  // namespace platform
