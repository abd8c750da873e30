#pragma once

#include "platform/event/Clock.h"

namespace managers {

/// A service that tells the time, as screens want it: both of the house's clocks are one.
template <class Service>
class ServerClock : public Service {
public:
    /// 0 before the server has told it.
    int64_t getServerTimeInMilliseconds() const {
        const auto date = Service::serverDate();
        return date ? std::chrono::duration_cast<std::chrono::milliseconds>(date->time_since_epoch()).count() : 0;
    }

protected:
    /// A time that nobody knows yet is no news.
    void tellTime(const std::string& time) override {
        if (!time.empty()) Service::tellTime(time);
    }
};

}  // namespace managers
