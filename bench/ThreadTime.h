#pragma once

#include <ctime>

namespace platform {

/// The processor time of the calling thread. Without a graphics card, other threads draw the pixels; their time isn't
/// included.
inline double seconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

}  // namespace platform
