#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "platform/event/Clock.h"
#include "platform/event/EventDispatcher.h"
#include "platform/event/Tween.h"

namespace platform {

/// The app's one loop on its one thread. Each pass takes what came in from outside, makes the calls
/// and tweens that are due, and shows a frame.
class Loop : public EventDispatcher {
public:
    /// An exception that no code caught; its text. Without a listener that prevents the default, the app ends.
    static constexpr EventType<std::string> UNCAUGHT_ERROR{"uncaughtError"};

    /// Where in a pass somebody has something to do.
    enum class Phase { INPUT, NETWORK, FRAME };

    static Loop& instance();

    /// Calls the function in every pass, until its owner ends. It makes a turn of each thing that it tells the app.
    template <class T, class F>
    void everyPass(Phase phase, T* owner, F function) {
        steps[size_t(phase)].emplace_back(owner, std::move(function));
    }

    /// Runs passes until `exit`. Answers the exit code.
    int run();
    /// How many passes a second: sixty, unless somebody else on the device needs its strength.
    void setFrameRate(int framesPerSecond) { frame = Duration(1'000'000 / framesPerSecond); }
    void exit(int code = 0);
    bool isExiting() const { return hasExited; }
    /// One pass. Exceptions that it lets through are raised as `UNCAUGHT_ERROR`.
    void pass();
    /// Calls app code. What that doesn't catch is raised as `UNCAUGHT_ERROR`.
    void runGuarded(const std::function<void()>& work);

    /// Delayed calls and tweens that run on while the app is paused, and those that stand still with it.
    Schedule& schedule() { return running; }
    Schedule& animation() { return animating; }
    void pauseAnimation(bool paused);

    /// Takes the time from another clock; an empty pointer brings the system's back.
    void setClock(std::shared_ptr<const Clock> clock);
    const Clock& clock() const { return *time; }
    /// Since the app started.
    Duration sinceStart() const { return time->now() - start; }

    /// Waits as it does between two passes: at most so long, and no longer than until something comes in.
    void rest(Duration atMost) { wait(atMost); }
    /// How it waits. The network wakes it when something comes in.
    void setWait(std::function<void(Duration)> function) { wait = std::move(function); }

private:
    Loop();

    void runSteps(Phase phase);
    void advanceSchedules();
    void guard(const std::function<void()>& work);

    std::shared_ptr<const Clock> time;
    Duration frame{1'000'000 / 60};
    /// The last is how far the animations have come.
    Duration start, lastPass, animated;
    Schedule running, animating;
    bool isAnimationPaused = false;
    std::array<std::vector<Callback<>>, 3> steps;
    std::function<void(Duration)> wait;
    bool hasExited = false;
    int exitCode = 0;
};

/// Calls a function of `owner` once, after so many seconds: `delayedCall(0.5, this, &GameRoot::showMain)`.
template <class T, class F>
void delayedCall(double seconds, T* owner, F function) {
    Loop::instance().schedule().delayedCall(seconds, owner, std::move(function));
}
/// Calls it again and again, first after so many seconds.
template <class T, class F>
void repeatedCall(double seconds, T* owner, F function) {
    Loop::instance().schedule().repeatedCall(seconds, owner, std::move(function));
}
template <class F>
void cancelCall(const Owner* owner, F function) {
    Loop::instance().schedule().cancelCall(owner, function);
}

/// Changes properties of an object over so many seconds: `tween(*icon, 0.3).x(200).alpha(0)`.
template <class Target>
Tween<Target> tween(Target& target, double seconds) {
    return Loop::instance().schedule().tween(target, seconds);
}

/// The schedule that stands still while the app is paused.
inline Schedule& animation() { return Loop::instance().animation(); }

/// Ends all delayed calls and tweens of an object, on both schedules.
inline void cancelAll(const Owner* owner) {
    Loop::instance().schedule().cancelAll(owner);
    Loop::instance().animation().cancelAll(owner);
}

int64_t millisecondsSinceStart();
Clock::WallTime wallTime();

}  // namespace platform
