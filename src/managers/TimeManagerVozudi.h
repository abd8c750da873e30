#pragma once

#include "managers/ServerClock.h"
#include "services/VozudiServiceTime.h"

namespace managers {

/// The one clock by which offers end and tournaments start: the server's.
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
