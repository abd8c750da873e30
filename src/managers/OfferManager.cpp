#include "managers/OfferManager.h"

#include "core/Readers.h"
#include "managers/NotificationManagerVozudi.h"

namespace managers {

using boost::json::value;
using core::at;

namespace {

constexpr const char* LOGIN_EVENT = "/:login";
constexpr const char* STORE_OPENS_EVENT = "/buy_chips:open";
constexpr const char* SALE_BUTTON_TARGET = "/buy_chips:close";

bool isSuccess(const value& reply) { return core::isOne(at(reply, "result")); }

}  // namespace

OfferManager& OfferManager::getInstance() {
    static auto* manager = new OfferManager;
    return *manager;
}

OfferManager::OfferManager() {
    service->on(VozudiService::SUCCESSFUL, this, [this](const std::string& text) { end(core::parsed(text)); });
    service->on(VozudiService::FAILED, this, [this] { end(nullptr); });
}

void OfferManager::initializeOffers(bool withLoginOffers) {
    checkLoginOfferAfter = withLoginOffers;
    begin(Step::INIT);
    service->callInitializePEP();
}

void OfferManager::checkForBuyChipsOpenOffer(Callback<value> onReply) {
    begin(Step::OPENING);
    onOpening = std::move(onReply);
    service->checkForOffer(STORE_OPENS_EVENT);
}

void OfferManager::killOfferRequest() {
    begin(Step::NONE);
    service->stopRequest();
}

void OfferManager::stop() {
    step = Step::NONE;
    onOpening = {};
    service->stopRequest();
}

/// Whoever takes the place of a chain that isn't through leaves the player's notifications going.
void OfferManager::begin(Step next) {
    const Step before = std::exchange(step, next);
    if (before == Step::INIT || before == Step::LOGIN) NotificationManagerVozudi::getInstance().checkOldNotifications();
    std::exchange(onOpening, {})(nullptr);
}

void OfferManager::end(const value& reply) {
    switch (std::exchange(step, Step::NONE)) {
        case Step::INIT:
            if (!checkLoginOfferAfter || reply.is_null())
                return NotificationManagerVozudi::getInstance().checkOldNotifications();
            step = Step::LOGIN;
            return service->checkForOffer(LOGIN_EVENT);
        case Step::LOGIN:
            return onLoginOffers(reply);
        case Step::PENDING:
            return onPendingOffers(reply);
        case Step::OPENING:
            return std::exchange(onOpening, {})(reply);
        case Step::NONE:
            return;
    }
}

void OfferManager::onLoginOffers(const value& reply) {
    auto& notifications = NotificationManagerVozudi::getInstance();
    if (const auto* offers = at(reply, "payload", "offers").if_array(); offers && isSuccess(reply))
        for (const value& offer : *offers)
            if (offer.is_object()) notifications.addNotification(offer.get_object());
    notifications.checkOldNotifications();
    step = Step::PENDING;
    service->checkForPendingOffers();
}

void OfferManager::onPendingOffers(const value& reply) {
    const auto* offers = at(reply, "payload").if_array();
    if (!offers || !isSuccess(reply)) return;
    for (const value& offer : *offers)
        if (core::textOf(at(offer, "offerDefinition", "target")) == SALE_BUTTON_TARGET)
            dispatch(SHOW_OFFER_BUTTON, offer.get_object());
}

void OfferManager::killOfferButton() {
    dispatch(SHOW_OFFER_DIALOG,
             {{"offerDefinition", {{"offer_type_name", HIDE_DISCOUNT_OFFER}}}, {"showButton", false}});
}

}  // namespace managers
