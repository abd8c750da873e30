#pragma once

#include <cstdint>
#include <functional>

#include "platform/event/EventDispatcher.h"

namespace services {

class DataService;

/// When the player last did something. Once started, it tells when that is too long ago.
class UserActivity : public EventDispatcher {
public:
    static constexpr EventType<> USER_INACTIVE{"USER_INACTIVE"};

    static UserActivity& getInstance();

    /// Every click of a widget comes here before it is raised.
    void registerActivity();
    /// In milliseconds since the app started.
    int64_t lastActivity() const { return last; }

    void startActivityCheck();
    void stopActivityCheck();
    /// The app is back after a while in which nothing ticked.
    void wakeUp();

    /// As if the last click were so many milliseconds ago.
    void setActivityTime(int milliseconds);

    /// The back office keeps the session of a player who is there, or has a game open.
    bool isRefreshSessionEnabled() const { return isRefreshing; }
    void setRefreshSessionEnabled(bool value);

    /// Closes all games of a player who was away for too long.
    std::function<void()> closeWindows = [] {};
    std::function<bool()> hasWindowsOpen = [] { return false; };

private:
    UserActivity();
    void check();
    bool isInactive() const;
    void tellInactive();
    void refreshSession();

    int64_t last = 0, lastRefresh = 0;
    /// In milliseconds; −1 for never.
    int64_t limit = -1;
    bool isStarted = false, isRefreshing = false, isRefreshNeeded = false;
    std::shared_ptr<DataService> refreshRequest;
};

}  // namespace services
