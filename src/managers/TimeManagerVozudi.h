#pragma once

#include "managers/ServerClock.h"
#include "services/VozudiServiceTime.h"

namespace managers {

/// The server's clock, which determines when offers end and tournaments start.
class TimeManagerVozudi : public ServerClock<VozudiServiceTime> {
public:
    static TimeManagerVozudi& getInstance() {
        static auto* manager = new TimeManagerVozudi;
        return *manager;
    }

private:
    TimeManagerVozudi() { requestTimeUpdates(); }
};

}  // namespace managers
