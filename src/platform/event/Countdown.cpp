#include "platform/event/Countdown.h"

namespace platform {

using std::chrono::seconds;

int Countdown::secondsLeft() const {
    const auto left = std::chrono::ceil<seconds>(end - Loop::instance().sinceStart());
    return int(std::max<seconds::rep>(left.count(), 0));
}

void Countdown::tick() {
    const int left = secondsLeft();
    if (left > 0) {
        const Duration next = end - seconds(left - 1) - Loop::instance().sinceStart();
        delayedCall(double(next.count()) / 1e6, this, &Countdown::tick);
    }
    if (left != std::exchange(lastReported, left)) callback(left);
}

}  // namespace platform
