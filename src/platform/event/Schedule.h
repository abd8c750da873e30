#pragma once

#include "platform/event/Callback.h"
#include "platform/event/Easing.h"
#include "platform/event/Owner.h"

namespace platform {

template <class Target>
class Tween;

using Duration = std::chrono::microseconds;

/// Clamps to 0 and about 63 years, so that seconds fit into an `int` and sums don't overflow. NaN gives 0.
Duration fromSeconds(double seconds);

/// The getter and setter of a property that tweens can change. Each property has exactly one such record.
struct TweenProperty {
    double (*get)(const Owner*);
    void (*set)(Owner*, double);
};

/// The state of a running tween. Callers use `Tween<Target>` to set it up.
class TweenRun {
public:
    TweenRun(Owner& target, Duration now, Duration length);

    void change(const TweenProperty& property, double end);
    void setDelay(double seconds);

    Easing easing = quadOut;
    bool repeats = false;
    bool alternates = false;
    Callback<> updated;
    Callback<> completed;

private:
    friend class Schedule;

    struct Change {
        const TweenProperty* property;
        double start, end;
    };

    bool isOver() const { return isEnded || life.expired(); }
    Duration end() const { return begin + length; }
    Duration nextStepTime() const { return hasStarted ? end() : begin; }
    void updateTo(Duration now);

    Owner* target;
    std::weak_ptr<const void> life;
    std::vector<Change> changes;
    Duration created, begin, length;
    bool hasStarted = false;
    bool isEnded = false;
};

/// Delayed calls and tweens on one clock. They run in the order of their due times, and in the order of their creation
/// if these are equal. One long step therefore has the same result as many short ones, except that after a suspension
/// of more than a minute each repeated call runs only once. Calls and tweens end with their owner.
class Schedule {
public:
    /// Calls `function` of `owner` once, after a delay.
    template <class T, class F>
    void delayedCall(double seconds, T* owner, F function) {
        add(seconds, false, Callback<>(owner, std::move(function)));
    }
    /// Calls a function of `owner` repeatedly, with this interval. The first call comes after one interval.
    template <class T, class F>
    void repeatedCall(double seconds, T* owner, F function) {
        add(seconds, true, Callback<>(owner, std::move(function)));
    }
    template <class F>
    void cancelCall(const Owner* owner, F function) {
        cancelCalls(owner, FunctionId(function));
    }

    template <class Target>
    Tween<Target> tween(Target& target, double seconds);

    /// Cancels all tweens and calls of an object. Properties keep their current values.
    void cancelAll(const Owner* owner);
    void cancelTweens(const Owner* target);
    /// Finishes everything at once: tweens jump to their end values, pending calls are made.
    void completeAll(const Owner* owner);

    Duration now() const { return sinceAdvance ? time + sinceAdvance() : time; }
    /// Sets the function that returns the time since the last `advance`. With it, a tween that is created after long
    /// work in the same pass still starts at its beginning.
    void setSinceAdvance(std::function<Duration()> measure) { sinceAdvance = std::move(measure); }
    void advance(Duration passed);

private:
    struct Call {
        Callback<> function;
        Duration period;
    };
    /// The due time and a serial number, which keeps calls with equal times in order.
    using Key = std::pair<Duration, uint64_t>;

    static constexpr Duration NEVER = Duration::max();

    void add(double seconds, bool repeats, Callback<> function);
    void cancelCalls(const Owner* owner, const FunctionId& function);
    std::shared_ptr<TweenRun> start(Owner& target, double seconds);

    bool runNextStep(Duration until);
    void runFirstCall();
    std::shared_ptr<TweenRun> firstDueTween(Duration until) const;
    void begin(TweenRun& run);
    void finish(TweenRun& run);
    void updateTweens();

    Duration time{0};
    std::function<Duration()> sinceAdvance;
    uint64_t nextCallNumber = 0;
    std::map<Key, Call> calls;
    std::vector<std::shared_ptr<TweenRun>> tweens;
};

}  // namespace platform
