/*
 * Plays delayed calls and tweens back in the order of their due times. `advance` moves `time` from
 * one due moment to the next, running a call, starting a tween or finishing a round at each, and
 * then sets the running tweens to their values at the final time. Setters and callbacks can add or
 * cancel entries meanwhile, so ended tweens are only marked, and `updateTweens` erases them at the
 * end.
 */
#include "platform/event/Schedule.h"

#include "platform/event/Turn.h"

namespace platform {

namespace {

/// A longer step means that the phone has suspended the app. Repeated calls would otherwise run thousands of times.
constexpr Duration MAX_CATCH_UP = std::chrono::minutes(1);

}  // namespace

Duration fromSeconds(double seconds) {
    constexpr double MAX_SECONDS = 2e9;
    // For NaN, `fmax` returns its other argument, 0, so `llround` always gets a number in range.
    return Duration(std::llround(std::fmin(std::fmax(seconds, 0), MAX_SECONDS) * 1e6));
}

TweenRun::TweenRun(Owner& target, Duration now, Duration length)
    : target(&target), life(target.lifetime()), created(now), begin(now), length(length) {}

void TweenRun::change(const TweenProperty& property, double end) { changes.push_back({&property, 0, end}); }

void TweenRun::setDelay(double seconds) { begin = created + fromSeconds(seconds); }

void TweenRun::updateTo(Duration now) {
    const double share =
        length.count() == 0 ? 1 : std::min(1.0, double((now - begin).count()) / double(length.count()));
    // The last step skips the easing and sets the exact end value, so neither curve nor rounding
    // leaves a remainder.
    const double progress = share == 1 ? 1 : easing(share);
    for (size_t i = 0; i < changes.size() && !isOver(); ++i) {
        // A setter may run app code that ends this run, so `isOver` is checked again before each
        // change.
        const Change change = changes[i];
        change.property->set(target, share == 1 ? change.end : change.start + (change.end - change.start) * progress);
    }
    if (!isOver()) updated();
}

void Schedule::add(double seconds, bool repeats, Callback<> function) {
    // A repeated call without a period would be due forever.
    const Duration delay = fromSeconds(seconds);
    // A period of 0 marks a call that runs once; see `runFirstCall`.
    const Duration period = repeats ? std::max(delay, Duration(1000)) : Duration(0);
    calls.emplace(Key{now() + std::max(delay, period), nextCallNumber++}, Call{std::move(function), period});
}

void Schedule::cancelCalls(const Owner* owner, const FunctionId& function) {
    std::erase_if(calls, [&](const auto& entry) {
        return entry.second.function.belongsTo(owner) && entry.second.function.calls(function);
    });
}

std::shared_ptr<TweenRun> Schedule::start(Owner& target, double seconds) {
    return tweens.emplace_back(std::make_shared<TweenRun>(target, now(), fromSeconds(seconds)));
}

void Schedule::cancelTweens(const Owner* target) {
    for (const auto& run : tweens)
        if (run->target == target) run->isEnded = true;
}

void Schedule::cancelAll(const Owner* owner) {
    cancelTweens(owner);
    std::erase_if(calls, [&](const auto& entry) { return entry.second.function.belongsTo(owner); });
}

void Schedule::completeAll(const Owner* owner) {
    const Turn turn;
    const auto running = tweens;
    for (const auto& run : running) {
        if (run->target != owner || run->isOver()) continue;
        // Otherwise `finish` would begin another round instead of calling `completed`.
        run->repeats = false;
        begin(*run);
        finish(*run);
    }

    std::vector<Callback<>> due;
    for (const auto& [key, call] : calls)
        if (call.function.belongsTo(owner)) due.push_back(call.function);
    // Removed before they run, so that new calls which these functions schedule stay pending.
    std::erase_if(calls, [&](const auto& entry) { return entry.second.function.belongsTo(owner); });
    for (const auto& function : due) function();
}

void Schedule::advance(Duration passed) {
    // Example: at 10 s, a call repeats every second and is next due at 11 s. If 300 s have passed,
    // the first loop runs it 60 times, up to 70 s. The second runs it once at 310 s, and it is
    // next due at 311 s.
    const Duration until = time + passed, catchUpEnd = std::min(until, time + MAX_CATCH_UP);
    try {
        while (runNextStep(catchUpEnd)) {
        }
        // After a long suspension, run each repeated call once, and continue from the current time.
        time = until;
        while (runNextStep(until)) {
        }
    } catch (...) {
        // The remaining calls run in the next pass.
        time = until;
        throw;
    }
    time = until;
    updateTweens();
}

/// Runs the call or tween step that is due first. Returns false if nothing is due by `until`.
bool Schedule::runNextStep(Duration until) {
    const Duration callDue = calls.empty() ? NEVER : calls.begin()->first.first;
    if (const auto tween = firstDueTween(std::min(until, callDue))) {
        time = std::max(time, tween->nextStepTime());
        tween->hasStarted ? finish(*tween) : begin(*tween);
        return true;
    }
    if (callDue > until) return false;
    time = std::max(time, callDue);
    runFirstCall();
    return true;
}

void Schedule::runFirstCall() {
    const Turn turn;
    auto entry = calls.extract(calls.begin());
    const Callback<> function = entry.mapped().function;
    if (!function.isAlive()) return;
    if (entry.mapped().period.count() > 0) {
        // Inserted again before the function runs, so that the function can cancel its own
        // repetition.
        entry.key() = {time + entry.mapped().period, nextCallNumber++};
        calls.insert(std::move(entry));
    }
    function();
}

/// The tween that starts or ends first, or null if none does by `until`.
std::shared_ptr<TweenRun> Schedule::firstDueTween(Duration until) const {
    const std::shared_ptr<TweenRun>* first = nullptr;
    for (const auto& run : tweens) {
        const Duration turn = run->nextStepTime();
        if (turn > until || run->isOver()) continue;
        first = &run;
        // From now on only an earlier tween can replace this one, so the first in the list wins a
        // tie. With due times 500, 500 and 400, the third is returned.
        until = turn - Duration(1);
    }
    return first ? *first : nullptr;
}

/// Reads the start values of the properties, and removes these properties from older tweens of the same object.
void Schedule::begin(TweenRun& run) {
    if (run.hasStarted) return;
    run.hasStarted = true;
    // By index: `updateTo` may add tweens to the list.
    for (size_t i = 0; i < tweens.size(); ++i) {
        if (tweens[i].get() == &run || tweens[i]->target != run.target) continue;
        const auto other = tweens[i];
        if (!other->hasStarted || other->isOver()) continue;
        // Brings the older tween up to this moment, so that the new one starts from the exact
        // value, not from that of the last frame.
        other->updateTo(time);
        std::erase_if(other->changes, [&](const TweenRun::Change& theirs) {
            return std::ranges::any_of(run.changes, [&](const auto& ours) { return ours.property == theirs.property; });
        });
        // A tween without remaining changes ends here, and its `completed` isn't called.
        if (other->changes.empty()) other->isEnded = true;
    }
    if (run.isOver()) return;
    for (auto& change : run.changes) change.start = change.property->get(run.target);
}

void Schedule::finish(TweenRun& run) {
    const Turn turn;
    run.updateTo(run.end());
    if (run.isOver()) return;
    if (!run.repeats) {
        // Marked first, so that `completeAll` or `cancelAll` inside `completed` doesn't finish
        // this run again.
        run.isEnded = true;
        run.completed();
        return;
    }
    if (run.alternates)
        for (auto& change : run.changes) std::swap(change.start, change.end);
    // Counts from the planned begin, not from the current time, so rounds don't drift. The minimum
    // of 1 ms lets the loop in `advance` get past a tween of length 0.
    run.begin += std::max(run.length, Duration(1000));
}

void Schedule::updateTweens() {
    const auto running = tweens;
    for (const auto& run : running) {
        if (run->isOver() || !run->hasStarted) continue;
        const Turn turn;
        run->updateTo(time);
    }
    std::erase_if(tweens, [](const auto& run) { return run->isOver(); });
}

}  // namespace platform
