#include "localserver/Service.h"
#include "tests/localserver/PokerStory.h"

namespace localserver {

namespace {

using boost::json::object;
using boost::json::value;

/// Calls the web services that the poker lobby uses.
struct PokerServices : PokerStory {
    value ask(const Service& service, std::string_view path, Request::Values fields) {
        for (const char* name : {"session_token", "session_id"}) fields.emplace(name, ann.session);
        for (const char* name : {"customer_id", "skin_code", "limit", "currencyType"}) fields.emplace(name, "");
        const auto route = std::ranges::find(service, path, &Route::path);
        return boost::json::parse(
            answer(service, {.method = std::string(route->method), .path = std::string(path), .fields = fields}).body);
    }
    value waitList(const std::string& wish) {
        return ask(pokerTables(house), "/gameservice/game_player/" + wish, {{"game_id", "107"}});
    }
};

TEST_F(PokerServices, ListTheTables) {
    const value all = ask(pokerTables(house), "/lobbyapi/lobbydata/games/full", {{"category", "HOLDEM"}});
    ASSERT_EQ(all.at("rows").as_array().size(), ROOMS.size());
    EXPECT_FALSE(all.as_object().contains("deltaId"));
    const value& fixed = all.at("rows").at(4).at("value");
    EXPECT_EQ(fixed.at("limit"), "FL");
    EXPECT_EQ(fixed.at("lowStakes"), 100);
    EXPECT_EQ(fixed.at("highStakes"), 200);

    App app(house, ann);
    app.sitDown(101);
    const value news = ask(pokerTables(house), "/lobbyapi/lobbydata/games/update", {{"category", "HOLDEM"}});
    EXPECT_EQ(news.at("rows").at(0).at("value").at("numPlayers").to_number<int>(),
              all.at("rows").at(0).at("value").at("numPlayers").to_number<int>() + 1);
    EXPECT_EQ(news.at("rows").at(0).at("status"), "CHANGED");
}

TEST_F(PokerServices, KeepASeatForWhoHasWaited) {
    waitList("add_to_game_waitlist");
    EXPECT_EQ(waitList("get_game_waitlist_info"), (value{{"numWaiting", 1}, {"position", 1}}));
    EXPECT_EQ(waitList("check_game_waitlist").at("genericInfo").at("status"), "WAITING");
    house.pass(200);
    const value ready = waitList("check_game_waitlist");
    EXPECT_EQ(ready.at("genericInfo").at("status"), "SUCCESS");
    EXPECT_EQ(ready.at("gameId"), 107);

    App other(house, ben), app(house, ann);
    other.enter(107);
    EXPECT_EQ(other.take("IPGSSeatOpen").size(), 0u);
    app.sitDown(107);
    EXPECT_EQ(app.take("IPPlayerEnter").size(), 1u);
}

TEST_F(PokerServices, SellAGiftForEachWhoIsNamed) {
    const value shop = ask(gifts(house), "/lobby/virtual-goods-index", {});
    const value& gift = shop.at("payload").at(1).at("vg");
    const Chips price = 100 * gift.at("price").to_number<Chips>(), before = ann.balance;
    const std::string id = serialize(gift.at("id")), path = "/lobby/virtual-goods-buy-gift";
    EXPECT_EQ(ask(gifts(house), path, {{"item", id}, {"method", "friends"}, {"users", "B,A,B,C"}}).at("result"), 1);
    EXPECT_EQ(ann.balance, before - 3 * price);
    ann.balance = price - 1;
    const value refused = ask(gifts(house), path, {{"item", id}, {"method", "self"}, {"users", "A"}});
    EXPECT_EQ(refused.at("result"), 0);
    EXPECT_TRUE(refused.at("payload").as_object().contains("message"));
}

}  // namespace

}  // namespace localserver
