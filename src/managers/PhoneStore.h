#pragma once

#include <deque>
#include <set>

#include "platform/device/InAppStore.h"
#include "services/VozudiService.h"

namespace managers {

/// Sells chips through the store of the phone's maker. The house verifies each purchase and grants the chips; until it
/// has, the purchase stays its buyer's, and is sent again after their next login.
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
        /// The store fills it in: who has signed in.
        std::string buyer;
    };
    struct Outcome {
        /// It can be an earlier one, whose receipt was sent again.
        Order order;
        /// What the server granted, or its whole refusal. Null when nobody got as far as the server.
        boost::json::value reply;
        /// Another player of this phone has paid for the product, and must get it first.
        bool isSomebodyElses = false;
    };
    static constexpr EventType<Outcome> PURCHASE_SUCCESS{"PURCHASE_SUCCESS"};
    static constexpr EventType<Outcome> PURCHASE_FAILED{"PURCHASE_FAILED"};
    /// Nothing went wrong: the player has changed their mind, or somebody must allow it first.
    static constexpr EventType<Outcome> PURCHASE_PUT_OFF{"PURCHASE_PUT_OFF"};

    /// The one that this phone has, or null.
    static PhoneStore* current();
    /// Whether players without one can pay by card.
    static bool takesCards();

    /// With the key by which purchases are checked, where the store has one.
    void init(const std::string& publicKey = "");
    bool isSupported() const { return !kit.address.empty(); }
    /// What a screen is about to sell.
    void addAllProducts(const std::vector<std::string>& ids);
    /// False where there is no store; else one of the events follows.
    bool invokePurchase(const Order& order);
    /// What was paid for and never verified.
    void verifyOwned();

    /// How the servers call it.
    const std::string vendor;

protected:
    /// The system of the phones that have it.
    PhoneStore(const char* system, const char* vendor, double secondsUntilReceipt);
    /// The house doesn't grant what was just bought.
    virtual void onServerRefusal(const boost::json::value& /*reply*/) {}

    InAppStore kit;

private:
    struct Sale {
        Order order;
        InAppStore::Purchase purchase;
        /// Its receipt was sent before.
        bool isLate = false;
    };

    void onOwned(const std::vector<InAppStore::Purchase>& purchases);
    void onCancelled(const InAppStore::Failure& failure);
    void onRefused(const InAppStore::Failure& failure);
    void verify(const InAppStore::Purchase& purchase, bool isLate = false);
    void verifyNext();
    void onReply(const std::string& text);
    void endSale(const EventType<Outcome>& outcome, const boost::json::value& reply);
    void forgetPlayer();

    const char* const system;
    const double secondsUntilReceipt;
    /// All that screens have told of.
    std::vector<std::string> products;
    /// For what belongs to the device already, as the store said when it was ordered again.
    std::vector<Order> paidFor;
    /// The first is with the server.
    std::deque<Sale> sales;
    /// The orders that the server has answered in this run.
    std::set<std::string> decided;
    /// Made for the first sale: until then testers may choose another deployment.
    std::shared_ptr<services::VozudiService> buyChipsService;
};

/// Google Play.
class NativeAndroidIABManager : public PhoneStore {
public:
    static NativeAndroidIABManager& getInstance();

    /// Gives up what the device owns, whether or not the house has granted it.
    void consumeManagedItem(const std::string& productId);

    // Trials without a store: what screens do when a purchase fails, and when the next one succeeds.
    void invokePurchaseSuccessTest();
    void invokePurchaseFailedTest() { kit.simulateCancelled(); }
    void invokePurchaseFailed() { kit.simulateCancelled(); }

protected:
    void onServerRefusal(const boost::json::value& reply) override;

private:
    NativeAndroidIABManager() : PhoneStore("Android", "googleplay", 0) {}
};

/// The App Store. Its receipt is there a moment after the purchase.
class NativeIOSIABManager : public PhoneStore {
public:
    static NativeIOSIABManager& getInstance();

private:
    NativeIOSIABManager() : PhoneStore("iOS", "itunes", 1) {}
};

}  // namespace managers
