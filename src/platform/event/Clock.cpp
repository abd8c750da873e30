#include "platform/event/Clock.h"

#include <ctime>

namespace platform {

Duration Clock::now() const {
#ifdef CLOCK_BOOTTIME
    constexpr clockid_t WITH_SLEEP = CLOCK_BOOTTIME;
#else
    constexpr clockid_t WITH_SLEEP = CLOCK_MONOTONIC;
#endif
    std::timespec time{};
    clock_gettime(WITH_SLEEP, &time);
    return std::chrono::seconds(time.tv_sec) +
           std::chrono::duration_cast<Duration>(std::chrono::nanoseconds(time.tv_nsec));
}

}  // namespace platform
