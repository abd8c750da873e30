/*
 * Sends offer requests through one service, one at a time, and uses `offerType` to decide what a
 * reply means. After login the chain is: initialization, login offers, notifications, offer for
 * the sale button. A new request abandons the current one, and `abandonRequest` makes sure that
 * the notifications still start if the chain is cut short. Only the chip store and level requests
 * use the callbacks `onSuccess` and `onFail`.
 */
#include "managers/OfferManager.h"

#include "core/Readers.h"
#include "managers/NotificationManagerVozudi.h"

namespace managers {

using boost::json::object;
using boost::json::value;

namespace {

std::vector<object> offersIn(const value& reply, const value& list) {
    std::vector<object> offers;
    if (const auto* rows = list.if_array(); rows && isFlagSet(at(reply, "result")))
        for (const value& row : *rows)
            if (row.is_object()) offers.push_back(row.get_object());
    return offers;
}

}  // namespace

OfferManager& OfferManager::getInstance() {
    static auto* manager = new OfferManager;
    return *manager;
}

OfferManager::OfferManager() {
    service->on(VozudiService::SUCCESSFUL, this, [this](const std::string& text) { onReply(parsed(text)); });
    // A failure takes the same path as a reply, with null as its value, so that the chain after
    // login goes on.
    service->on(VozudiService::FAILED, this, [this] { onReply(nullptr); });
}

// ---------------------------------------------------------------- requests

void OfferManager::initializeOffers(bool withLoginOffers) {
    checkLoginOfferAfter = withLoginOffers;
    sendRequest(OFFER_TYPE_INIT);
}

void OfferManager::checkForBuyChipsOpenOffer(Callback<value> onReply) {
    // The callbacks must be set after `sendRequest`, because it clears the old ones and calls the
    // old `onFail`. Set earlier, the new request would be reported as failed at once.
    sendRequest(OFFER_TYPE_BUY_CHIPS_OPEN);
    onSuccess = onReply;
    onFail = {this, [onReply] { onReply(nullptr); }};
}

void OfferManager::checkForLoyaltyLevelOffer(Callback<value> onReply, Callback<> onFailure) {
    sendRequest(OFFER_TYPE_LOYALTY_LEVEL);
    onSuccess = std::move(onReply);
    onFail = std::move(onFailure);
}

void OfferManager::sendRequest(const std::string& type) {
    abandonRequest();
    offerType = type;
    if (type == OFFER_TYPE_INIT)
        service->callInitializePEP();
    else if (type == OFFER_TYPE_BUY_CHIPS_LOGIN)
        service->checkForPendingOffers();
    else
        service->checkForOffer(type);
}

/// Abandons the current request. If it belongs to the requests after login, starts the notifications, which come last.
void OfferManager::abandonRequest() {
    // If the player opens the chip store while "init" is running, `left` is "init", and the
    // notifications start here instead of in `onReply`.
    const std::string left = std::exchange(offerType, "");
    if (left == OFFER_TYPE_INIT || left == OFFER_TYPE_LOGIN)
        NotificationManagerVozudi::getInstance().checkOldNotifications();
    onSuccess = {};
    std::exchange(onFail, {})();
}

void OfferManager::killOfferRequest(const std::string& type) {
    // With another type, the service keeps running. Its reply then finds an empty `offerType` and
    // empty callbacks, and so has no effect.
    if (type.empty() || type == offerType) service->stopRequest();
    abandonRequest();
}

void OfferManager::stop() {
    // `abandonRequest` isn't used here, because it would call `onFail` and could start the
    // notifications for a player who is leaving.
    service->stopRequest();
    offerType.clear();
    onSuccess = {};
    onFail = {};
}

// ---------------------------------------------------------------- replies

void OfferManager::onReply(const value& reply) {
    // Cleared before the reply is handled. Otherwise `checkForLoginOffer` below would find "init"
    // still running, and `abandonRequest` would start the notifications before the login offers.
    const std::string type = std::exchange(offerType, "");
    if (type == OFFER_TYPE_INIT) {
        if (checkLoginOfferAfter && !reply.is_null()) return checkForLoginOffer();
        return NotificationManagerVozudi::getInstance().checkOldNotifications();
    }
    if (type == OFFER_TYPE_LOGIN) return onLoginOffers(reply);
    if (type == OFFER_TYPE_BUY_CHIPS_LOGIN)
        return dispatchSaleOffers(SHOW_OFFER_BUTTON, offersIn(reply, at(reply, "payload")));
    if (type == OFFER_TYPE_BUY_CHIPS_CLOSE)
        return dispatchSaleOffers(SHOW_OFFER_DIALOG, offersIn(reply, at(reply, "payload", "offers")));
    // Both are taken out before either is called, so that a callback can send a new request and
    // set its own.
    const auto succeeded = std::exchange(onSuccess, {});
    const auto failed = std::exchange(onFail, {});
    reply.is_null() ? failed() : succeeded(reply);
}

void OfferManager::onLoginOffers(const value& reply) {
    auto& notifications = NotificationManagerVozudi::getInstance();
    // The offers enter the queue before the server is checked, so they come ahead of the
    // notifications from that check.
    for (const auto& offer : offersIn(reply, at(reply, "payload", "offers"))) notifications.addNotification(offer);
    notifications.checkOldNotifications();
    checkForBuyChipsLoginOffer();
}

void OfferManager::dispatchSaleOffers(const EventType<object>& event, const std::vector<object>& offers) {
    // Offers with another target are dropped without an event.
    for (const object& offer : offers)
        if (textOf(at(offer, "offerDefinition", "target")) == OFFER_TYPE_BUY_CHIPS_CLOSE) dispatch(event, offer);
}

void OfferManager::killOfferButton() {
    dispatch(SHOW_OFFER_DIALOG,
             {{"offerDefinition", {{"offer_type_name", HIDE_DISCOUNT_OFFER}}}, {"showButton", false}});
}

}  // namespace managers
