#pragma once

#include "services/VozudiServiceTime.h"

namespace managers {

/// The one clock by which offers end and tournaments start: the server's.
class TimeManagerVozudi : public VozudiServiceTime {
public:
    static TimeManagerVozudi& getInstance() {
        static auto* manager = new TimeManagerVozudi;
        return *manager;
    }

    /// 0 before the server has told it.
    int64_t getServerTimeInMilliseconds() const {
        const auto date = serverDate();
        return date ? std::chrono::duration_cast<std::chrono::milliseconds>(date->time_since_epoch()).count() : 0;
    }

private:
    TimeManagerVozudi() { requestTimeUpdates(); }
};

}  // namespace managers
