#pragma once

#include <deque>
#include <map>

#include "platform/device/InAppStore.h"
#include "services/VozudiService.h"

namespace managers {

/// Sells chips through the store of the phone's maker. The house verifies each purchase and grants the chips; until it
/// has, the purchase stays the player's, and is sent again after the next login.
///
///     if (PhoneStore* store = PhoneStore::current()) {
///         store->addAllProducts({product});
///         store->invokePurchase({.id = product, .offer_id = offer});
///     }
class PhoneStore : public EventDispatcher {
public:
    /// A product, and why the player was offered it.
    struct Order {
        std::string id;
        std::string offer_id, campaign_id, notification_id;
    };
    struct Outcome {
        /// It can be an earlier one, whose receipt was sent again.
        Order order;
        /// What the server granted, or its whole refusal. Null when nobody got as far as the server.
        boost::json::value reply;
    };
    static constexpr EventType<Outcome> PURCHASE_SUCCESS{"PURCHASE_SUCCESS"};
    static constexpr EventType<Outcome> PURCHASE_FAILED{"PURCHASE_FAILED"};

    /// The one that this phone has. Null where players pay by card.
    static PhoneStore* current();

    bool isSupported() const;
    /// What a screen is about to sell.
    void addAllProducts(const std::vector<std::string>& ids);
    /// False where there is no store; else one of the events follows, unless somebody must allow the purchase first.
    bool invokePurchase(const Order& order);
    /// What was paid for and never verified.
    void verifyOwned();

protected:
    /// The system of the phones that have it.
    PhoneStore(const char* system, double secondsUntilReceipt);

private:
    struct Sale {
        Order order;
        InAppStore::Purchase purchase;
    };

    void onOwned(const std::vector<InAppStore::Purchase>& purchases);
    void onRefused(const InAppStore::Failure& failure);
    void verify(const InAppStore::Purchase& purchase);
    void verifyNext();
    void onReply(const std::string& text);
    void endSale(const EventType<Outcome>& outcome, const boost::json::value& reply);
    void forgetPlayer();

    const char* const system;
    const double secondsUntilReceipt;
    InAppStore kit;
    /// The last one for each product.
    std::map<std::string, Order> orders;
    /// A product that belongs to the device, as the store said when it was ordered again.
    std::string paidFor;
    /// The first is with the server.
    std::deque<Sale> sales;
    const std::shared_ptr<services::VozudiService> buyChipsService = make<services::VozudiService>();
};

/// Google Play.
class NativeAndroidIABManager : public PhoneStore {
public:
    static NativeAndroidIABManager& getInstance();

private:
    NativeAndroidIABManager() : PhoneStore("Android", 0) {}
};

/// The App Store. Its receipt is there a moment after the purchase.
class NativeIOSIABManager : public PhoneStore {
public:
    static NativeIOSIABManager& getInstance();

private:
    NativeIOSIABManager() : PhoneStore("iOS", 1) {}
};

}  // namespace managers
