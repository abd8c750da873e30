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
    /// Restarts the countdown if it is running. With `silence`, the first report comes after that many seconds.
    template <class T, class F>
    void start(double seconds, T* owner, F function, double silence = 0) {
        stop();
        tell = Callback<int>(owner, std::move(function));
        end = Loop::instance().sinceStart() + fromSeconds(seconds);
        told = -1;
        silence > 0 ? delayedCall(silence, this, &Countdown::tick) : tick();
    }
    void stop() { letGo(); }

    /// Rounded up.
    int secondsLeft() const;

private:
    void tick();

    Duration end{0};
    Callback<int> tell;
    int told = -1;
};

}  // namespace platform
