#pragma once

#include "platform/device/InAppStore.h"
#include "services/VozudiService.h"

namespace managers {

/// Sells chips through the phone's app store. The server verifies each purchase and grants the chips. Until then, the
/// purchase stays with its buyer, and is verified again after a while or after their next login.
///
///     if (PhoneStore* store = PhoneStore::current()) {
///         store->addAllProducts({product});
///         store->invokePurchase({.id = product, .offer_id = offer});
///     }
class PhoneStore : public EventDispatcher {
public:
    /// A product, and the offer by which the player got to it.
    struct Order {
        std::string id;
        std::string offer_id, campaign_id, notification_id;
        /// The customer ID of the signed-in player. Set by the store.
        std::string buyer;
    };
    struct Outcome {
        /// Can be an earlier order, whose receipt was sent again.
        Order order;
        /// The payload of the server's reply if it granted the purchase, otherwise the complete reply. Null if there
        /// was none.
        boost::json::value reply;
        /// Whether another player on this phone has paid for the product, and must receive it first.
        bool belongsToOtherPlayer = false;
    };
    static constexpr EventType<Outcome> PURCHASE_SUCCESS{"PURCHASE_SUCCESS"};
    static constexpr EventType<Outcome> PURCHASE_FAILED{"PURCHASE_FAILED"};
    /// Not an error: the player has cancelled, or somebody else must approve the purchase.
    static constexpr EventType<Outcome> PURCHASE_NOT_COMPLETED{"PURCHASE_NOT_COMPLETED"};

    /// The store of this device, or null if it has none.
    static PhoneStore* current();
    /// Whether players can pay by card. Always false if there is a store.
    static bool acceptsCards();

    /// `publicKey` verifies the store's signatures, if it has any.
    void init(const std::string& publicKey = "");
    bool isSupported() const { return !sdk.serviceUrl.empty(); }
    /// Must be called before a product is sold.
    void addAllProducts(const std::vector<std::string>& ids);
    /// Returns false if there is no store. Otherwise, one of the events follows.
    bool invokePurchase(const Order& order);
    /// Verifies purchases that are paid for but were never verified.
    void verifyOwned();

    /// The store's name in server requests.
    const std::string vendor;

protected:
    /// `system` is the phones' operating system.
    PhoneStore(const char* system, const char* vendor, double secondsUntilReceipt);
    /// Called if the server refuses a purchase that was just made.
    virtual void onServerRefusal(const boost::json::value& /*reply*/) {}

    InAppStore sdk;

private:
    struct Sale {
        Order order;
        InAppStore::Purchase purchase;
        /// Whether this is an earlier purchase, which the store reported as owned.
        bool isLate = false;
    };

    void onOwned(const std::vector<InAppStore::Purchase>& purchases);
    void onCancelled(const InAppStore::Failure& failure);
    void onRefused(const InAppStore::Failure& failure);
    void verify(const InAppStore::Purchase& purchase, bool isLate = false);
    void verifyLater();
    void verifyNext();
    void onReply(const std::string& text);
    void endSale(const EventType<Outcome>& outcome, const boost::json::value& reply);
    void clearSales();

    const char* const system;
    const double secondsUntilReceipt;
    /// All products that screens have added.
    std::vector<std::string> products;
    /// Orders that the store refused because the device already owns the product.
    std::vector<Order> paidFor;
    /// The first one is being verified.
    std::deque<Sale> sales;
    /// IDs of the orders that the server has accepted or rejected since the start of the app.
    std::set<std::string> decided;
    /// Created for the first sale, because testers can select another server until then.
    std::shared_ptr<VozudiService> buyChipsService;
};

/// Google Play.
class NativeAndroidIABManager : public PhoneStore {
public:
    static NativeAndroidIABManager& getInstance();

    /// Consumes an owned product, even if the server hasn't granted it.
    void consumeManagedItem(const std::string& productId);

    // For testing screens without a store. The first function simulates a failure and then a success.
    void invokePurchaseSuccessTest();
    void invokePurchaseFailedTest() { sdk.simulateCancelled(); }
    void invokePurchaseFailed() { sdk.simulateCancelled(); }

protected:
    void onServerRefusal(const boost::json::value& reply) override;

private:
    NativeAndroidIABManager() : PhoneStore("Android", "googleplay", 0) {}
};

/// The App Store. The receipt is available shortly after the purchase.
class NativeIOSIABManager : public PhoneStore {
public:
    static NativeIOSIABManager& getInstance();

private:
    NativeIOSIABManager() : PhoneStore("iOS", "itunes", 1) {}
};

}  // namespace managers
