#include "platform/device/InAppStore.h"

#include <openssl/evp.h>
#include <openssl/x509.h>

namespace platform {

namespace {

std::vector<uint8_t> decodeBase64(std::string_view text) {
    std::vector<uint8_t> bytes(text.size());
    const int length = EVP_DecodeBlock(bytes.data(), reinterpret_cast<const uint8_t*>(text.data()), int(text.size()));
    // What fills the last letters up counts as bytes.
    bytes.resize(size_t(std::max<long>(0, length - std::ranges::count(text, '='))));
    return bytes;
}

}  // namespace

InAppStore::Purchase InAppStore::purchaseFrom(const boost::json::value& reply) {
    return {textAt(reply, "productId"), textAt(reply, "orderId"), textAt(reply, "receipt"), textAt(reply, "signature"),
            textAt(reply, "note")};
}

void InAppStore::start() {
    ask("start", {}, [this](const boost::json::value& reply) {
        if (textAt(reply, "state") == "unavailable") dispatch(UNAVAILABLE);
    });
}

void InAppStore::loadDetails(const std::vector<std::string>& productIds) {
    std::string list;
    for (const std::string& id : productIds) list += (list.empty() ? "" : ",") + id;
    ask("products", {{"ids", list}}, [this](const boost::json::value& reply) { dispatch(DETAILS, serialize(reply)); });
}

void InAppStore::buy(const std::string& productId, const std::string& note) {
    ask("buy", {{"product", productId}, {"note", note}}, [this, productId, note](const boost::json::value& reply) {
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
    ask("owned", {}, [this](const boost::json::value& reply) {
        std::vector<Purchase> owned;
        if (const auto* rows = reply.if_array())
            for (const auto& row : *rows)
                if (const auto purchase = purchaseFrom(row); isGenuine(purchase)) owned.push_back(purchase);
        dispatch(OWNED, owned);
    });
}

void InAppStore::consume(const std::string& productId) {
    ask("consume", {{"product", productId}}, [this, productId](const boost::json::value& reply) {
        const std::string error = reply.is_null() ? "no answer" : textAt(reply, "error");
        dispatch(CONSUMED, productId + (error.empty() ? "" : ": " + error));
    });
}

bool InAppStore::isGenuine(const Purchase& purchase) const {
    if (publicKey.empty()) return true;
    const std::vector<uint8_t> keyBytes = decodeBase64(publicKey), signature = decodeBase64(purchase.signature);
    const uint8_t* start = keyBytes.data();
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(d2i_PUBKEY(nullptr, &start, long(keyBytes.size())),
                                                                  EVP_PKEY_free);
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> check(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    return key && EVP_DigestVerifyInit(check.get(), nullptr, EVP_sha256(), nullptr, key.get()) == 1 &&
           EVP_DigestVerify(check.get(), signature.data(), signature.size(),
                            reinterpret_cast<const uint8_t*>(purchase.receipt.data()), purchase.receipt.size()) == 1;
}

}  // namespace platform
