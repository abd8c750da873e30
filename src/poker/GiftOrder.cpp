/*
 * Sends the purchase of one gift to the web service and turns the reply into an event. `open` sets
 * the people involved, the dialog fills in `item`, and `send` stores a copy of the purchase that
 * stays until `end` takes it back. Both reply handlers call `end` before they dispatch a result.
 */
#include "poker/GiftOrder.h"

#include "core/Logger.h"
#include "core/Readers.h"

namespace poker {

void GiftOrder::open(const std::string& buyerName, const std::string& receiverName,
                     const std::vector<std::string>& names, int seatID) {
    buyer = buyerName;
    receiver = receiverName;
    players = names;
    buyerSeatID = seatID;
    item.clear();
    isOpen = true;
}

std::string GiftOrder::question() const {
    return receiver == buyer ? "BUY FOR YOURSELF?" : "BUY FOR " + receiver + "?";
}

void GiftOrder::send(bool isForOne) {
    if (!isOpen || purchase || item.empty()) return;
    // The service is created once and kept, so `baseURL` has to be set before the first order.
    if (!service) {
        service = make<VozudiService>(baseURL);
        service->on(VozudiService::SUCCESSFUL, this, &GiftOrder::onBuyVirtualItemsSuccess);
        service->on(VozudiService::FAILED, this, &GiftOrder::onBuyVirtualItemsFail);
    }
    // A gift to the whole table has the method "friends", even if the buyer is among the players.
    const std::string method = isForOne && receiver == buyer ? "self" : "friends";
    const std::vector<std::string> users = isForOne ? std::vector{receiver} : players;
    const boost::json::object record{{"purchase", true}, {"buyer", buyer},   {"id", buyerSeatID},
                                     {"item", item},     {"method", method}, {"users", boost::json::value_from(users)}};
    Logger::log("GiftShopDialog.onBuyGift purchaseObj = " + boost::json::serialize(record));
    // Stored before the call, so that a reply finds it.
    purchase = VirtualGoodEvent{.virtualGoodID = item, .buyToPlayers = users, .buyer = buyer};
    dispatch(PENDING_CHANGED, true);
    service->callBuyVirtualItems(item, method, users, customer);
}

// Resets the purchase before the event, so that a listener can already send the next order.
VirtualGoodEvent GiftOrder::end() {
    const VirtualGoodEvent done = purchase.value_or(VirtualGoodEvent());
    purchase.reset();
    dispatch(PENDING_CHANGED, false);
    return done;
}

void GiftOrder::onBuyVirtualItemsSuccess(const std::string& text) {
    Logger::log("GiftShop.onBuyVirtualItemsSuccess");
    const boost::json::value reply = parsed(text);
    const std::string message = core::textOf(at(reply, "payload", "message"));
    // Comes before the checks, so that an unusable reply also ends the pending state.
    const VirtualGoodEvent done = end();
    if (at(reply, "result").is_null()) return;
    // Only a set result without a message is a success. A set result with a message fails with
    // that message, an unset one without a message fails with `errorText`, and an unset one with a
    // message is refused.
    if (isFlagSet(at(reply, "result")) && message.empty())
        dispatchBubbling(VirtualGoodEvent::PURCHASE_SUCCESS, done);
    else if (isFlagSet(at(reply, "result")) || message.empty())
        dispatchBubbling(VirtualGoodEvent::PURCHASE_FAIL, {.error = message.empty() ? errorText : message});
    else
        dispatch(REFUSED, message);
}

void GiftOrder::onBuyVirtualItemsFail(const std::string& data) {
    Logger::log("GiftShop.onBuyVirtualItemsFail " + data);
    end();
    dispatchBubbling(VirtualGoodEvent::PURCHASE_FAIL, {.error = errorText});
}

}  // namespace poker
