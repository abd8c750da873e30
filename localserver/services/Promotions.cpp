/*
 * Decides which offers and notifications the app gets. An event or a query reaches a handler
 * through `forPlayer`; the handler checks the house's switch for promotions or the player's
 * `promotions.used` where they apply, and builds the JSON with shared helpers. Some offers are
 * also noted in `promotions.offers` under their id. Daily offers have the number of the day in
 * their id, so they return the next day without any cleanup. Nothing here grants chips or marks an
 * offer as used.
 */
#include "localserver/Rewarding.h"
#include "localserver/Service.h"

namespace localserver {

namespace {

using namespace boost;

// The name changes at local midnight: on day 20000, "sale" becomes "sale-20000". An entry in
// `used` thus blocks the offer for that day only.
std::string nameOfToday(const House& house, const char* offer) {
    return offer + std::string("-") + std::to_string(house.localTime() / House::DAY);
}

json::array pictures(std::initializer_list<const char*> paths) {
    json::array entries;
    for (const char* path : paths) entries.push_back(json::object{{"assetPath", path}});
    return entries;
}

// Boost.JSON turns a list of pairs that start with a string into an object, so these braces build
// nested objects, not arrays. The type serves as the id too, unless the caller replaces it as
// `pendingOffers` does.
json::value offer(std::string_view type, std::initializer_list<const char*> paths) {
    return {{"id", type},
            {"offerDefinition",
             {{"id", "definition-" + std::string(type)},
              {"offer_type_name", type},
              {"offerAppearanceDefinitions", pictures(paths)}}}};
}

/// A coupon code, a request for the email address, and the rewards card: one offer per login, in turn. Offers that the
/// player has accepted are left out, so not every login brings one.
json::array loginOffers(Player& player) {
    auto& promotions = player.promotions;
    const bool isReachable = player.hasOptedIn;
    // The login counts even if it brings no offer, so the turn always moves on: logins 0, 4 and 8
    // are for the coupon, 1, 5 and 9 for the email incentive. An offer that is left out isn't
    // replaced by the next one.
    const int login = promotions.logins++;
    json::array offers;
    if (login % 4 == 0 && !promotions.used.contains("coupon LUCKYOWL"))
        offers.push_back(offer("marketingmessage", {"offers/owl_coupon.png"}));
    if (login % 4 == 1 && !isReachable) {
        // Of the four login offers, this is the only one that is also noted for the player.
        promotions.offers["emailincentive"] = 1;
        offers.push_back(offer("emailincentive", {}));
    }
    if (login % 4 == 2 && player.rewardsCard.empty())
        offers.push_back(offer("tovra_connectcard", {"offers/connect_card.png", "offers/close.png"}));
    if (login % 4 == 3 && !isReachable)
        offers.push_back(offer("emailcapture", {"offers/email_capture.png", "offers/close.png"}));
    return offers;
}

/// Once a day, a purchase in the store brings twice the chips.
json::array storeOffers(const House& house, Player& player) {
    const std::string id = nameOfToday(house, "double");
    if (player.promotions.used.contains(id)) return {};
    // The factor noted here must agree with the "2" sent to the app below. Opening the store again
    // on the same day just writes the same entry.
    player.promotions.offers[id] = 2;
    return {{{"id", id}, {"offerDefinition", {{"offerVoucherDefinition", {{"valueParam", "2"}}}}}}};
}

// Other events get an empty list, as does every event while promotions are off. Logins are not
// counted in that case either, because `loginOffers` isn't called.
Reply answerEvent(const House& house, Player& player, const Request& request) {
    const std::string event = request.field("event_uri");
    json::array offers;
    if (house.hasPromotions && event == "/:login") offers = loginOffers(player);
    if (house.hasPromotions && event == "/buy_chips:open") offers = storeOffers(house, player);
    return success({{"offers", offers}});
}

/// The sale of the day. For Google Play, its pack also has a former product id.
Reply pendingOffers(const House& house, Player& player) {
    const std::string id = nameOfToday(house, "sale");
    if (!house.hasPromotions || player.promotions.used.contains(id)) return success(json::array());
    const std::string product = "chips_200000", former = "chips_100000";
    json::value sale = offer("discountoffer", {"offers/sale.png", "offers/sale_buy.png"});
    sale.at("id") = id;
    // The next local midnight, expressed in the time of `now`; the id changes at that moment too.
    // At 18:00 local time, it is a day minus 18 hours, so 6 hours ahead.
    sale.get_object()["endTimestamp"] = house.now() + House::DAY - house.localTime() % House::DAY;
    // This reference must be taken after `endTimestamp` has been added, because a new key can move
    // the members of the object and leave earlier references dangling.
    auto& definition = sale.at("offerDefinition").get_object();
    definition["target"] = "/buy_chips:close";
    definition["offerVoucherDefinition"] = {
        {"product",
         {{"external_ids", json::array{{{"external_vendor", "googleplay"}, {"external_id", former}},
                                       {{"external_vendor", "googleplay"}, {"external_id", product}},
                                       {{"external_vendor", "itunes"}, {"external_id", product}}}},
          {"product_attributes",
           {{"product_code", product},
            {"display_name", "Sale of the Day"},
            {"num_chips", 200'000},
            {"display_price", "4.99"}}}}}};
    return success(json::array{sale});
}

/// The product that the campaign sells through the phone's store.
Reply campaign(Player& player, const Request& request) {
    // This is the only campaign that is answered, and a player who has used it is refused like one
    // who asks for an unknown campaign.
    if (request.field("campaign_id") != WELCOME_BACK || player.promotions.used.contains(WELCOME_BACK))
        return refusal("UNKNOWN");
    return success({{"priceCodeiTunes", "chips_90000"}, {"priceCodeGoogle", "chips_90000"}});
}

}  // namespace

/// Offers, campaigns and notifications.
Service promotions(House& house) {
    // Until they are due, notifications stay stored and the reply is empty. After that, the list
    // is handed over and emptied in one step, so each is sent once. Both paths below share this
    // handler, so the first request on either takes them all.
    const auto notifications = forPlayer(house, [&house](Player& player, const Request&) {
        if (house.now() < player.notificationsDue) return success(json::array());
        return success(std::exchange(player.notifications, {}));
    });
    const std::vector<std::string_view> session{"session_token", "customer_id", "skin_id", "skin_code"};
    return {
        {"POST", "/pep/check-notifications", session, notifications},
        {"POST", "/pep/check-old-notifications", session, notifications},
        {"POST",
         "/pep/initialise",
         {"session_token", "skin_id"},
         forPlayer(house, [](Player&, const Request&) { return success(json::array()); })},
        {"POST",
         "/pep/event",
         {"session_token", "skin_id", "event_uri"},
         forPlayer(house, [&house](Player& player, const Request& r) { return answerEvent(house, player, r); })},
        {"POST",
         "/pep/pending-offers",
         {"session_token", "skin_id"},
         forPlayer(house, [&house](Player& player, const Request&) { return pendingOffers(house, player); })},
        {"GET", "/lobby/get-campaign", {"session_token", "customer_id", "campaign_id"}, forPlayer(house, campaign)},
    };
}

}  // namespace localserver
