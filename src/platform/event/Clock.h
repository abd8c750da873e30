#pragma once

#include <chrono>

#include "platform/event/Schedule.h"

namespace platform {

/// The one clock that the loop asks. Tests put in one of their own.
class Clock {
public:
    using WallTime = std::chrono::system_clock::time_point;

    virtual ~Clock() = default;

    /// Since an arbitrary start, never going back.
    virtual Duration now() const {
        return std::chrono::duration_cast<Duration>(std::chrono::steady_clock::now().time_since_epoch());
    }
    virtual WallTime wallTime() const { return std::chrono::system_clock::now(); }
};

}  // namespace platform
