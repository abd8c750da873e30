/*
 * Takes a signed-in player through a slot tournament on a local server: registering, cancelling,
 * being called to play, launching the game and seeing the tournament leave the list. The fixture
 * adds the player to the server's house and copies the session and customer id to `UserInfo`, so
 * that requests are made for that player. Helpers turn the asynchronous calls into plain function
 * calls that return the reply. The tests control the time by moving the house's clock.
 */
#include <gtest/gtest.h>

#include "core/ApplicationConfig.h"
#include "core/Readers.h"
#include "localserver/LocalServer.h"
#include "services/GameListVO.h"
#include "services/RestOptions.h"
#include "services/RestService.h"
#include "services/UserInfo.h"
#include "services/VozudiServiceTournaments.h"
#include "tests/TestServer.h"

namespace services {

namespace {

using boost::json::value;

/// Tests the requests for slot tournaments with a signed-in player.
struct TournamentTest : testing::Test, Owner {
    TournamentTest() {
        for (const char* address : {"appBaseURL", "siteURL"})
            ApplicationConfig::instance().setValue(address, server.url());
        const auto house = server.house();
        player = &house->players.add("Ann", 2'000'00);
        user.sessionID = player->session;
        user.customerID = std::to_string(player->id);
        user.activeCurrency = "PLAY";
        user.nickName = "Ann";
    }

    template <class Service>
    std::string callService(const std::shared_ptr<Service>& service, const std::function<void(Service&)>& call) {
        std::string answer;
        service->on(WebService::SUCCESSFUL, this, [&](const std::string& text) { answer = text; });
        // The prefix lets a failure end the wait even if its text is empty. An empty successful
        // reply would look like no reply.
        service->on(WebService::FAILED, this, [&](const std::string& text) { answer = "failed: " + text; });
        call(*service);
        passUntil([&] { return !answer.empty(); });
        // The listeners write to a local variable, so they're removed before it goes away. The
        // service may live on with its caller.
        service->off(this);
        return answer;
    }
    value callTournamentService(const std::function<void(VozudiServiceTournaments&)>& call) {
        return parsed(callService(make<VozudiServiceTournaments>(), call));
    }
    std::string code(const std::function<void(VozudiServiceTournaments&)>& call) {
        const value reply = callTournamentService(call);
        return textOf(at(reply, "code"));
    }
    std::string fetchList() {
        // The service type is given explicitly because it can't be deduced from a lambda where a
        // `std::function` is expected.
        return callService<RestServiceGameLists>(make<RestServiceGameLists>(),
                                                 [](auto& lists) { lists.makeSlotTournamentRequest(); });
    }

    localserver::LocalServer server;
    localserver::Player* player;
    UserInfo& user = UserInfo::getInstance();
};

TEST_F(TournamentTest, RegistersForAndLaunchesATournament) {
    GameListVO list(fetchList(), RestOptions::CASINO_TOURNAMENT);
    const auto find = [&](std::string_view buyin) {
        return *std::ranges::find_if(list.gameList, [&](const auto& item) {
            return textOf(at(item->value(), "buyin")) == buyin && textOf(at(item->value(), "status")) != "PLAYING";
        });
    };
    const auto tournament = find("1000");
    const std::string id = tournament->id();
    const auto start = int64_t(numberOf(at(tournament->value(), "tourn_start")) / 1000);
    const auto setTime = [&](int64_t secondsAfterStart) {
        const auto house = server.house();
        // The difference to the current time is added, so the house is then this many seconds from
        // the start, whatever earlier calls did. Going from -3000 to -600 moves it about 2400
        // seconds ahead.
        house->ahead += start + secondsAfterStart - house->now();
    };

    const auto enrol = [&](auto& service) { service.registerForTournament(id, "scheduled"); };
    // Registration is still closed 50 minutes before the start and open 10 minutes before it.
    setTime(-3000);
    EXPECT_EQ(code(enrol), "TOURNAMENT_REGISTRATION_CLOSED");
    setTime(-600);
    const value reply = callTournamentService(enrol);
    // The 2,000.00 fell by 1,100.00, which is 100.00 more than the buy-in of 1,000. Cancelling
    // below gives back the full amount.
    EXPECT_EQ(player->balance, 900'00);
    EXPECT_EQ(code(enrol), "CUSTOMER_ALREADY_IN");
    const auto lobby = make<RestServiceTournamentLobby>(tournament);
    EXPECT_NE(callService<RestServiceTournamentLobby>(lobby, [](auto& l) { l.getPlayerListRequest(); }).find("\"Ann\""),
              std::string::npos);
    EXPECT_EQ(code([&](auto& service) { service.unregisterForTournament(id, "scheduled"); }), "SUCCESS");
    EXPECT_EQ(player->balance, 2'000'00);

    const value again = callTournamentService(enrol);
    const auto call = [&](auto& service) {
        // Both tokens are sent: the first comes from the cancelled registration, the second from
        // the current one. The outdated token must not keep the player from being called.
        service.callCheckInvitations(
            {textOf(at(reply, "payload", "appSessionTokenId")), textOf(at(again, "payload", "appSessionTokenId"))},
            {id});
    };
    const value early = callTournamentService(call);
    EXPECT_TRUE(at(early, "payload").as_object().empty());
    setTime(1);
    const value called = callTournamentService(call);
    EXPECT_EQ(textOf(at(called, "payload", "game_descriptor", "launch_cfg_id")), id);
    EXPECT_EQ(callTournamentService(call), called) << "the first reply may have been lost";

    const GameVO started({{"game_descriptor", at(called, "payload", "game_descriptor")}});
    const value launch = parsed(callService<RestServiceGameRequest>(
        make<RestServiceGameRequest>(), [&](auto& request) { request.launchCasinoTourneyRequest(started); }));
    EXPECT_EQ(textOf(at(launch, "genericInfo", "status")), "SUCCESS");
    EXPECT_EQ(textOf(at(launch, "chipType")), "TOUR");

    setTime(700);
    const value changes = parsed(callService<RestServiceGameLists>(
        make<RestServiceGameLists>(), [](auto& lists) { lists.updateSlotTournamentsRequest(); }));
    list.updateGameList(at(changes, "rows"));
    // By 700 seconds after the start, the changes take the tournament out of the list fetched at
    // the beginning, while other items stay.
    EXPECT_EQ(std::ranges::count(list.gameList, id, &ListItemVO::id), 0);
    EXPECT_GT(list.gameList.size(), 3u);
}

TEST_F(TournamentTest, ChecksTheLocation) {
    server.faults()->answer("/zqt/geolocation", {.body = R"({"result":1})"});
    // This call must come before the setting is made, because the configuration is shared and
    // would keep the value.
    callTournamentService([](auto& service) { service.checkEligibility(); });
    EXPECT_EQ(server.lastRequest().fields.count("_override"), 0u);
    ApplicationConfig::instance().setValue("overrideIP", "10.0.0.9");
    callTournamentService([](auto& service) { service.checkEligibility(); });
    EXPECT_EQ(server.lastRequest().field("_override"), "10.0.0.9");
}

}  // namespace

}  // namespace services
