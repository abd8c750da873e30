#pragma once

#include "platform/event/EventDispatcher.h"

namespace services {

class DataService;

/// The time of the player's last activity. After `startActivityCheck`, reports when the player has been inactive for
/// too long.
class UserActivity : public EventDispatcher {
public:
    static constexpr EventType<> USER_INACTIVE{"USER_INACTIVE"};

    static UserActivity& getInstance();

    /// Called for each click on a widget, before its event is dispatched.
    void registerActivity();

    void startActivityCheck();
    void stopActivityCheck();
    /// Called when the app resumes, because timers don't run while it is suspended.
    void wakeUp();

    /// Sets the last activity to this time ago.
    void setActivityTime(int milliseconds);

    /// Whether the back office's session is kept alive while the player is active or has a game open.
    bool isRefreshSessionEnabled() const { return isRefreshing; }
    void setRefreshSessionEnabled(bool value);

    /// Closes all games. Called when the player was inactive for too long while the app was suspended.
    std::function<void()> closeWindows = [] {};
    std::function<bool()> hasWindowsOpen = [] { return false; };

private:
    UserActivity();
    void check();
    bool isInactive() const;
    void reportInactivity();
    void refreshSession();

    /// In milliseconds since the start of the app.
    int64_t last = 0, lastRefresh = 0;
    /// In milliseconds; −1 for no limit.
    int64_t limit = -1;
    bool isStarted = false, isRefreshing = false, isRefreshNeeded = false;
    std::shared_ptr<DataService> refreshRequest;
};

}  // namespace services
