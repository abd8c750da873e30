/*
 * Turns the end time of an offer into a countdown in whole seconds. If the server's time isn't
 * known yet, `begin` waits for it, and `startCountdown` then works out the time left once.
 */
#include "store/OfferClock.h"

#include "core/Readers.h"
#include "core/TimeUtil.h"
#include "managers/TimeManagerVozudi.h"

namespace store {

void OfferClock::begin(const boost::json::value& endTimestamp, Callback<int> callback) {
    stop();
    // From seconds to milliseconds, which exceeds 32 bits: 1700000000 becomes 1700000000000.
    end = toInteger<int64_t>(numberOf(endTimestamp) * 1000);
    this->callback = std::move(callback);
    if (TimeManagerVozudi::getInstance().serverDate()) return startCountdown();
    TimeManagerVozudi::getInstance().on(TimeManagerVozudi::TIME_UPDATE, this, [this] {
        if (TimeManagerVozudi::getInstance().serverDate()) startCountdown();
    });
}

void OfferClock::startCountdown() {
    // Otherwise each later time update would restart the countdown.
    TimeManagerVozudi::getInstance().off(this);
    const int64_t left = end - TimeManagerVozudi::getInstance().getServerTimeInMilliseconds();
    // Rounded down: 90500 ms left gives 90 seconds.
    countdown.start(
        std::floor(double(left) / 1000), this, [this](int seconds) { callback(seconds); }, 1);
}

void OfferClock::stop() {
    TimeManagerVozudi::getInstance().off(this);
    countdown.stop();
}

std::string OfferClock::formatTimeMMSS(int seconds) {
    // 90125 seconds are a day, an hour, 2 minutes and 5 seconds, which gives "1:02:05".
    return std::to_string(seconds / 3600 % 24) + ":" + TimeUtil::doubleDigitFormat(unsigned(seconds) / 60 % 60) + ":" +
           TimeUtil::doubleDigitFormat(unsigned(seconds) % 60);
}

}  // namespace store
