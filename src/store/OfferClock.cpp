#include "store/OfferClock.h"

#include "core/Readers.h"
#include "core/TimeUtil.h"
#include "managers/TimeManagerVozudi.h"

namespace store {

using core::TimeUtil;
using managers::TimeManagerVozudi;

void OfferClock::begin(const boost::json::value& endTimestamp, Callback<int> tell) {
    stop();
    end = core::toWhole<int64_t>(core::numberOf(endTimestamp) * 1000);
    this->tell = std::move(tell);
    if (TimeManagerVozudi::getInstance().serverDate()) return go();
    TimeManagerVozudi::getInstance().on(TimeManagerVozudi::TIME_UPDATE, this, [this] {
        if (TimeManagerVozudi::getInstance().serverDate()) go();
    });
}

void OfferClock::go() {
    TimeManagerVozudi::getInstance().off(this);
    const int64_t left = end - TimeManagerVozudi::getInstance().getServerTimeInMilliseconds();
    countdown.start(
        std::floor(double(left) / 1000), this, [this](int seconds) { tell(seconds); }, 1);
}

void OfferClock::stop() {
    TimeManagerVozudi::getInstance().off(this);
    countdown.stop();
}

std::string OfferClock::formatTimeMMSS(int seconds) {
    return std::to_string(seconds / 3600 % 24) + ":" + TimeUtil::doubleDigitFormat(unsigned(seconds) / 60 % 60) + ":" +
           TimeUtil::doubleDigitFormat(unsigned(seconds) % 60);
}

}  // namespace store
