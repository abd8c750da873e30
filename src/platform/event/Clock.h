#pragma once

#include <chrono>

#include "platform/event/Schedule.h"

namespace platform {

/// The one clock that the loop asks. Tests put in one of their own.
class Clock {
public:
    using WallTime = std::chrono::system_clock::time_point;

    virtual ~Clock() = default;

    /// Since an arbitrary start, never going back. It goes on while the phone sleeps: a bonus comes nearer.
    virtual Duration now() const;
    virtual WallTime wallTime() const { return std::chrono::system_clock::now(); }
};

}  // namespace platform
