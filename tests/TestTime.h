#pragma once

#include "platform/event/Loop.h"

/// Replaces the loop's clock. `time.pass(2.5)` advances the time by 2.5 seconds without waiting.
class TestTime {
public:
    TestTime() { platform::Loop::instance().setClock(clock); }
    ~TestTime() { platform::Loop::instance().setClock(nullptr); }

    void pass(double seconds) const {
        advance(seconds);
        platform::Loop::instance().pass();
    }
    /// Advances the time without a pass of the loop, as if the app were busy.
    void advance(double seconds) const { clock->time += platform::fromSeconds(seconds); }

private:
    struct ManualClock : platform::Clock {
        platform::Duration now() const override { return time; }
        platform::Duration time{0};
    };

    std::shared_ptr<ManualClock> clock = std::make_shared<ManualClock>();
};
