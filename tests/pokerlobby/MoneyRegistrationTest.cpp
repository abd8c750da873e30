/*
 * Tests how a player enters and leaves a tournament that costs money, by tapping through the real
 * dialogs while a local server answers the requests. The fixture points the client at that server
 * and registers the layer on which dialogs appear. Three tests script the replies with `answer`,
 * and one lets the server's own players, tickets and tournaments decide. Requests and dialogs need
 * time, so a test calls `pass` or one of the waiting functions before it looks at the result.
 */
#include <gmock/gmock.h>

#include "core/ApplicationConfig.h"
#include "localserver/LocalServer.h"
#include "localserver/poker/PokerCalendar.h"
#include "managers/GameManager.h"
#include "pokerlobby/Registration.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "tests/player/SingleScreen.h"

namespace pokerlobby {

namespace {

/// A tournament of the money edition, with a buy-in of $10 and a fee of $1.
struct MoneyTournament : SingleScreen {
    MoneyTournament() {
        // Both addresses lead to this fixture's own server. As a member, it is constructed before
        // the constructor's body runs, so its URL is known here.
        for (const char* address : {"appBaseURL", "siteURL"})
            ApplicationConfig::instance().setValue(address, server.url());
        UserInfo::getInstance().sessionID = "session";
        // The dialog ID has to equal the name under which the layer is registered below.
        config.dialogID = "GPU";
        layer = stage().add<Sprite>();
        layer->moveTo(568, 320);
        DialogManager::getInstance().registerDialogLayer("GPU", layer);
    }
    void answer(const char* path, const char* reply) { server.faults()->answer(path, {.body = reply}); }

    localserver::LocalServer server;
    PokerLobbyConfig config;
    std::shared_ptr<Sprite> layer;
    // Tickets are compared with these values: the series is 3, and the full price is 10 + 1 = 11.
    const GameVOPtr gameVO = std::make_shared<GameVO>(boost::json::object{
        {"id", 12},
        {"tournamentStartCondition", "scheduled"},
        {"value",
         {{"tourn_config_id", 3},
          {"buyin_details",
           boost::json::array{{{"buyin_amount", 10}, {"buyin_fee", 1}, {"buyin_chip_type", "USD"}}}}}}});
};

TEST_F(MoneyTournament, IsEnteredWithATicket) {
    const auto registration = make<MoneyRegistration>(gameVO, config);
    // The first ticket is for another tournament series, the second for any tournament of this price.
    answer("get-tournament-tickets", R"({"result":1,"tickets":[{"id":7,"tourn_config_id":4},
        {"id":8,"cash_value":11,"is_general_ticket":true},{"id":9,"cash_value":5,"is_general_ticket":true}]})");
    answer("/register", R"({"result":1,"appSessionTokenId":"token"})");
    registration->registerForTournament();
    // The request counts as pending at once, before time passes and a reply can arrive.
    EXPECT_TRUE(registration->isRequestPending());
    pass(1);
    ASSERT_TRUE(Screen::findText("REGISTER"));
    tap(waitForText("Use Tournament Ticket"));
    tap(waitForText("REGISTER"));
    pass(1);
    const auto requests = server.requests();
    const auto entry =
        std::ranges::find_if(requests, [](const auto& request) { return request.path.ends_with("/register"); });
    // Stops the test here if nothing was sent, because `entry` is dereferenced next.
    ASSERT_NE(entry, requests.end());
    // Ticket 7 belongs to series 4 instead of 3, and ticket 9 is worth 5 instead of 11, which
    // leaves ticket 8.
    EXPECT_EQ(entry->field("ticket_id"), "8");
    EXPECT_TRUE(registration->isRegistered());
    EXPECT_TRUE(GameManager::getInstance().getGameVO("12"));
}

TEST_F(MoneyTournament, AcceptsTicketsFromTheServer) {
    const auto tournament = std::make_shared<GameVO>();
    {
        const auto house = server.house();
        localserver::Player& ann = house->players.add("Ann", 0);
        localserver::Players::grantTicket(ann, 2);
        UserInfo::getInstance().sessionID = ann.session;
        // Looks for the first tournament from this id on that belongs to series 2, the series of
        // Ann's ticket.
        int id = 50'001;
        while (house->poker->find(id)->format.series != 2) ++id;
        tournament->data = {
            {"id", id}, {"tournamentStartCondition", "scheduled"}, {"value", house->poker->find(id)->describe()}};
    }
    const auto registration = make<MoneyRegistration>(tournament, config);
    // The first round spends the only ticket, so the dialog of the second round must not offer
    // one.
    for (const bool hasTicket : {true, false}) {
        registration->registerForTournament();
        pass(1);
        ASSERT_EQ(Screen::findText("Use Tournament Ticket") != nullptr, hasTicket);
        takePicture(hasTicket ? "ticket" : "no ticket");
        // Leaves the second dialog open. It is closed with CANCEL below, and the registration made
        // in the first round still stands.
        if (!hasTicket) break;
        tap(waitForText("Use Tournament Ticket"));
        tap(waitForText("REGISTER"));
        ASSERT_TRUE(waitForText("You have successfully registered"));
        tap(waitForText("OK"));
    }
    EXPECT_TRUE(registration->isRegistered());
    tap(waitForText("CANCEL"));
    registration->unregisterForTournament();
    EXPECT_TRUE(waitForText("You have successfully unregistered"));
    EXPECT_FALSE(registration->isRegistered());
}

TEST_F(MoneyTournament, InvitesAPlayerWhoLeftBeforeTheReply) {
    auto registration = make<MoneyRegistration>(gameVO, config);
    answer("get-tournament-tickets", R"({"result":1,"tickets":[{"id":7,"tourn_config_id":3}]})");
    answer("/register", R"({"result":1,"appSessionTokenId":"token"})");
    registration->registerForTournament();
    tap(waitForText("Use Tournament Ticket"));
    // `CHANGED` is sent as soon as REGISTER is tapped. Dropping the test's reference there
    // imitates a player who leaves while the request is still under way.
    registration->on(Registration::CHANGED, this, [&] { registration.reset(); });
    tap(waitForText("REGISTER"));
    EXPECT_FALSE(registration);
    // The reply must still be handled without that reference, so that the tournament becomes known
    // to the `GameManager`.
    EXPECT_TRUE(waitUntil([] { return GameManager::getInstance().getGameVO("12") != nullptr; }));
}

TEST_F(MoneyTournament, ShowsWhyARequestFailed) {
    const auto registration = make<MoneyRegistration>(gameVO, config);
    // Starts as a registered player without sending a registration request.
    registration->setRegistered(true);
    answer("/unregister", R"({"result":0,"code":"REQUEST_FAILED","response":{"error_code":"PLAYER_IS_FROM_FEEDER"}})");
    registration->unregisterForTournament();
    pass(1);
    // The text follows from the inner `error_code`, not from the general `code` of the reply.
    EXPECT_TRUE(Screen::findText("This entry is from a feeder tournament."));
    // A refused request leaves the player registered, and it is no longer pending.
    EXPECT_TRUE(registration->isRegistered());
    EXPECT_FALSE(registration->isRequestPending());
}

}  // namespace

}  // namespace pokerlobby
