/*
 * Plays the part of a phone's in-app store and attribution service. A purchase takes several
 * requests that share the house's AppStore: asking for product details sets which products can be
 * bought, buying adds a signed order, and consuming marks the order as used. Consumed orders stay
 * in the map but are no longer listed as owned. The attribution endpoints return fixed data and
 * keep nothing.
 */
#include "localserver/Service.h"
#include "localserver/StoreKey.h"

namespace localserver {

namespace {

using namespace boost;

// ---------------------------------------------------------------- the store

std::string receiptOf(const std::string& id, const std::string& product) {
    // The signature covers exactly this text. Buying signs it and the description sends it, so
    // both must build it here: another order of keys or other spacing would no longer match the
    // signature.
    return serialize(json::value{{"orderId", id}, {"productId", product}});
}

json::value describe(const std::string& id, const AppStore::Order& order) {
    return {{"productId", order.product},
            {"orderId", id},
            {"receipt", receiptOf(id, order.product)},
            {"signature", order.signature},
            {"note", order.note}};
}

Reply details(AppStore& appStore, const Request& request) {
    // Each request replaces the previous list, so only products from the latest request can be
    // bought.
    appStore.products = request.field("ids");
    return json({{"ids", appStore.products}});
}

Reply buy(AppStore& appStore, const Request& request) {
    // The added commas make sure that whole names are compared. Without them, "chips1" would be
    // found inside "chips10".
    if (("," + appStore.products + ",").find("," + request.field("product") + ",") == std::string::npos)
        return json({{"error", "Nobody has asked about this product"}});
    // A configured failure stops the purchase before an order exists, so nothing has to be undone.
    if (!appStore.failure.empty()) return json({{"state", appStore.failure}, {"error", appStore.failure}});
    const std::string product = request.field("product");
    // A product can be bought again only after its last order was consumed, so each product has at
    // most one open order.
    for (const auto& [id, order] : appStore.orders)
        if (order.product == product && !order.isConsumed) return json({{"error", "Item Already Owned"}});
    // Counting works as an ID because orders are never removed here: after two orders, the next is
    // order-3. If consuming erased them, a number could be used twice and overwrite an order.
    const std::string id = "order-" + std::to_string(appStore.orders.size() + 1);
    appStore.orders[id] = {
        .product = product, .signature = signedByStore(receiptOf(id, product)), .note = request.field("note")};
    return json(describe(id, appStore.orders[id]));
}

Reply owned(const AppStore& appStore) {
    json::array all;
    for (const auto& [id, order] : appStore.orders)
        if (!order.isConsumed) all.push_back(describe(id, order));
    return json(all);
}

Reply consume(AppStore& appStore, const Request& request) {
    // The exchange marks the order and tells whether it was open, so older consumed orders are
    // passed over and the search goes on. The product must be compared first, or orders for other
    // products would be marked too.
    for (auto& [id, order] : appStore.orders)
        if (order.product == request.field("product") && !std::exchange(order.isConsumed, true))
            return json(json::object());
    return json({{"error", "Item Not Owned"}});
}

}  // namespace

/// Simulates the SDKs of a phone: the in-app store and the attribution service.
Service phoneKits(House& house) {
    return {
        {"GET",
         "/store/start",
         {},
         [&house](const Request&) {
             return json({{"state", house.appStore.failure}});
         }},
        {"GET",
         "/store/products",
         {"ids"},
         [&house](const Request& request) { return details(house.appStore, request); }},
        {"GET",
         "/store/buy",
         {"product", "note"},
         [&house](const Request& request) { return buy(house.appStore, request); }},
        {"GET", "/store/owned", {}, [&house](const Request&) { return owned(house.appStore); }},
        {"GET",
         "/store/consume",
         {"product"},
         [&house](const Request& request) { return consume(house.appStore, request); }},
        {"GET",
         "/attribution/data",
         {"app_key"},
         [](const Request&) {
             return json({{"campaign", "Grand opening"}, {"campaign_id", "7"}, {"extAffiliateId", "local"}});
         }},
        {"GET",
         "/attribution/identity",
         {"app_key", "linkIdentity"},
         [](const Request&) { return json(json::object()); }},
        {"GET", "/attribution/event", {"app_key", "name"}, [](const Request&) { return json(json::object()); }},
        {"POST",
         "/authentication/update-account",
         {"session_token", "customer_id"},
         forPlayer(house, [](Player&, const Request&) { return success(nullptr); })},
    };
}

}  // namespace localserver
