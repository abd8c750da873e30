#pragma once

#include "platform/device/RemoteSdk.h"

namespace platform {

/// The SDK of the phone's app store. A purchase belongs to the device until it is consumed. Until then, the product
/// can't be bought again.
class InAppStore : public RemoteSdk {
public:
    struct Purchase {
        std::string productId, orderId;
        /// Let a server verify the purchase.
        std::string receipt, signature;
        /// The text that the app passed to `buy`.
        std::string note;
    };
    struct Failure {
        std::string productId, note, text;
    };
    static constexpr EventType<Purchase> PURCHASED{"PURCHASED"};
    static constexpr EventType<Failure> FAILED{"PURCHASE_REFUSED"};
    /// The player cancelled the purchase.
    static constexpr EventType<Failure> CANCELLED{"CANCELLED"};
    /// The purchase needs the approval of another person. It may complete later, even after a restart.
    static constexpr EventType<std::string> DEFERRED{"DEFERRED"};
    static constexpr EventType<std::vector<Purchase>> OWNED{"OWNED"};
    /// The store didn't answer `loadOwned`.
    static constexpr EventType<> OWNED_UNKNOWN{"OWNED_UNKNOWN"};
    /// Purchases are not possible on this device, for example because they are disabled in its settings.
    static constexpr EventType<> UNAVAILABLE{"UNAVAILABLE"};
    /// The product id and any error, for the log.
    static constexpr EventType<std::string> CONSUMED{"CONSUMED"};

    /// The base64 public key for the signatures of purchases. A purchase with an invalid signature is rejected. Without
    /// a key, only the server can verify purchases.
    std::string publicKey;

    void start();
    /// Call `loadDetails` before `buy`: the store sells only requested products. The reply is for the log.
    static constexpr EventType<std::string> DETAILS{"DETAILS"};
    void loadDetails(const std::vector<std::string>& productIds);
    /// The store keeps the note with the purchase, also across restarts.
    void buy(const std::string& productId, const std::string& note = "");
    /// Loads the purchases that haven't been consumed.
    void loadOwned();
    void consume(const std::string& productId);

    /// For tests.
    void simulateCancelled() { dispatch(CANCELLED, {.text = "cancelled"}); }

private:
    static Purchase purchaseFrom(const boost::json::value& reply);
    bool isGenuine(const Purchase& purchase) const;
};

}  // namespace platform
