#pragma once

#include <deque>

#include "services/VozudiService.h"

namespace managers {

/// What the server tells the player by itself: awards, gifts, levels, messages, offers. It is handed out one at a
/// time; the next waits until the dialog of the last is closed.
class NotificationManagerVozudi : public EventDispatcher {
public:
    /// The record as the server sent it. Whoever shows no dialog for it must call `resumeNotifications`.
    static constexpr EventType<boost::json::object> SHOW_NOTIFICATION_DIALOG{"SHOW_NOTIFICATION_DIALOG"};

    static NotificationManagerVozudi& getInstance();

    /// Ask now, and then every ten seconds; the first of them also for what gathered while the player was away.
    void checkOldNotifications();
    void checkNotifications();

    void addNotification(boost::json::object record);
    /// They wait for the next notification.
    void addRewardsCoupons(const boost::json::array& coupons);

    void pauseNotifications() { isPaused = true; }
    void resumeNotifications();
    /// The player has left: nothing of theirs is shown to the next.
    void killNotifications();

    /// A puzzle that nobody has completed, at once and past all that wait: for trials.
    void showFakeNotification();

    /// Whether questions and answers are logged.
    bool verbose = false;

private:
    NotificationManagerVozudi();

    void scheduleNext();
    void onReply(const std::string& text);
    void handOut();

    std::deque<boost::json::object> notifications;
    /// Coupons come with every reply that tells of the rewards card.
    std::set<std::string> knownCoupons;
    bool isPaused = false;
    std::shared_ptr<VozudiService> service;
};

}  // namespace managers
