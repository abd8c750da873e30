/*
 * Tests the managers for notifications, offers, tournaments, server time and wait lists with a
 * signed-in player. A test sets the server's replies, calls a manager singleton and lets seconds
 * go by with pass, during which requests and polling run. It then compares the events collected in
 * received, the requests returned by takeRequests, or both. Requests accumulate in the server, so
 * some tests call takeRequests just to skip the earlier ones before they count.
 */
#include <gmock/gmock.h>

#include "core/ApplicationConfig.h"
#include "core/Readers.h"
#include "localserver/LocalServer.h"
#include "managers/GameManager.h"
#include "managers/GameManagerVozudi.h"
#include "managers/NotificationManagerVozudi.h"
#include "managers/OfferManager.h"
#include "managers/TimeManager.h"
#include "managers/WaitListManager.h"
#include "services/UserInfo.h"
#include "tests/player/SingleScreen.h"
#include "widgets/ShellRequests.h"

namespace managers {

namespace {

using boost::json::array;
using boost::json::object;
using boost::json::value;
using testing::ElementsAre;

/// Tests with a signed-in player.
struct Managers : EmptyStage {
    Managers() {
        for (const char* address : {"appBaseURL", "siteURL"})
            ApplicationConfig::instance().setValue(address, server.url());
        const auto& player = server.house()->players.add("Ann", 0);
        UserInfo::getInstance().sessionID = player.session;
        UserInfo::getInstance().customerID = std::to_string(player.id);
    }

    // Wraps the payload in the envelope of a successful reply, with result 1. Tests of failures or
    // of other reply formats call faults() directly instead. Without a count, the reply stays in
    // force until it is replaced.
    void reply(const std::string& path, const value& payload, int times = localserver::Faults::ALWAYS) {
        server.faults()->answer(path, {.body = serialize(value{{"result", 1}, {"payload", payload}})}, times);
    }
    /// The last path segments of all requests since the previous call.
    std::vector<std::string> takeRequests() {
        std::vector<std::string> paths;
        // This is a copy, so the size and the elements stay consistent in the loop even if more
        // requests arrive meanwhile.
        const auto all = server.requests();
        // The index is a member and keeps its value between calls, which is why each request is
        // returned only once. A path without a slash is returned whole, because npos + 1 wraps
        // around to 0.
        for (; seenRequests < all.size(); ++seenRequests)
            paths.push_back(all[seenRequests].path.substr(all[seenRequests].path.rfind('/') + 1));
        return paths;
    }

    localserver::LocalServer server;
    std::vector<std::string> received;
    size_t seenRequests = 0;
};

TEST_F(Managers, ShowNotificationsOneAtATime) {
    auto& manager = NotificationManagerVozudi::getInstance();
    manager.on(NotificationManagerVozudi::SHOW_NOTIFICATION_DIALOG, this,
               [this](const object& record) { received.push_back(textOf(at(record, "id"))); });
    reply("check-old-notifications", array{{{"id", 1}}, {{"id", 2}}}, 1);
    manager.checkOldNotifications();
    // Both notifications have arrived by now, but the second has to wait until resumeNotifications
    // is called.
    pass(12);
    EXPECT_THAT(received, ElementsAre("1"));
    EXPECT_THAT(takeRequests(), ElementsAre("check-old-notifications", "check-notifications"));

    // Each reply of the rewards card repeats its coupons. They must be shown only once.
    for (int i = 0; i < 2; ++i) manager.addRewardsCoupons({{{"id", "coupon"}}});
    // Only notification 2 and one coupon are waiting, so two calls would do. The other two would
    // bring up a repeated coupon if it had been queued.
    for (int i = 0; i < 4; ++i) manager.resumeNotifications();
    EXPECT_THAT(received, ElementsAre("1", "2", "coupon"));

    // If a login fails after its coupons have arrived, the next player must not see them.
    manager.addRewardsCoupons({{{"id", "another coupon"}}});
    UserInfo::getInstance().clearLogin();
    manager.resumeNotifications();
    EXPECT_EQ(received.size(), 3);
    // Drops the requests made so far, so that the next check covers only the 30 seconds after the
    // login was cleared. Polling must have stopped by then.
    takeRequests();
    pass(30);
    EXPECT_TRUE(takeRequests().empty());

    manager.on(NotificationManagerVozudi::SHOW_NOTIFICATION_DIALOG, this,
               [this](const object& record) { received = {textOf(at(record, "type"))}; });
    manager.pauseNotifications();
    // The fake notification is shown even while notifications are paused. The listener above
    // replaces the list, so the earlier entries don't affect the check.
    manager.showFakeNotification();
    EXPECT_THAT(received, ElementsAre("COLLECTIBLE_GAME_AWARDED"));
}

TEST_F(Managers, RequestOffersInOrder) {
    NotificationManagerVozudi::getInstance().on(
        NotificationManagerVozudi::SHOW_NOTIFICATION_DIALOG, this,
        [this](const object& record) { received.push_back("notification " + textOf(at(record, "id"))); });
    auto& offers = OfferManager::getInstance();
    offers.on(OfferManager::SHOW_OFFER_BUTTON, this,
              [this](const object& offer) { received.push_back("button " + textOf(at(offer, "id"))); });
    reply("/pep/event", {{"offers", array{{{"id", 7}}}}});
    // The target decides what happens to a pending offer: number 8 gets the button, while number
    // 9, meant for the level-up, causes neither event. Offer 7 comes from the event reply and is
    // shown as a notification.
    reply("pending-offers", array{{{"id", 8}, {"offerDefinition", {{"target", "/buy_chips:close"}}}},
                                  {{"id", 9}, {"offerDefinition", {{"target", "/levelup:open"}}}}});
    offers.initializeOffers();
    pass(5);
    EXPECT_THAT(received, ElementsAre("notification 7", "button 8"));
    EXPECT_EQ(takeRequests().front(), "initialise");
}

TEST_F(Managers, RequestOffersForTheCurrentScreen) {
    auto& offers = OfferManager::getInstance();
    offers.on(OfferManager::SHOW_OFFER_DIALOG, this,
              [this](const object& offer) { received.push_back("dialog " + textOf(at(offer, "id"))); });
    const auto askForLevels = [&] {
        // The first callback gets any reply, even one with result 0. The second is called when the
        // request itself fails.
        offers.checkForLoyaltyLevelOffer({this, [this](const value& reply) { received.push_back(serialize(reply)); }},
                                         {this, [this] { received.push_back("no answer"); }});
    };
    // The reply has offers for two targets, and only number 8 matches the screen that asked.
    // Number 9 must not open a dialog.
    reply("/pep/event", {{"offers", array{{{"id", 8}, {"offerDefinition", {{"target", "/buy_chips:close"}}}},
                                          {{"id", 9}, {"offerDefinition", {{"target", "/levelup:open"}}}}}}});
    offers.checkForBuyChipsCloseOffer();
    pass(1);
    EXPECT_EQ(server.lastRequest().field("event_uri"), "/buy_chips:close");

    server.faults()->answer("/pep/event", {.body = R"({"result":0})"});
    askForLevels();
    pass(1);
    EXPECT_EQ(server.lastRequest().field("event_uri"), "/levelup:open");
    server.faults()->fail("/pep/event");
    askForLevels();
    pass(1);
    EXPECT_THAT(received, ElementsAre("dialog 8", R"({"result":0})", "no answer"));

    // Cancelling a request of another type also drops the callbacks of this one.
    received.clear();
    server.faults()->answer("/pep/event", {.body = R"({"result":0})"});
    askForLevels();
    // The request is still pending, as no time has passed since it was made. Its caller is told
    // through the failure callback, and the reply with result 0 is not delivered.
    offers.killOfferRequest(OfferManager::OFFER_TYPE_BUY_CHIPS_OPEN);
    pass(1);
    EXPECT_THAT(received, ElementsAre("no answer"));
}

TEST_F(Managers, RequestNotificationsAfterFailedOffers) {
    auto& offers = OfferManager::getInstance();
    server.faults()->fail("/pep/initialise", 1);
    offers.initializeOffers();
    pass(1);
    // Notifications are requested after the offers, so a failed start of the offers must still
    // lead on to them.
    EXPECT_THAT(takeRequests(), ElementsAre("initialise", "check-old-notifications"));

    // The store requests its offer while the start-up offers are loading. Its callback must be called although the
    // request fails.
    server.faults()->fail("/pep/event");
    offers.initializeOffers();
    offers.checkForBuyChipsOpenOffer({this, [this](const value& answer) { received.push_back(serialize(answer)); }});
    pass(1);
    // A failed request hands a JSON null to the callback, so the store can go on without an offer.
    EXPECT_THAT(received, ElementsAre("null"));
    EXPECT_THAT(takeRequests(), testing::Contains("check-old-notifications"));
}

TEST_F(Managers, ReportTournamentChanges) {
    auto& manager = GameManagerVozudi::getInstance();
    manager.on(GameManagerVozudi::GAME_READY_TO_LAUNCH, this, [this](const ReadyGame& game) {
        received.push_back(game.gameVO->launchType() + " " + game.gameVO->id());
    });
    ShellRequests::instance().on(ShellRequests::SHOW_MESSAGE_DIALOG, this,
                                 [this](const MessageDialog& message) { received.push_back(message.text); });
    // A reply with a table to open. The launch id 12 and the GID 500 differ, so the test can tell
    // which of them becomes the id of the game.
    const auto table = [](int type) {
        return value{{"cancelled", array()},
                     {"refunded", array()},
                     {"game_descriptor", {{"launch_cfg_id", 12}, {"GID", 500}, {"type", type}, {"isSnG", 0}}}};
    };
    // Type 72 is launched with its GID, 500, but type 73 with its launch id, 12. A cancelled
    // tournament is described by its name and id, a refunded one by its id and a note about the
    // fee.
    const std::pair<value, const char*> CASES[] = {
        {table(72), "POKER 500"},
        {table(73), "SLOT_TOURNAMENT 12"},
        {{{"cancelled", array{{{"name", "Frenzy"}, {"id", 12}}}}}, "Tournament Frenzy (12) was cancelled.\n"},
        {{{"refunded", array{{{"tournament_id", 12}}}}},
         "Tournament 12 was refunded.\n\nYour registration fee has been refunded."},
    };
    for (const auto& [payload, expected] : CASES) {
        received.clear();
        reply("check-invitations", payload);
        manager.addSessionID(std::make_shared<GameVO>(object{{"id", 12}}), "token");
        // The next request may be 15 seconds away. It is the last one, because no tournament is registered any more.
        pass(40);
        EXPECT_THAT(received, ElementsAre(expected));
        // The tournament is forgotten after each outcome. This also lets the next case register
        // the same id again.
        EXPECT_FALSE(manager.getGameVO("12"));
    }

    // The player signs out before the reply. It must not be delivered to the next player.
    received.clear();
    manager.addSessionID(std::make_shared<GameVO>(object{{"id", 12}}), "token");
    manager.clearInvitations();
    pass(5);
    EXPECT_TRUE(received.empty());
}

TEST_F(Managers, OpenTheSelectedTournamentFirst) {
    auto& manager = GameManagerVozudi::getInstance();
    manager.on(GameManagerVozudi::GAME_READY_TO_LAUNCH, this,
               [this](const ReadyGame& game) { received.push_back(game.gameVO->id()); });
    const auto row = [](int id) {
        // The GID is derived from the launch id, so row(2) has the GID 502. The tournament is
        // selected by its launch id, but the events carry the GID.
        return value{{"launch_cfg_id", id}, {"game_descriptor", {{"GID", 500 + id}, {"type", 4}}}};
    };
    reply("get-customer-waitlist", {{"playing", array{row(1), row(2)}}});
    manager.openTournament("2");
    pass(1);
    // The server lists tournament 1 first. The selected one must overtake it, and the other is
    // still opened afterwards.
    EXPECT_THAT(received, ElementsAre("502", "501"));
}

/// The back office has its own reply format, and is only polled shortly before a tournament starts.
TEST_F(Managers, ReportRefundedMoneyTournaments) {
    auto& manager = GameManager::getInstance();
    server.faults()->answer("/time.php", {.body = R"({"str":"Jan 2, 10:00 AM","ts":1800000000})"});
    server.faults()->answer("is-poker-room-open", {.body = R"({"is_open":"0"})"});
    TimeManager::getInstance().on(TimeManager::TIME_UPDATE, this,
                                  [this](const std::string& time) { received.push_back(time); });
    // The first call has no time to report and dispatches nothing. The text of the server's reply
    // is then passed on unchanged.
    TimeManager::getInstance().updateClock();
    EXPECT_TRUE(received.empty()) << "the server time isn't known yet";
    pass(1);
    EXPECT_THAT(received, ElementsAre("Jan 2, 10:00 AM"));
    received.clear();
    // The clock would otherwise go on adding its texts to received, where only the messages are
    // expected from here on.
    TimeManager::getInstance().off(this);
    EXPECT_TRUE(TimeManager::getInstance().isPokerClosed);
    const int64_t now = TimeManager::getInstance().getServerTimeInMilliseconds();
    ASSERT_GT(now, 0);
    ShellRequests::instance().on(ShellRequests::SHOW_MESSAGE_DIALOG, this,
                                 [this](const MessageDialog& message) { received.push_back(message.text); });
    const auto tournament = [](int id, int64_t start) {
        return std::make_shared<GameVO>(object{{"id", id}, {"start_time", start}});
    };
    takeRequests();
    // The start is 11 minutes, or 660 seconds, away. After 20 seconds 640 are left and nothing is
    // requested. After another 120 seconds 520 are left, and polling must have begun.
    manager.addSessionID(tournament(12, now + 11 * 60'000), "token");
    pass(20);
    EXPECT_TRUE(takeRequests().empty());

    // The lists are at the top level here, without a payload. The code in comments selects the
    // text about the time limits.
    server.faults()->answer("check-invitations",
                            {.body = R"({"result":1,"refunded":[{"tournament_id":12,"sessionToken":"token",)"
                                     R"("comments":"NOT_ENOUGH_TIME_TO_PLAY"}]})"});
    pass(120);
    EXPECT_THAT(received, ElementsAre("Tournament 12 was refunded due to your time limits.\n\n"
                                      "Your registration fee has been refunded."));
    EXPECT_FALSE(manager.getGameVO("12"));
}

TEST_F(Managers, PollTheWaitListOfEachTable) {
    auto& manager = WaitListManager::getInstance();
    manager.on(WaitListManager::POKER_TABLE_READY, this,
               [this](const GameVOPtr& table) { received.push_back(table->id()); });
    const auto answer = [&](const value& body) {
        server.faults()->answer("check_game_waitlist", {.body = serialize(body)});
    };
    answer({{"genericInfo", {{"status", "FAILURE"}}}});
    // Table 7 is joined twice but must be polled only once.
    for (const char* table : {"7", "8", "7"}) manager.joinWaitList(table);
    // Stops a second short of the interval and drops the requests so far, so that the next 15
    // seconds hold one poll of each table: two requests in all.
    pass(14);
    takeRequests();
    pass(15);
    EXPECT_EQ(takeRequests().size(), 2u) << "one request per table every 15 seconds";

    // Both tables get this same reply, but only table 8, which it names, may be reported as ready,
    // and only once.
    answer({{"genericInfo", {{"status", "SUCCESS"}}}, {"gameId", 8}, {"name", "Oak"}});
    pass(15);
    EXPECT_THAT(received, ElementsAre("8"));
    manager.clearWaitList();
    takeRequests();
    pass(30);
    EXPECT_TRUE(takeRequests().empty());

    // Giving back a seat sends a request even though the wait list has already been cleared.
    for (const char* table : {"7", "8"}) manager.forfeitWaitList(table);
    pass(1);
    EXPECT_EQ(takeRequests().size(), 2u) << "the player gives back both seats";
}

}  // namespace

}  // namespace managers
