/*
 * Takes a purchase from the phone's store to the game server and reports the result as an event. A
 * purchase passes through `verify` into the queue `sales`; `verifyNext` sends the front one to the
 * server, `onReply` consumes it in the store, and `endSale` dispatches the outcome and starts the
 * next. Purchases that were interrupted come back through `loadOwned` and `onOwned` and take the
 * same path. `decided` keeps those the server has already answered from being sent twice.
 */
#include "managers/PhoneStore.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/VersionUtil.h"
#include "managers/NativeAttrakManager.h"
#include "platform/event/Loop.h"
#include "services/StartupInfoVozudi.h"
#include "services/UserInfo.h"
#include "widgets/ShellRequests.h"

namespace managers {

using boost::json::value;

namespace {

/// The store's error text if an earlier purchase of the product wasn't consumed.
constexpr const char* ALREADY_OWNED = "Item Already Owned";
constexpr double RETRY_SECONDS = 30;

/// "1" selects Google Play, any other value payment by card. If it is missing, nothing can be sold.
std::optional<std::string> googlePlaySetting() {
    return StartupInfoVozudi::getInstance().getConfigDataByID("ENABLE_GOOGLE_PLAY_PURCHASES");
}

// The note travels with the purchase, so `orderFrom` can restore the order even if the app no
// longer has it. Both functions must use the same keys. The product's ID is missing here because
// the store reports it separately.
std::string noteFor(const PhoneStore::Order& order) {
    return boost::json::serialize(boost::json::value{{"buyer", order.buyer},
                                                     {"offer_id", order.offer_id},
                                                     {"campaign_id", order.campaign_id},
                                                     {"notification_id", order.notification_id}});
}

PhoneStore::Order orderFrom(const std::string& productId, const std::string& note) {
    const value written = parsed(note);
    const auto read = [&](const char* key) { return textOf(at(written, key)); };
    // The values are assigned by position, so they must follow the order of the fields in `Order`.
    return {productId, read("offer_id"), read("campaign_id"), read("notification_id"), read("buyer")};
}

bool isHere(const std::string& buyer) {
    const auto& user = UserInfo::getInstance();
    // A purchase without a buyer in its note counts for whoever is logged in. With buyer "17" and
    // customer "42", the result is false, and the purchase has to wait.
    return user.isLoggedIn() && (buyer.empty() || buyer == user.customerID);
}

}  // namespace

NativeAndroidIABManager& NativeAndroidIABManager::getInstance() {
    static auto* manager = new NativeAndroidIABManager;
    return *manager;
}

NativeIOSIABManager& NativeIOSIABManager::getInstance() {
    static auto* manager = new NativeIOSIABManager;
    return *manager;
}

PhoneStore* PhoneStore::current() {
    if (auto& store = NativeIOSIABManager::getInstance(); store.isSupported()) return &store;
    auto& store = NativeAndroidIABManager::getInstance();
    return store.isSupported() && googlePlaySetting() == "1" ? &store : nullptr;
}

bool PhoneStore::acceptsCards() {
    const auto googlePlay = googlePlaySetting();
    // Where the phone's store isn't the obstacle, the setting decides: "1" gives Google Play, "0"
    // gives cards, and a missing setting gives neither, because `current` returns null and
    // `googlePlay` is empty.
    return !current() && googlePlay && *googlePlay != "1";
}

PhoneStore::PhoneStore(const char* system, const char* vendor, double secondsUntilReceipt)
    : vendor(vendor), system(system), secondsUntilReceipt(secondsUntilReceipt) {
    sdk.on(InAppStore::UNAVAILABLE, this, [this] { sdk.serviceUrl.clear(); });
    sdk.on(InAppStore::PURCHASED, this, [this](const InAppStore::Purchase& purchase) {
        // `purchase` is captured by value because the call runs after the event is over. `this->`
        // is needed because the constructor's parameter hides the field of the same name.
        delayedCall(this->secondsUntilReceipt, this, [this, purchase] { verify(purchase); });
    });
    sdk.on(InAppStore::FAILED, this, &PhoneStore::onRefused);
    sdk.on(InAppStore::DETAILS, this, [](const std::string& details) { Logger::log("Products: " + details); });
    sdk.on(InAppStore::CANCELLED, this, &PhoneStore::onCancelled);
    sdk.on(InAppStore::DEFERRED, this, [this](const std::string& product) {
        Logger::log("Purchase deferred: " + product);
        dispatch(PURCHASE_NOT_COMPLETED, {.order = {.id = product}});
    });
    sdk.on(InAppStore::OWNED, this, &PhoneStore::onOwned);
    // The store couldn't say what is owned, so ask again later. The empty list still lets
    // `onOwned` settle the orders in `paidFor`, so that no screen waits for the retry.
    sdk.on(InAppStore::OWNED_UNKNOWN, this, [this] {
        verifyLater();
        onOwned({});
    });
    sdk.on(InAppStore::CONSUMED, this, [](const std::string& result) { Logger::log("Consumed: " + result); });
    UserInfo::getInstance().on(UserInfo::PURGED, this, &PhoneStore::clearSales);
}

void PhoneStore::init(const std::string& publicKey) {
    const bool isHere = VersionUtil::getMobilePlatformString() == system;
    sdk.serviceUrl = isHere ? ApplicationConfig::instance().value("phoneStoreURL") : "";
    sdk.publicKey = publicKey;
    Logger::log("PhoneStore " + vendor + (isSupported() ? " is supported" : " is not supported"));
    if (isSupported()) sdk.start();
}

void PhoneStore::addAllProducts(const std::vector<std::string>& ids) {
    if (!isSupported()) return;
    for (const std::string& id : ids)
        if (std::ranges::find(products, id) == products.end()) products.push_back(id);
    sdk.loadDetails(products);
}

bool PhoneStore::invokePurchase(const Order& order) {
    if (!isSupported()) return false;
    Order signedOrder = order;
    // Replaces whatever buyer the caller has set. `isHere` later compares this ID with the player
    // who is logged in.
    signedOrder.buyer = UserInfo::getInstance().customerID;
    sdk.buy(order.id, noteFor(signedOrder));
    // Only means that the store was asked. The result arrives as an event.
    return true;
}

void PhoneStore::verifyOwned() {
    if (isSupported()) sdk.loadOwned();
}

/// Called if a purchase couldn't be verified. The player may have paid, so keep trying.
void PhoneStore::verifyLater() {
    // Several failures in a row leave one pending retry, 30 seconds after the last of them.
    cancelCall(this, &PhoneStore::verifyOwned);
    delayedCall(RETRY_SECONDS, this, &PhoneStore::verifyOwned);
}

/// For Google Play, a cancelled purchase counts as failed.
void PhoneStore::onCancelled(const InAppStore::Failure& failure) {
    if (vendor != "itunes") return onRefused(failure);
    Logger::log("Purchase cancelled: " + failure.productId);
    dispatch(PURCHASE_NOT_COMPLETED, {.order = orderFrom(failure.productId, failure.note)});
}

// A product that is already owned causes no event here. Its order waits in `paidFor` until the
// answer to `loadOwned` reaches `onOwned`, which finds a sale for it or reports the failure.
void PhoneStore::onRefused(const InAppStore::Failure& failure) {
    Logger::log("Purchase of " + failure.productId + " failed: " + failure.text);
    const Order order = orderFrom(failure.productId, failure.note);
    // The product is already paid for. The player gets it when the purchase is verified.
    if (failure.text.find(ALREADY_OWNED) != std::string::npos)
        paidFor.push_back(order);
    else
        dispatch(PURCHASE_FAILED, {.order = order});
    // The purchase may have succeeded, and only the store's reply was lost.
    sdk.loadOwned();
    // The store refuses products whose details it hasn't loaded. Load them again, for the player's next attempt.
    sdk.loadDetails(products);
}

void PhoneStore::onOwned(const std::vector<InAppStore::Purchase>& purchases) {
    // Must come before the loop, which looks in `sales` to see which orders the server will
    // decide. Those get their event from `endSale`, the others get `PURCHASE_FAILED` now.
    for (const auto& purchase : purchases) verify(purchase, true);
    for (const Order& order : std::exchange(paidFor, {})) {
        const auto isIt = [&](const Sale& sale) { return sale.order.id == order.id; };
        // True if the store lists the product, the server hasn't decided on it, and yet `verify`
        // made no sale of it. Example: the note names buyer "17" while "42" is logged in. If the
        // purchase is in `decided`, only consuming it is outstanding, and the result is false.
        const bool belongsToOtherPlayer = std::ranges::any_of(purchases, [&](const auto& purchase) {
            return purchase.productId == order.id && !decided.contains(purchase.orderId);
        });
        if (std::ranges::none_of(sales, isIt)) dispatch(PURCHASE_FAILED, {order, nullptr, belongsToOtherPlayer});
    }
}

// ---------------------------------------------------------------- verification by the server

/// If the buyer isn't signed in, the purchase is verified after their next login.
void PhoneStore::verify(const InAppStore::Purchase& purchase, bool isLate) {
    // The server has already decided, but the purchase couldn't be consumed. Don't verify it again, because the server
    // would repeat its reply as if this were a new purchase.
    if (decided.contains(purchase.orderId)) return sdk.consume(purchase.productId);
    const Order order = orderFrom(purchase.productId, purchase.note);
    const auto isSame = [&](const Sale& sale) { return sale.purchase.orderId == purchase.orderId; };
    // The same purchase can arrive as a new one and again from `loadOwned`, so it is queued once
    // per `orderId`.
    if (!isHere(order.buyer) || std::ranges::any_of(sales, isSame)) return;
    sales.push_back({order, purchase, isLate});
    // Only the first sale starts a request. If others are waiting, `endSale` gets to this one in
    // turn.
    if (sales.size() == 1) verifyNext();
}

void PhoneStore::verifyNext() {
    if (sales.empty()) return;
    if (!buyChipsService) {
        buyChipsService = make<VozudiService>();
        buyChipsService->on(VozudiService::SUCCESSFUL, this, &PhoneStore::onReply);
        buyChipsService->on(VozudiService::FAILED, this, [this] {
            verifyLater();
            endSale(PURCHASE_FAILED, nullptr);
        });
    }
    // The sale stays at the front while its request runs, because `onReply` and `endSale` read it
    // from there.
    const Order& sold = sales.front().order;
    const InAppStore::Purchase& purchase = sales.front().purchase;
    const PurchaseRecord record{.platform = vendor == "itunes" ? "itunes" : "android",
                                .signature = purchase.signature,
                                .jsonData = purchase.receipt,
                                .productId = purchase.productId,
                                .transactionId = purchase.orderId,
                                .receipt = purchase.receipt,
                                .offer_id = sold.offer_id,
                                .notification_id = sold.notification_id,
                                .campaign_id = sold.campaign_id};
    // The campaign comes from the note, so a purchase that is verified late still uses the right
    // call.
    record.campaign_id.empty() ? buyChipsService->callBuyChipsWithReceipt(record)
                               : buyChipsService->callPurchaseWithReceipt(record);
}

/// A purchase is only consumed after the server has accepted or rejected it.
void PhoneStore::onReply(const std::string& text) {
    const value reply = parsed(text);
    // No `result` means that the server hasn't decided, which differs from a `result` that is
    // false. The purchase stays unconsumed and is tried again, so `PURCHASE_SUCCESS` may follow
    // later for an order that was reported as failed.
    if (at(reply, "result").is_null()) {
        verifyLater();
        return endSale(PURCHASE_FAILED, reply);
    }
    // Recorded before `consume`. If consuming fails, the store lists the purchase again, and
    // `verify` then only repeats that step. `clearSales` keeps this set, so it also holds for the
    // next login.
    decided.insert(sales.front().purchase.orderId);
    sdk.consume(sales.front().purchase.productId);
    if (!isFlagSet(at(reply, "result"))) {
        // Has to come before `endSale`, whose event lets a screen replace this message with its
        // own. Late sales come from `onOwned`, not from a purchase just made, so they show no
        // message here.
        if (!sales.front().isLate) onServerRefusal(reply);
        return endSale(PURCHASE_FAILED, reply);
    }
    NativeAttrakManager::getInstance().trackPurchaseEvent();
    endSale(PURCHASE_SUCCESS, at(reply, "payload"));
}

void PhoneStore::endSale(const EventType<Outcome>& outcome, const value& reply) {
    // A copy, because `pop_front` destroys the sale. The event comes last, so that a listener who
    // buys again or logs out finds the queue already moved on.
    const Order sold = sales.front().order;
    sales.pop_front();
    verifyNext();
    dispatch(outcome, {sold, reply});
}

void PhoneStore::clearSales() {
    cancelCall(this, &PhoneStore::verifyOwned);
    // The request has to stop together with clearing the queue, because `onReply` reads
    // `sales.front()` without a check. Undecided purchases stay unconsumed in the store, where a
    // later `verifyOwned` can find them.
    if (buyChipsService) buyChipsService->stopRequest();
    sales.clear();
    paidFor.clear();
}

// ---------------------------------------------------------------- Google Play

void NativeAndroidIABManager::consumeManagedItem(const std::string& productId) {
    if (isSupported()) sdk.consume(productId);
}

void NativeAndroidIABManager::invokePurchaseSuccessTest() {
    sdk.simulateCancelled();
    // The outcome has an empty order, and neither the server nor `consume` is involved.
    dispatch(PURCHASE_SUCCESS, {});
}

/// Screens that sell something show their own message, which replaces this one.
void NativeAndroidIABManager::onServerRefusal(const value& reply) {
    ShellRequests::instance().dispatch(ShellRequests::SHOW_MESSAGE_DIALOG, {.text = textOf(at(reply, "result"))});
}

}  // namespace managers
