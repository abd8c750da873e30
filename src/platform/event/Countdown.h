#pragma once

#include "platform/event/Loop.h"

namespace platform {

/// Counts down to a moment. It tells how many whole seconds are left, at once and whenever that changes, down to 0:
///
///     countdown.start(secondsToBonus, this, &MultiHourBonus::showSecondsLeft);
///
/// It goes by the clock: who comes back after an hour away sees an hour less, not second after second of it.
class Countdown : public Owner {
public:
    /// Anew, also while it runs. After a silence it tells for the first time.
    template <class T, class F>
    void start(double seconds, T* owner, F function, double silence = 0) {
        stop();
        tell = Callback<int>(owner, std::move(function));
        end = Loop::instance().sinceStart() + fromSeconds(seconds);
        told = -1;
        silence > 0 ? delayedCall(silence, this, &Countdown::tick) : tick();
    }
    void stop() { letGo(); }

    /// A second that has begun counts as one.
    int secondsLeft() const;

private:
    void tick();

    Duration end{0};
    Callback<int> tell;
    int told = -1;
};

}  // namespace platform
