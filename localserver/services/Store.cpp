#include <boost/algorithm/string.hpp>

#include "localserver/Service.h"

namespace localserver {

namespace {

using namespace boost;

struct Pack {
    int chips;
    const char *price, *tag;
};
constexpr Pack PACKS[] = {{1'000'000, "49.99", "best_deal"}, {350'000, "19.99", nullptr}, {150'000, "9.99", nullptr},
                          {60'000, "4.99", "most_popular"},  {25'000, "1.99", nullptr},   {10'000, "0.99", nullptr}};

/// The credit card number that is always declined.
constexpr const char* EMPTY_CARD = "9999999999999999";

constexpr std::pair<const char*, Chips> COUPONS[] = {{"LUCKYOWL", 5'000'00}, {"SEEYOUSOON", 25'000'00}};

json::value packs() {
    json::array list;
    for (const auto& [chips, price, tag] : PACKS) {
        const std::string product = "chips_" + std::to_string(chips);
        json::object pack{{"num_chips", chips},
                          {"display_price", price},
                          {"product_code", product},
                          {"external_ids", json::array{{{"external_vendor", "itunes"}, {"external_id", product}},
                                                       {{"external_vendor", "googleplay"}, {"external_id", product}}}}};
        if (tag) pack["tag"] = tag;
        list.push_back(std::move(pack));
    }
    return list;
}

// ---------------------------------------------------------------- purchases

/// The number of chips is part of the product code: "chips_25000".
Chips chipsIn(const std::string& product) { return toChips(product.substr(product.find('_') + 1)); }

/// Grants the chips of a product. `occasion` is the id of the offer or campaign that led to the purchase. It isn't
/// shown again, but still counts for another purchase that the player has already started.
Chips sell(Player& player, const std::string& product, const std::string& occasion) {
    auto& offers = player.promotions.offers;
    const auto offer = offers.find(occasion);
    const Chips chips = std::llround(double(chipsIn(product)) * (offer == offers.end() ? 1 : offer->second));
    if (!occasion.empty()) player.promotions.used.insert(occasion);
    Players::grant(player, chips);
    return chips;
}

Reply bill(Chips chips) { return success(json::array{{{"chip_grant", chips / 100}}}); }

/// Each order is granted only once. If the app sends the receipt again, it gets the same reply.
Reply verify(House& house, Player& player, const Request& request) {
    std::string id = request.field("transaction_id");
    if (request.field("receipt_type") == "googleplay") {
        system::error_code error;
        const json::value receipt = json::parse(request.field("jsonData"), error);
        if (!error && receipt.is_object() && receipt.get_object().contains("orderId"))
            id = json::value_to<std::string>(receipt.at("orderId"));
    }
    const auto order = house.appStore.orders.find(id);
    const bool isSigned =
        order != house.appStore.orders.end() &&
        (request.field("receipt_type") == "itunes" || request.field("signature") == order->second.signature);
    if (!isSigned) return refusal("INVALID_RECEIPT");
    auto& granted = order->second.granted;
    if (!granted)
        granted = sell(player, order->second.product, request.field("offer_id") + request.field("campaign_id"));
    return bill(*granted);
}

Reply charge(Player& player, const Request& request) {
    if (request.field("cc_number") == EMPTY_CARD) return refusal("DENIED");
    if (chipsIn(request.field("product_code")) <= 0) return refusal("BAD_REQUEST");
    return bill(sell(player, request.field("product_code"), request.field("offer_id")));
}

/// An empty list for a country without states, such as Monaco.
Reply states(const Request& request) {
    if (request.field("country") == "US") return success({{"NV", "Nevada"}, {"CA", "California"}, {"NY", "New York"}});
    if (request.field("country") == "CA") return success({{"ON", "Ontario"}, {"BC", "British Columbia"}});
    return success(json::array());
}

/// Apps treat any reply with a `code` as an error, so a successful one has none.
Reply redeem(Player& player, const Request& request) {
    // Players may type "Lucky owl".
    const std::string code = to_upper_copy(erase_all_copy(request.field("coupon_code"), " "));
    const auto* coupon = std::ranges::find(COUPONS, code, [](const auto& row) { return std::string(row.first); });
    if (coupon == std::end(COUPONS)) return refusal("COUPON_UNKNOWN");
    if (!player.promotions.used.insert("coupon " + code).second) return refusal("CUSTOMER_COUPON_LIMIT_EXCEEDED");
    Players::grant(player, coupon->second);
    return {.body = serialize(json::value{{"result", 1}, {"payload", {{"awardAmount", coupon->second / 100}}}})};
}

}  // namespace

/// Sells chips through the phones' stores and by credit card, and redeems coupon codes.
Service store(House& house) {
    const auto buyer =
        forPlayer(house, [&house](Player& player, const Request& r) { return verify(house, player, r); });
    return {
        {"GET", "/lobby/get-chip-pricepoints", sessionAnd({}),
         forPlayer(house, [](Player&, const Request&) { return success(packs()); })},
        {"POST", "/lobby/buy-chips-with-receipt", sessionAnd({"receipt_type", "offer_id"}), buyer},
        {"POST", "/lobby/purchase-with-receipt", sessionAnd({"receipt_type", "notification_id", "campaign_id"}), buyer},
        {"POST", "/lobby/buy-chips",
         sessionAnd({"product_code", "offer_id", "name", "first_name", "last_name", "payment_type_code", "cc_number",
                     "cc_expiry_month", "cc_expiry_year", "security_code", "address1", "address2", "city", "postal",
                     "country"}),
         forPlayer(house, charge)},
        {"GET",
         "/configuration/get-all-countries",
         {"skin_code", "clientapp"},
         [](const Request&) {
             return success(json::array{{{"name", "United States"}, {"code", "US"}},
                                        {{"name", "Canada"}, {"code", "CA"}},
                                        {{"name", "Monaco"}, {"code", "MC"}}});
         }},
        {"GET", "/configuration/get-states-by-country", {"country", "skin_code", "clientapp"}, states},
        {"POST", "/lobby/redeem-coupon", sessionAnd({"coupon_code"}), forPlayer(house, redeem)},
    };
}

}  // namespace localserver
