#include "platform/event/Loop.h"

#include <cstdio>

namespace platform {

Loop& Loop::instance() {
    // Never destroyed: objects that outlive `main` still cancel their calls here.
    static Loop* loop = new Loop;
    return *loop;
}

Loop::Loop() : wait([](Duration maxWait) { std::this_thread::sleep_for(maxWait); }) {
    setClock(nullptr);
    mainSchedule.setSinceAdvance([this] { return time->now() - lastPass; });
    animationSchedule.setSinceAdvance([this] { return time->now() - animatedUntil; });
}

void Loop::setClock(std::shared_ptr<const Clock> clock) {
    time = clock ? std::move(clock) : std::make_shared<Clock>();
    start = lastPass = animatedUntil = time->now();
}

int Loop::run() {
    Duration next = time->now();
    while (!hasExited) {
        pass();
        // Keep a steady frame rate: an early or late return from the wait doesn't shift the next frame. After a slow
        // pass, start again from the current time.
        const Duration now = time->now();
        if (now >= next) next = std::max(next + frameInterval, now);
        if (next > now && !hasExited) waitForData(next - now);
    }
    return exitCode;
}

void Loop::exit(int code) {
    if (hasExited) return;
    hasExited = true;
    exitCode = code;
}

void Loop::pauseAnimation(bool paused) {
    // A phone may suspend the whole app during the pause. Then no pass updates `animatedUntil`, so skip the pause here.
    if (std::exchange(isAnimationPaused, paused) && !paused) animatedUntil = time->now();
}

void Loop::pass() {
    runSteps(Phase::INPUT);
    runSteps(Phase::NETWORK);
    advanceSchedules();
    runSteps(Phase::FRAME);
}

void Loop::runSteps(Phase phase) {
    auto& functions = steps[size_t(phase)];
    // By index: a function may add others.
    for (size_t i = 0; i < functions.size(); ++i) guard([&] { functions[i](); });
    std::erase_if(functions, [](const Callback<>& function) { return !function.isAlive(); });
}

void Loop::advanceSchedules() {
    const Duration now = time->now();
    const Duration passed = now - std::exchange(lastPass, now), toAnimate = now - std::exchange(animatedUntil, now);
    guard([&] { mainSchedule.advance(passed); });
    if (!isAnimationPaused) guard([&] { animationSchedule.advance(toAnimate); });
}

void Loop::runGuarded(const std::function<void()>& work) {
    guard([&] {
        const Turn turn;
        work();
    });
}

void Loop::guard(const std::function<void()>& work) {
    std::string error;
    try {
        work();
        return;
    } catch (const std::exception& exception) {
        error = exception.what();
    } catch (...) {
        error = "unknown error";
    }
    if (dispatch(UNCAUGHT_ERROR, error)) {
        std::fprintf(stderr, "uncaught error: %s\n", error.c_str());
        exit(1);
    }
}

int64_t millisecondsSinceStart() { return Loop::instance().sinceStart().count() / 1000; }

Clock::WallTime wallTime() { return Loop::instance().clock().wallTime(); }

}  // namespace platform
