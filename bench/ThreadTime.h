#pragma once

#include <ctime>

namespace platform {

/// The app's thread alone: without a graphics card other threads paint the pixels meanwhile.
inline double seconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

}  // namespace platform
