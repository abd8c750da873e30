#pragma once

#include "platform/event/Countdown.h"

namespace store {

/// Counts down to the end of an offer by the server's time, as soon as that is known. The first report comes after one
/// second:
///
///     clock.start(at(offer, "endTimestamp"), this, &Sale::showSecondsLeft);
class OfferClock : public Owner {
public:
    template <class T, class F>
    void start(const boost::json::value& endTimestamp, T* owner, F function) {
        begin(endTimestamp, Callback<int>(owner, std::move(function)));
    }
    void stop();

    /// Hours, minutes and seconds, such as "1:02:05". Whole days are left out.
    static std::string formatTimeMMSS(int seconds);

private:
    void begin(const boost::json::value& endTimestamp, Callback<int> callback);
    void startCountdown();

    int64_t end = 0;
    Callback<int> callback;
    Countdown countdown;
};

}  // namespace store
