#pragma once

#include "platform/event/Loop.h"

namespace platform {

/// Counts down to a point in time. Reports the whole seconds left, immediately and whenever they change, down to 0:
///
///     countdown.start(secondsToBonus, this, &MultiHourBonus::showSecondsLeft);
///
/// The value is computed from the clock: when the app resumes after an hour, it drops by an hour at once.
class Countdown : public Owner {
public:
    /// Restarts the countdown if it is running. With `initialDelay`, the first report comes after that many seconds.
    template <class T, class F>
    void start(double seconds, T* owner, F function, double initialDelay = 0) {
        stop();
        callback = Callback<int>(owner, std::move(function));
        end = Loop::instance().sinceStart() + fromSeconds(seconds);
        lastReported = -1;
        initialDelay > 0 ? delayedCall(initialDelay, this, &Countdown::tick) : tick();
    }
    void stop() { cancelCallbacks(); }

    /// Rounded up.
    int secondsLeft() const;

private:
    void tick();

    Duration end{0};
    Callback<int> callback;
    int lastReported = -1;
};

}  // namespace platform
