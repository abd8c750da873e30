#pragma once

#include "services/VozudiService.h"

namespace managers {

/// Notifications from the server: awards, gifts, levels, messages, offers. They are shown one at a time; the next one
/// follows when the dialog of the previous one is closed.
class NotificationManagerVozudi : public EventDispatcher {
public:
    /// With the record in the server's format. A listener that shows no dialog for it must call `resumeNotifications`.
    static constexpr EventType<boost::json::object> SHOW_NOTIFICATION_DIALOG{"SHOW_NOTIFICATION_DIALOG"};

    static NotificationManagerVozudi& getInstance();

    /// Check now, and then every 10 seconds. The first function also requests notifications from before the login.
    void checkOldNotifications();
    void checkNotifications();

    void addNotification(boost::json::object record);
    /// Adds the coupons to the queue. They are shown after the next check.
    void addRewardsCoupons(const boost::json::array& coupons);

    void pauseNotifications() { isPaused = true; }
    void resumeNotifications();
    /// Called at logout and after a failed login, so that the next player doesn't see the remaining notifications.
    void killNotifications();

    /// For tests: shows a notification of a completed puzzle immediately.
    void showFakeNotification();

    /// Whether requests and replies are logged.
    bool verbose = false;

private:
    NotificationManagerVozudi();

    void scheduleCheck();
    void onReply(const std::string& text);
    void showNext();

    std::deque<boost::json::object> notifications;
    /// The server repeats the coupons in each reply about the rewards card. These were already added.
    std::set<std::string> knownCoupons;
    bool isPaused = false;
    std::shared_ptr<VozudiService> service;
};

}  // namespace managers
