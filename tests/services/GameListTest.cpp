/*
 * Tests how a game list is built from the server's full reply and then changed by updates. Items
 * are matched by id, and the kind of game decides how the fields of a row are read. The first test
 * follows one list through updates and then tries malformed replies, while the second runs a table
 * of rows through the same two steps.
 */
#include <gmock/gmock.h>

#include "core/Readers.h"
#include "services/GameListVO.h"
#include "services/RestOptions.h"

namespace services {

namespace {

using testing::ElementsAre;

std::vector<std::string> names(const GameListVO& list) {
    std::vector<std::string> names;
    for (const auto& item : list.gameList) names.push_back(item->id() + " " + item->text("gameName"));
    return names;
}

TEST(GameListTest, AppliesUpdates) {
    GameListVO list(R"({"fullId": 12.7, "rows": [
        {"id": 1, "value": {"gameName": "Oak"}}, {"id": 2, "value": {"gameName": "Elm"}},
        {"id": 3, "value": {"gameName": "Ash"}}, {"id": 3, "value": {"gameName": "Yew"}}]})",
                    RestOptions::POKER_CASH_GAMES);
    EXPECT_EQ(list.fullId, 12);
    const auto held = list.gameList[1];

    // The row with id 4 has no status and is ignored. The id "1" is text but matches the number 1.
    // Item 2 is changed in place, so the pointer taken before the update sees the new name, and
    // item 5 goes to the end.
    list.updateGameList(parsed(R"([
        {"id": 4, "value": {"gameName": "Fir"}},
        {"id": "1", "status": "REMOVED"},
        {"id": 2, "status": "CHANGED", "value": {"gameName": "Beech"}},
        {"id": 5, "status": "NEW", "value": {"gameName": "Birch"}}])"));
    EXPECT_THAT(names(list), ElementsAre("2 Beech", "3 Ash", "3 Yew", "5 Birch"));
    EXPECT_EQ(held->text("gameName"), "Beech");
    // The two items with id 3 were both kept, and one removal takes out both.
    list.updateGameList(parsed(R"([{"id": 3, "status": "REMOVED"}])"));
    EXPECT_THAT(names(list), ElementsAre("2 Beech", "5 Birch"));

    for (const char* reply : {"", "null", "[]", R"({"rows": {}})", R"({"rows": [1, null, {}]})"})
        EXPECT_LE(GameListVO(reply, RestOptions::POKER_TOURNAMENT).gameList.size(), 3) << reply;
    EXPECT_TRUE(GameListVO(R"({"rows": [{"id": 1}]})", "BLACKJACK_CASH_GAMES").gameList.empty());
}

TEST(GameListTest, ReadsEachKindOfRow) {
    struct Case {
        const char *kind, *first, *second, *field, *text;
    };
    const auto [ring, fast, tournament, slots] =
        std::tuple(RestOptions::POKER_CASH_GAMES, RestOptions::POKER_RUSH_GAMES, RestOptions::POKER_TOURNAMENT,
                   RestOptions::CASINO_TOURNAMENT);
    // In a ring game with the limit "FL", the small blind is taken from `lowStakes`, 5, and not
    // from `smallBlind`. With "NL" it's 1 and stays 1 after an update that holds just a new small
    // blind.
    for (const auto& [kind, first, second, field, text] : std::initializer_list<Case>{
             {ring, R"({"limit": "FL", "lowStakes": 5, "smallBlind": 1})", "{}", "smallBlind", "5"},
             {ring, R"({"limit": "NL", "lowStakes": 5, "smallBlind": 1})", R"({"smallBlind": 2})", "smallBlind", "1"},
             {ring, R"({"startTime": 9})", "{}", "startTime", "0"},
             {ring, R"({"numSeats": "9"})", "{}", "numSeats", "0"},
             {fast, R"({"startTime": 9})", "{}", "startTime", "9"},
             {fast, "{}", "{}", "gameTypeId", "51"},
             {fast, R"({"limit": "PL"})", R"({"limit": ""})", "gameLimit", "PL"},
             {fast, R"({"def_buyin": 40})", "{}", "rushDefBuyin", "40"},
             {tournament, R"({"speed": "Turbo"})", "{}", "gameSpeed", "Regular"},
             {tournament, R"({"event_name": "Gala"})", "{}", "isEventTourney", "true"},
             {tournament, R"({"rebuys": 1})", "{}", "hasRebuys", "false"},
             {tournament, R"({"buyin_details": [{"buyin_amount": 20}, {"buyin_amount": 30}]})", "{}", "buyinAmount",
              "20"},
             {slots, R"({"name": "Spin Up"})", "{}", "gameName", "Spin Up"},
         }) {
        GameListVO list(std::string(R"({"rows": [{"id": 1, "value": )") + first + "}]}", kind);
        // The id is already in the list, so this tests an update of an existing item despite the
        // status "NEW". An empty limit in it doesn't erase "PL".
        list.updateGameList(parsed(std::string(R"([{"id": 1, "status": "NEW", "value": )") + second + "}]"));
        EXPECT_EQ(list.gameList.at(0)->text(field), text) << kind << first << second;
    }
}

}  // namespace

}  // namespace services
