/*
 * Checks which paths and fields the services send when they ask for tables, lobby lists and
 * waiting lists. A table of cases pairs a call with the expected path and one field. The replies
 * aren't examined: the test waits until the server has counted the request and then reads the last
 * one.
 */
#include "services/RestService.h"

#include <gtest/gtest.h>

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "services/UserInfo.h"
#include "tests/TestServer.h"

namespace services {

namespace {

GameVO game(const char* data) { return GameVO(boost::json::parse(data).get_object()); }

TEST(RestServiceTest, RequestsTablesAndLists) {
    localserver::LocalServer server;
    ApplicationConfig::instance().setValue("siteURL", server.url());
    UserInfo::getInstance().activeCurrency = "USD";
    const auto tables = make<RestServiceGameRequest>();
    const auto lists = make<RestServiceGameLists>();
    const auto seats = make<RestServiceWaitList>();
    struct Case {
        std::function<void()> call;
        const char *path, *field, *value;
    };
    // The stake field depends on the game: a fixed limit sends `stake_high` as `highStakes`, no
    // limit sends `stake_low` as `smallBlind`. For "LAST_PLAYED" the existing `smallBlind` of 7 is
    // used, not the `stake_low` of 5.
    const Case CASES[] = {
        {[&] { tables->launchPokerHomeGamesRequest(game(R"({"limit_type":"fixed","stake_high":20})")); },
         "/gameservice/gamerequest", "highStakes", "20"},
        {[&] { tables->launchPokerHomeGamesRequest(game(R"({"limit_type":"none","stake_low":5})")); },
         "/gameservice/gamerequest", "smallBlind", "5"},
        {[&] { tables->launchPokerHomeGamesRequest(game(R"({"type":"LAST_PLAYED","stake_low":5,"smallBlind":7})")); },
         "/gameservice/gamerequest", "smallBlind", "7"},
        {[&] { tables->getLobbyStats(); }, "/lobbyapi/stats/games", "sessionId", ""},
        {[&] { lists->makePokerTournamentRequest(true); }, "/lobbyapi/lobbydata/tourns/full", "onlyCompleted", "true"},
        {[&] { lists->makePokerTournamentRequest(); }, "/lobbyapi/lobbydata/tourns/full", "currencyType", "USD,TD"},
        {[&] { lists->updateBlackJackSnGRequest(); }, "/lobbyapi/lobbydata/tourns/update", "currencyType", "USD"},
        {[&] { lists->makeCasinoGamesRequest(); }, "/lobbyapi/lobbydata/gameTypes/full", "category", "casino"},
        {[&] { seats->checkPokerTableWaitList("7", "another's"); }, "/gameservice/game_player/check_game_waitlist",
         "session_id", "another's"},
    };
    size_t requests = 0;
    for (const auto& [call, path, field, value] : CASES) {
        call();
        ++requests;
        // Each call is expected to add one request to the total. A missing request ends the test,
        // because the later counts would be off too.
        ASSERT_TRUE(passUntil([&] { return server.requests().size() == requests; })) << path;
        EXPECT_EQ(server.lastRequest().path, path);
        EXPECT_EQ(server.lastRequest().field(field), value) << path;
    }
}

}  // namespace

}  // namespace services
