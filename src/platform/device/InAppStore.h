#pragma once

#include "platform/device/RemoteKit.h"

namespace platform {

/// The kit of the store that the phone's maker has. Whatever was bought belongs to the device until it is consumed, and
/// can't be bought again before.
class InAppStore : public RemoteKit {
public:
    struct Purchase {
        std::string productId, orderId;
        /// Proves the purchase to others.
        std::string receipt, signature;
        /// What the app has written on its order.
        std::string note;
    };
    struct Failure {
        std::string productId, note, text;
    };
    static constexpr EventType<Purchase> PURCHASED{"PURCHASED"};
    static constexpr EventType<Failure> FAILED{"PURCHASE_REFUSED"};
    /// The player has changed their mind.
    static constexpr EventType<Failure> CANCELLED{"CANCELLED"};
    /// Somebody else must allow it first. It may be bought later, in another run even.
    static constexpr EventType<std::string> DEFERRED{"DEFERRED"};
    static constexpr EventType<std::vector<Purchase>> OWNED{"OWNED"};
    /// Nothing is sold on this device: its owner forbids it, say.
    static constexpr EventType<> UNAVAILABLE{"UNAVAILABLE"};
    /// A word for the log.
    static constexpr EventType<std::string> CONSUMED{"CONSUMED"};

    /// By this, a base64 text, the store's signature under each purchase is checked: a wrong one is no purchase.
    /// Without a key only the servers can tell.
    std::string publicKey;

    void start();
    /// The store sells only what it was asked about; the answer is for the log.
    static constexpr EventType<std::string> DETAILS{"DETAILS"};
    void loadDetails(const std::vector<std::string>& productIds);
    /// The note stays with the purchase as long as the store keeps it, in later runs, too.
    void buy(const std::string& productId, const std::string& note = "");
    /// Asks for what belongs to the device.
    void loadOwned();
    void consume(const std::string& productId);

    /// For trials.
    void simulateCancelled() { dispatch(CANCELLED, {.text = "cancelled"}); }

private:
    static Purchase purchaseFrom(const boost::json::value& reply);
    bool isGenuine(const Purchase& purchase) const;
};

}  // namespace platform
