#include "platform/device/InAppStore.h"

#include <boost/algorithm/string/join.hpp>

#include "platform/device/Signature.h"

namespace platform {

InAppStore::Purchase InAppStore::purchaseFrom(const boost::json::value& reply) {
    return {textAt(reply, "productId"), textAt(reply, "orderId"), textAt(reply, "receipt"), textAt(reply, "signature"),
            textAt(reply, "note")};
}

void InAppStore::start() {
    sendRequest("start", {}, [this](const boost::json::value& reply) {
        if (textAt(reply, "state") == "unavailable") dispatch(UNAVAILABLE);
    });
}

void InAppStore::loadDetails(const std::vector<std::string>& productIds) {
    sendRequest("products", {{"ids", boost::join(productIds, ",")}},
                [this](const boost::json::value& reply) { dispatch(DETAILS, serialize(reply)); });
}

void InAppStore::buy(const std::string& productId, const std::string& note) {
    sendRequest("buy", {{"product", productId}, {"note", note}},
                [this, productId, note](const boost::json::value& reply) {
                    if (const auto purchase = purchaseFrom(reply); !purchase.orderId.empty())
                        isGenuine(purchase) ? dispatch(PURCHASED, purchase)
                                            : dispatch(FAILED, {productId, note, "The store's signature is wrong"});
                    else if (textAt(reply, "state") == "deferred")
                        dispatch(DEFERRED, productId);
                    else
                        dispatch(textAt(reply, "state") == "cancelled" ? CANCELLED : FAILED,
                                 {productId, note, textAt(reply, "error")});
                });
}

void InAppStore::loadOwned() {
    sendRequest("owned", {}, [this](const boost::json::value& reply) {
        const auto* const rows = reply.if_array();
        if (!rows) return void(dispatch(OWNED_UNKNOWN));
        std::vector<Purchase> owned;
        for (const auto& row : *rows)
            if (const auto purchase = purchaseFrom(row); isGenuine(purchase)) owned.push_back(purchase);
        dispatch(OWNED, owned);
    });
}

void InAppStore::consume(const std::string& productId) {
    sendRequest("consume", {{"product", productId}}, [this, productId](const boost::json::value& reply) {
        const std::string error = reply.is_null() ? "no answer" : textAt(reply, "error");
        dispatch(CONSUMED, productId + (error.empty() ? "" : ": " + error));
    });
}

bool InAppStore::isGenuine(const Purchase& purchase) const {
    return publicKey.empty() || hasValidSignature(purchase.receipt, purchase.signature, publicKey);
}

}  // namespace platform
