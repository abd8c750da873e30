#pragma once

#include "platform/event/Loop.h"

namespace managers {

/// Whether the player's location allows playing for money. This edition has no location check. An edition with one sets
/// the result here, and the time until the next check.
class LocvaneStatus : public EventDispatcher {
public:
    static constexpr const char *STATUS_UNKNOWN = "STATUS_UNKNOWN", *STATUS_PASSED = "STATUS_PASSED",
                                *STATUS_FAILED = "STATUS_FAILED";
    static constexpr EventType<> CHANGE{"change"};
    static constexpr EventType<> EVENT_RETRY_TIMER{"EVENT_RETRY_TIMER"};

    static LocvaneStatus& instance() {
        static auto* status = new LocvaneStatus;
        return *status;
    }

    const std::string& status() const { return current; }
    /// Only the three constants are accepted.
    void setStatus(const std::string& value) {
        const bool isFound = value == STATUS_PASSED;
        if (isFound || value == STATUS_FAILED || value == STATUS_UNKNOWN) current = value;
        if (current == value && !isFound) stopTimer();
        dispatch(CHANGE);
    }

    void startRetryTimer(int seconds) {
        stopTimer();
        delayedCall(seconds, this, &LocvaneStatus::onTimer);
    }
    void stopTimer() { cancelCall(this, &LocvaneStatus::onTimer); }
    void dispose() { stopTimer(); }

private:
    LocvaneStatus() = default;
    void onTimer() { dispatch(EVENT_RETRY_TIMER); }

    std::string current = STATUS_UNKNOWN;
};

}  // namespace managers
