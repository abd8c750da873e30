#pragma once

#include <boost/json.hpp>

#include "platform/event/Countdown.h"

namespace store {

/// Counts the seconds to an offer's end, by the server's clock as soon as that is known. It tells once the first has
/// passed:
///
///     clock.start(at(offer, "endTimestamp"), this, &Sale::showSecondsLeft);
class OfferClock : public Owner {
public:
    template <class T, class F>
    void start(const boost::json::value& endTimestamp, T* owner, F function) {
        begin(endTimestamp, Callback<int>(owner, std::move(function)));
    }
    void stop();

    /// "1:02:05"; whole days aren't told.
    static std::string formatTimeMMSS(int seconds);

private:
    void begin(const boost::json::value& endTimestamp, Callback<int> tell);
    void go();

    int64_t end = 0;
    Callback<int> tell;
    Countdown countdown;
};

}  // namespace store
