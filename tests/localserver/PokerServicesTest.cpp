/*
 * Calls the handlers behind the poker lobby directly and checks the JSON of their replies. Lists
 * of tables, wait lists and gifts share one house with the tables, so a test can change something
 * through an `App` or by passing time and see it in the next reply.
 */
#include "localserver/Service.h"
#include "tests/localserver/PokerFixture.h"

namespace localserver {

namespace {

using boost::json::object;
using boost::json::value;

/// Calls the web services that the poker lobby uses.
struct PokerServices : PokerFixture {
    // Adds the session and the fields that the services expect but these tests don't vary. The
    // HTTP method is taken from the route itself, so the path must be one of those in the service.
    value request(const Service& service, std::string_view path, Request::Values fields) {
        for (const char* name : {"session_token", "session_id"}) fields.emplace(name, ann.session);
        for (const char* name : {"customer_id", "skin_code", "limit", "currencyType"}) fields.emplace(name, "");
        const auto route = std::ranges::find(service, path, &Route::path);
        return boost::json::parse(
            answer(service, {.method = std::string(route->method), .path = std::string(path), .fields = fields}).body);
    }
    value waitList(const std::string& call) {
        return request(pokerTables(house), "/gameservice/game_player/" + call, {{"game_id", "107"}});
    }
};

TEST_F(PokerServices, ListTheTables) {
    const value all = request(pokerTables(house), "/lobbyapi/lobbydata/games/full", {{"category", "HOLDEM"}});
    ASSERT_EQ(all.at("rows").as_array().size(), RING_FORMATS.size());
    EXPECT_FALSE(all.as_object().contains("deltaId"));
    const value& fixed = all.at("rows").at(4).at("value");
    EXPECT_EQ(fixed.at("limit"), "FL");
    EXPECT_EQ(fixed.at("lowStakes"), 100);
    EXPECT_EQ(fixed.at("highStakes"), 200);

    App app(house, ann);
    app.sitDown(101);
    const value update = request(pokerTables(house), "/lobbyapi/lobbydata/games/update", {{"category", "HOLDEM"}});
    // Row 0 is the table that Ann has just joined, so its number of players is one higher than in
    // the full list read before.
    EXPECT_EQ(update.at("rows").at(0).at("value").at("numPlayers").to_number<int>(),
              all.at("rows").at(0).at("value").at("numPlayers").to_number<int>() + 1);
    EXPECT_EQ(update.at("rows").at(0).at("status"), "CHANGED");
}

TEST_F(PokerServices, ReserveASeatForTheWaitList) {
    waitList("add_to_game_waitlist");
    EXPECT_EQ(waitList("get_game_waitlist_info"), (value{{"numWaiting", 1}, {"position", 1}}));
    EXPECT_EQ(waitList("check_game_waitlist").at("genericInfo").at("status"), "WAITING");
    // Gives the simulated players time to leave a seat. The seat is then held for Ann: Ben sees no
    // open seat at the same table, but Ann can sit down.
    house.pass(200);
    const value ready = waitList("check_game_waitlist");
    EXPECT_EQ(ready.at("genericInfo").at("status"), "SUCCESS");
    EXPECT_EQ(ready.at("gameId"), 107);
    EXPECT_EQ(waitList("check_game_waitlist"), ready) << "the first reply may have been lost";

    App other(house, ben), app(house, ann);
    other.enter(107);
    EXPECT_EQ(other.take("IPGSSeatOpen").size(), 0u);
    app.sitDown(107);
    EXPECT_EQ(app.take("IPPlayerEnter").size(), 1u);
}

TEST_F(PokerServices, SellAGiftForEachRecipient) {
    const value shop = request(gifts(house), "/lobby/virtual-goods-index", {});
    const value& gift = shop.at("payload").at(1).at("vg");
    const Chips price = 100 * gift.at("price").to_number<Chips>(), before = ann.balance;
    const std::string id = serialize(gift.at("id")), path = "/lobby/virtual-goods-buy-gift";
    EXPECT_EQ(request(gifts(house), path, {{"item", id}, {"method", "friends"}, {"users", "B,A,B,C"}}).at("result"), 1);
    // The price is listed in whole chips and was multiplied by 100 above. "B,A,B,C" names B twice,
    // but only three different recipients are charged.
    EXPECT_EQ(ann.balance, before - 3 * price);
    // One hundredth of a chip less than the price, the closest amount that must still be refused.
    ann.balance = price - 1;
    const value refused = request(gifts(house), path, {{"item", id}, {"method", "self"}, {"users", "A"}});
    EXPECT_EQ(refused.at("result"), 0);
    EXPECT_TRUE(refused.at("payload").as_object().contains("message"));
}

}  // namespace

}  // namespace localserver
