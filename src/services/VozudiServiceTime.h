#pragma once

#include "platform/event/Clock.h"
#include "services/WebService.h"

namespace services {

/// The server's clock, which goes on here by itself and is set right about once a minute; and how long the player has
/// been online.
class VozudiServiceTime : public WebService {
public:
    /// The time as the server writes it.
    static constexpr EventType<std::string> TIME_UPDATE{"TIME_UPDATE"};
    static constexpr EventType<std::string> TIME_ONLINE_UPDATE{"TIME_ONLINE_UPDATE"};
    /// The device's clock went backwards.
    static constexpr EventType<> TIME_NEGATIVE{"TIME_NEGATIVE"};

    VozudiServiceTime();

    void requestTimeUpdates();
    /// Counts from 0, also when it runs.
    virtual void startOnlineClock();
    void stopOnlineClock();
    /// Tells both times now; that of the server is empty until it is known.
    void updateClock();

    /// Nothing before the server's first answer.
    std::optional<Clock::WallTime> serverDate() const;
    /// "21:07", in the device's time zone.
    static std::string formatTimeHHMM(Clock::WallTime date);

protected:
    /// For a clock that lies elsewhere, and writes minutes in its own way.
    VozudiServiceTime(const LogWords& words, std::string path, std::string minutes);

    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;
    /// Where a reply has `str` and `ts`.
    virtual const boost::json::value& timeIn(const boost::json::value& reply) const;
    virtual void tellTime(const std::string& time) { dispatch(TIME_UPDATE, time); }

    bool isOnline() const { return onlineSince.has_value(); }

private:
    std::string formatTimeOnline();

    const std::string timePath, minutes;
    std::string serverTimeStr;
    /// What the server's clock said, and when on this device's.
    std::optional<std::pair<int64_t, int64_t>> synchronized;
    std::optional<int64_t> onlineSince;
};

}  // namespace services
