#pragma once

#include <boost/json.hpp>
#include <string>
#include <vector>

#include "platform/net/HttpRequest.h"

namespace platform {

/// The store of the phone's maker. A phone has a kit of the store's own; this one asks an address that plays the store.
/// Whatever was bought belongs to the device until it is consumed, and can't be bought again before.
class InAppStore : public EventDispatcher {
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
    /// Somebody else must allow it first. It may be bought later, in another run even.
    static constexpr EventType<std::string> DEFERRED{"DEFERRED"};
    static constexpr EventType<std::vector<Purchase>> OWNED{"OWNED"};

    /// Without one there is no store here.
    std::string address;

    /// The store sells only what it was asked about; the answer is for the log.
    static constexpr EventType<std::string> DETAILS{"DETAILS"};
    void loadDetails(const std::vector<std::string>& productIds);
    /// The note stays with the purchase as long as the store keeps it, in later runs, too.
    void buy(const std::string& productId, const std::string& note = "");
    /// Asks for what belongs to the device.
    void loadOwned();
    void consume(const Purchase& purchase);

private:
    using Take = std::function<void(const boost::json::value& reply)>;
    using Fields = std::vector<std::pair<std::string, std::string>>;
    void ask(const std::string& path, const Fields& fields, Take take);

    std::vector<std::shared_ptr<HttpRequest>> running;
};

}  // namespace platform
