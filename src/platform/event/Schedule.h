#pragma once

#include <chrono>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "platform/event/Callback.h"
#include "platform/event/Easing.h"
#include "platform/event/Owner.h"

namespace platform {

template <class Target>
class Tween;

using Duration = std::chrono::microseconds;

/// None for not-a-number, and sixty years at most: their seconds fit into an `int`, and moments can be added to them.
Duration fromSeconds(double seconds);

/// How a tween reads and writes one property. Each property has one such record.
struct TweenProperty {
    double (*get)(const Owner*);
    void (*set)(Owner*, double);
};

/// A tween at work. Callers hold a `Tween<Target>`, which sets it up.
class TweenRun {
public:
    TweenRun(Owner& target, Duration now, Duration length);

    void change(const TweenProperty& property, double end);
    void setDelay(double seconds);

    Easing easing = quadOut;
    bool repeats = false;
    bool swings = false;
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
    Duration nextTurn() const { return hasStarted ? end() : begin; }
    void showAt(Duration now);

    Owner* target;
    std::weak_ptr<const void> life;
    std::vector<Change> changes;
    Duration made, begin, length;
    bool hasStarted = false;
    bool isEnded = false;
};

/// Delayed calls and tweens on one clock. Whatever is due happens in the order in which it falls due,
/// and in the order in which it was made where that is the same; so a long step does the same as many
/// short ones. What repeats is made up for a minute, not for a night. Calls and tweens end with their owner.
class Schedule {
public:
    /// Calls `function` of `owner` once, after so many seconds.
    template <class T, class F>
    void delayedCall(double seconds, T* owner, F function) {
        add(seconds, false, Callback<>(owner, std::move(function)));
    }
    /// Calls it again and again, first after so many seconds.
    template <class T, class F>
    void repeatedCall(double seconds, T* owner, F function) {
        add(seconds, true, Callback<>(owner, std::move(function)));
    }
    template <class F>
    void cancelCall(const Owner* owner, F function) {
        cancelCalls(owner, FunctionId(function));
    }
    template <class F>
    bool hasCall(const Owner* owner, F function) const {
        return hasCall(owner, FunctionId(function));
    }

    template <class Target>
    Tween<Target> tween(Target& target, double seconds);
    bool isTweening(const Owner* target) const;

    /// What an object still has before it: when each of its tweens ends and each of its calls is made.
    std::vector<Duration> listAll(const Owner* owner) const;
    /// Ends all tweens of an object and all its calls, where they are.
    void cancelAll(const Owner* owner);
    void cancelTweens(const Owner* target);
    /// Brings them to their end at once: tweens jump to their last value, calls are made.
    void completeAll(const Owner* owner);

    Duration now() const { return sinceAdvance ? time + sinceAdvance() : time; }
    /// Asks how much time went by since the last advance. So a tween that is made after long work is shown
    /// from its start, and not as far as the work took.
    void setSinceAdvance(std::function<Duration()> ask) { sinceAdvance = std::move(ask); }
    void advance(Duration passed);

private:
    struct Call {
        Callback<> function;
        Duration period;
    };
    /// When it is due, and how many calls were made before it.
    using Key = std::pair<Duration, uint64_t>;

    static constexpr Duration NEVER = Duration::max();

    void add(double seconds, bool repeats, Callback<> function);
    void cancelCalls(const Owner* owner, const FunctionId& function);
    bool hasCall(const Owner* owner, const FunctionId& function) const;
    std::shared_ptr<TweenRun> start(Owner& target, double seconds);

    bool turnNext(Duration until);
    void makeFirstCall();
    std::shared_ptr<TweenRun> firstTweenToTurn(Duration until) const;
    void begin(TweenRun& run);
    void finish(TweenRun& run);
    void showTweens();

    Duration time{0};
    std::function<Duration()> sinceAdvance;
    uint64_t callsMade = 0;
    std::map<Key, Call> calls;
    std::vector<std::shared_ptr<TweenRun>> tweens;
};

}  // namespace platform
