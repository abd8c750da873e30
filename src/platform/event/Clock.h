#pragma once

#include "platform/event/Schedule.h"

namespace platform {

/// The time source of the loop. Tests replace it with their own.
class Clock {
public:
    using WallTime = std::chrono::system_clock::time_point;

    virtual ~Clock() = default;

    /// Time since an arbitrary start; never decreases. Continues while the device sleeps, for correct countdowns.
    virtual Duration now() const;
    virtual WallTime wallTime() const { return std::chrono::system_clock::now(); }
};

}  // namespace platform
