#include "platform/device/InAppStore.h"

namespace platform {

namespace {

std::string textAt(const boost::json::value& object, const char* key) {
    const auto* value = object.is_object() ? object.get_object().if_contains(key) : nullptr;
    return value && value->is_string() ? std::string(value->get_string()) : "";
}

InAppStore::Purchase purchaseFrom(const boost::json::value& reply) {
    return {textAt(reply, "productId"), textAt(reply, "orderId"), textAt(reply, "receipt"), textAt(reply, "signature"),
            textAt(reply, "note")};
}

}  // namespace

void InAppStore::loadDetails(const std::vector<std::string>& productIds) {
    std::string list;
    for (const std::string& id : productIds) list += (list.empty() ? "" : ",") + id;
    ask("products", {{"ids", list}}, [this](const boost::json::value& reply) { dispatch(DETAILS, serialize(reply)); });
}

void InAppStore::buy(const std::string& productId, const std::string& note) {
    ask("buy", {{"product", productId}, {"note", note}}, [this, productId, note](const boost::json::value& reply) {
        if (const auto purchase = purchaseFrom(reply); !purchase.orderId.empty())
            dispatch(PURCHASED, purchase);
        else if (textAt(reply, "state") == "deferred")
            dispatch(DEFERRED, productId);
        else
            dispatch(FAILED, {productId, note, textAt(reply, "error")});
    });
}

void InAppStore::loadOwned() {
    ask("owned", {}, [this](const boost::json::value& reply) {
        std::vector<Purchase> owned;
        if (const auto* rows = reply.if_array())
            for (const auto& row : *rows) owned.push_back(purchaseFrom(row));
        dispatch(OWNED, owned);
    });
}

void InAppStore::consume(const Purchase& purchase) {
    ask("consume", {{"order", purchase.orderId}}, [](const boost::json::value&) {});
}

void InAppStore::ask(const std::string& path, const Fields& fields, Take take) {
    std::erase_if(running, [](const auto& request) { return !request->isRunning(); });
    const auto& request = running.emplace_back(make<HttpRequest>(address + "/" + path));
    for (const auto& [name, value] : fields) request->addField(name, value);
    request->on(HttpRequest::COMPLETE, this, [take](const HttpReply& reply) {
        boost::system::error_code error;
        take(boost::json::parse(reply.text(), error));
    });
    request->on(HttpRequest::FAILED, this, [take] { take(nullptr); });
    request->send();
}

}  // namespace platform
