#pragma once

namespace managers {

/// Extends a time service by functions for screens. Both server clocks use it.
template <class Service>
class ServerClock : public Service {
public:
    /// 0 until the server time is known.
    int64_t getServerTimeInMilliseconds() const {
        const auto date = Service::serverDate();
        return date ? std::chrono::duration_cast<std::chrono::milliseconds>(date->time_since_epoch()).count() : 0;
    }

protected:
    /// Doesn't report an unknown time.
    void dispatchTime(const std::string& time) override {
        if (!time.empty()) Service::dispatchTime(time);
    }
};

}  // namespace managers
