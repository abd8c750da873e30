#pragma once

#include <cstdint>

#include "platform/event/EventDispatcher.h"

namespace services {

/// When the player last did something.
class UserActivity : public EventDispatcher {
public:
    static UserActivity& getInstance();

    /// Every click of a widget comes here before it is raised.
    void registerActivity();
    /// In milliseconds since the app started.
    int64_t lastActivity() const { return last; }

private:
    UserActivity() = default;
    int64_t last = 0;
};

}  // namespace services
