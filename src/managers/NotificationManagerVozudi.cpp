/*
 * Collects notification records in one queue and hands them out singly through
 * `SHOW_NOTIFICATION_DIALOG`. Records come from the regular server check, from `addNotification`
 * and from the coupons in `UserInfo`. `isPaused` is the gate: `showNext` closes it with each
 * record, and `resumeNotifications` opens it for the next. The checks keep themselves going by a
 * delayed call until `killNotifications` cancels it and empties everything.
 */
#include "managers/NotificationManagerVozudi.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "platform/event/Loop.h"
#include "services/UserInfo.h"

namespace managers {

namespace {

constexpr double NOTIFICATION_INTERVAL = 10;

}  // namespace

NotificationManagerVozudi& NotificationManagerVozudi::getInstance() {
    static auto* manager = new NotificationManagerVozudi;
    return *manager;
}

NotificationManagerVozudi::NotificationManagerVozudi() {
    UserInfo::getInstance().on(UserInfo::REWARDS_COUPONS, this, &NotificationManagerVozudi::addRewardsCoupons);
    UserInfo::getInstance().on(UserInfo::PURGED, this, &NotificationManagerVozudi::killNotifications);
}

void NotificationManagerVozudi::checkOldNotifications() {
    scheduleCheck();
    service->checkOldNotifications();
}

void NotificationManagerVozudi::checkNotifications() {
    scheduleCheck();
    service->checkNotifications();
}

void NotificationManagerVozudi::scheduleCheck() {
    // The old call is cancelled first, so only one check is pending. If a check is requested 4
    // seconds after the previous one, the next follows 10 seconds after that request, not 6.
    cancelCall(this, &NotificationManagerVozudi::checkNotifications);
    delayedCall(NOTIFICATION_INTERVAL, this, &NotificationManagerVozudi::checkNotifications);
    // Both callers use `service` right after this method, so it has to exist from here on.
    if (service) return;
    service = make<VozudiService>();
    service->verbose = verbose;
    service->on(VozudiService::SUCCESSFUL, this, &NotificationManagerVozudi::onReply);
    service->on(VozudiService::FAILED, this, [this](const std::string& reason) {
        if (verbose) Logger::log("NotificationManagerVozudi.onCheckForNotificationsFailed " + reason);
    });
}

void NotificationManagerVozudi::onReply(const std::string& text) {
    if (verbose) Logger::log("NotificationManagerVozudi.onCheckForNotificationsComplete " + text);
    const boost::json::value reply = parsed(text);
    if (const auto* records = at(reply, "payload").if_array(); records && isFlagSet(at(reply, "result")))
        for (const auto& record : *records)
            if (record.is_object()) notifications.push_back(record.get_object());
    // Also runs if the reply brought nothing, because coupons may be waiting in the queue.
    showNext();
}

void NotificationManagerVozudi::addNotification(boost::json::object record) {
    notifications.push_back(std::move(record));
    showNext();
}

void NotificationManagerVozudi::addRewardsCoupons(const boost::json::array& coupons) {
    for (const auto& coupon : coupons) {
        // `insert` reports false for an ID that is already in the set, so a coupon in three
        // replies is queued once.
        if (!coupon.is_object() || !knownCoupons.insert(textOf(at(coupon, "id"))).second) continue;
        notifications.push_back(coupon.get_object());
        notifications.back()["type"] = "REWARD_COUPON_RECEIVED";
    }
}

void NotificationManagerVozudi::resumeNotifications() {
    isPaused = false;
    showNext();
}

void NotificationManagerVozudi::killNotifications() {
    cancelCall(this, &NotificationManagerVozudi::checkNotifications);
    // Without this, a late reply could fill the queue again with the previous player's
    // notifications.
    if (service) service->stopRequest();
    notifications.clear();
    knownCoupons.clear();
    // The dialog that closed the gate may never report back after a logout, which would block the
    // queue for the next player.
    isPaused = false;
}

void NotificationManagerVozudi::showFakeNotification() {
    // Bypasses both the queue and `isPaused`.
    dispatch(SHOW_NOTIFICATION_DIALOG, {{"type", "COLLECTIBLE_GAME_AWARDED"},
                                        {"status", "PENDING"},
                                        {"creBy", "API"},
                                        {"customField1", "8"},
                                        {"customField2", "Dovecrest Chickens"},
                                        {"customField3", "Dovecrest Chickens"},
                                        {"customField5", "2000.00"},
                                        {"text", "Congratulations! You just completed a new collectible game!"}});
}

void NotificationManagerVozudi::showNext() {
    if (notifications.empty() || isPaused) return;
    // The gate is closed and the record removed before the dispatch. A listener may call
    // `resumeNotifications` during it; that has to find the next record in front, and its reset of
    // `isPaused` must not be overwritten.
    isPaused = true;
    const boost::json::object record = std::move(notifications.front());
    notifications.pop_front();
    dispatch(SHOW_NOTIFICATION_DIALOG, record);
}

}  // namespace managers
