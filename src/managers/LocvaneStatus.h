#pragma once

#include <string>

#include "platform/event/Loop.h"

namespace managers {

/// Whether the player is where playing for money is allowed. This edition has no check of it: one that comes along
/// writes here what it found, and when it wants to look again.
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
    /// Only one of the three is taken.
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
