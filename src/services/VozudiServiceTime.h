#pragma once

#include "platform/event/Clock.h"
#include "services/WebService.h"

namespace services {

/// The server's time, synchronised about once a minute, and the player's time online.
class VozudiServiceTime : public WebService {
public:
    /// The time in the server's format.
    static constexpr EventType<std::string> TIME_UPDATE{"TIME_UPDATE"};
    static constexpr EventType<std::string> TIME_ONLINE_UPDATE{"TIME_ONLINE_UPDATE"};
    /// The device's clock went backwards.
    static constexpr EventType<> TIME_NEGATIVE{"TIME_NEGATIVE"};

    VozudiServiceTime();

    void requestTimeUpdates();
    /// Restarts from 0 if the clock is running.
    virtual void startOnlineClock();
    void stopOnlineClock();
    /// Dispatches both times now. The server time is empty until it is known.
    void updateClock();

    /// Unset until the server's first reply.
    std::optional<Clock::WallTime> serverDate() const;
    /// For example "21:07", in the device's time zone.
    static std::string formatTimeHHMM(Clock::WallTime date);

protected:
    /// For a clock at another path and with another text for minutes.
    VozudiServiceTime(const LogTexts& logTexts, std::string path, std::string minutes);

    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;
    /// The part of a reply that contains `str` and `ts`.
    virtual const boost::json::value& timeIn(const boost::json::value& reply) const;
    virtual void dispatchTime(const std::string& time) { dispatch(TIME_UPDATE, time); }

    bool isOnline() const { return onlineSince.has_value(); }

private:
    std::string formatTimeOnline();

    const std::string timePath, minutes;
    std::string serverTimeStr;
    /// The server time of the last reply, and the time since the app's start at that moment, both in milliseconds.
    std::optional<std::pair<int64_t, int64_t>> synchronized;
    std::optional<int64_t> onlineSince;
};

}  // namespace services
