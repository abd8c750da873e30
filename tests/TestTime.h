#pragma once

#include "platform/event/Loop.h"

/// The loop's time in a test's hands: `time.pass(2.5)` plays two and a half seconds at once.
class TestTime {
public:
    TestTime() { platform::Loop::instance().setClock(clock); }
    ~TestTime() { platform::Loop::instance().setClock(nullptr); }

    void pass(double seconds) const {
        work(seconds);
        platform::Loop::instance().pass();
    }
    /// The app is busy for so long, and the loop stands still.
    void work(double seconds) const { clock->time += platform::fromSeconds(seconds); }

private:
    struct Hands : platform::Clock {
        platform::Duration now() const override { return time; }
        platform::Duration time{0};
    };

    std::shared_ptr<Hands> clock = std::make_shared<Hands>();
};
