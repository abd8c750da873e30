/*
 * Opens the lists of poker games and tournaments and checks how they follow the server. Canned
 * replies stand in for the whole list ("full"), for changes to it ("update") and for the players
 * of a tournament ("tourn_detail"), and the tests wait until the app asks for them. A reply with a
 * count of 1 is used once, after which the local server answers as usual, while one without a
 * count stays until it is replaced. Replies must therefore be set before the list is opened or
 * before its next update.
 */
#include "lobby/PokerGameList.h"
#include "lobby/PokerLobbyTypes.h"
#include "services/UserInfo.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

struct PokerLists : RunningApp {
    // Hides the function of RunningApp and goes on to the ring games. The nickname has to be
    // "Ann", because the canned lists of players use this name for the player of the app.
    void enterLobby() {
        RunningApp::enterLobby();
        UserInfo::getInstance().nickName = "Ann";
        tap(waitFor("poker_games"));
    }
    // Counts from 0 and gives null if there is no such row.
    static PhonePokerGameListItem* row(size_t number) { return Screen::find<PhonePokerGameListItem>(number); }
};

TEST_F(PokerLists, KeepTheirScrollPosition) {
    enterLobby();
    ASSERT_TRUE(waitForText("HOLD'EM POKER"));
    ASSERT_TRUE(waitForText("JOIN"));
    pass(1);
    takePicture("ring games");

    swipe(waitForText("JOIN"), {0, -150});
    // The list must have come to rest before its position is noted.
    pass(3);
    const std::string first = row(0)->gameVO()->id();
    const double position = row(0)->bounds(nullptr).y;
    // Long enough for at least one update, which the recorded request confirms below.
    pass(31);
    // The row is looked up again because an update may have replaced its object, and the next
    // lines dereference it.
    ASSERT_TRUE(row(0));
    EXPECT_EQ(row(0)->gameVO()->id(), first);
    EXPECT_EQ(row(0)->bounds(nullptr).y, position) << "an update must not change the scroll position";
    EXPECT_EQ(request("/lobbyapi/lobbydata/games/update").field("category"), "HOLDEM");
    takePicture("scrolled");

    tap(waitFor("back_button"));
    pass(2);
    tap(waitFor("poker_sng"));
    ASSERT_TRUE(waitForText("SIT & GO"));
    pass(1);
    takePicture("sit and gos");
    tap(waitFor("back_button"));
    pass(2);
    tap(waitFor("poker_tournaments"));
    ASSERT_TRUE(waitForText("HOLD'EM POKER TOURNAMENTS"));
    pass(1);
    takePicture("tournaments");
    tap(waitForText("REGISTER"));
    pass(1);
    takePicture("registration");
    // Set while the registration dialog is open, so that the balance fetched after the buy-in is
    // the new one. This reply is in whole chips: 48900 is shown as "48,900".
    server.faults()->answer("/customer/get-balance",
                            {.body = R"({"result":1,"payload":{"PLAY":{"availableBalance":48900}}})"});
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitForText("You have successfully registered to the tournament \""));
    pass(1);
    EXPECT_TRUE(Screen::findText("48,900")) << "the lobby must show the balance after the buy-in";
    // The confirmation has a button with the same picture as the question before it, so this tap
    // closes the second dialog.
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    tap(waitForText("UNREGISTER"));
    ASSERT_TRUE(waitForText("You have successfully unregistered from this tournament."));
}

TEST_F(PokerLists, StartAtTheTop) {
    enterLobby();
    ASSERT_TRUE(waitForText("JOIN"));
    pass(1);
    // Scrolls the ring games first, so that a position carried over to the next list would show.
    swipe(waitForText("JOIN"), {0, -150});
    pass(3);
    tap(waitFor("back_button"));
    boost::json::array rows;
    // Twelve rows with the ids 1 to 12, so a leftover scroll position would make another row than
    // "1" the first on the screen.
    for (int id = 1; id <= 12; ++id)
        rows.push_back({{"id", id}, {"value", {{"tourn_name", "Number " + std::to_string(id)}}}});
    server.faults()->answer("/lobbyapi/lobbydata/tourns/full",
                            {.body = boost::json::serialize(boost::json::object{{"fullId", 3}, {"rows", rows}})}, 1);
    pass(2);
    tap(waitFor("poker_sng"));
    ASSERT_TRUE(waitForText("VIEW"));
    EXPECT_EQ(row(0)->gameVO()->id(), "1") << "a new list must start at its top";
}

TEST_F(PokerLists, ShowUpdatesFromTheServer) {
    enterLobby();
    ASSERT_TRUE(waitForText("JOIN"));
    // Each reply is used once. Afterwards, the local server's own list comes back.
    const auto answer = [this](const std::string& path, const std::string& reply) {
        server.faults()->answer(path, {.body = reply}, 1);
    };
    // Only a part of a row: its value, without the braces around the row. The id and the status
    // are put in front of it below.
    const std::string row = R"("value":{"gameName":"Night Owls","limit":"FL","lowStakes":5,"highStakes":10,)"
                            R"("currencyType":"PLAY","gameType":"HOLDEM","numPlayers":2,"numSeats":6})";
    answer("/lobbyapi/lobbydata/games/update",
           R"({"fullId":1,"deltaId":2000000000,"rows":[{"id":9,"status":"NEW",)" + row + "}]}");
    ASSERT_TRUE(waitForText("Night Owls"));
    EXPECT_TRUE(Screen::findText("Stakes: 5/10"));

    // The list id changes from 1 to 2 and no row is sent. "Night Owls" can thus only vanish if the
    // app loads the whole list, which comes from the local server and doesn't contain that game.
    answer("/lobbyapi/lobbydata/games/update", R"({"fullId":2,"deltaId":1,"rows":[]})");
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("Night Owls"); }))
        << "a new list id must trigger a request for the whole list";
    EXPECT_TRUE(Screen::findText("JOIN"));

    // The empty list must be ready before the update fails, because the app may ask for it
    // straight afterwards. When "JOIN" disappears, the app has fetched it.
    answer("/lobbyapi/lobbydata/games/full", R"({"fullId":3,"rows":[]})");
    server.faults()->fail("/lobbyapi/lobbydata/games/update", 1);
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("JOIN"); }))
        << "after a failure, the list must be requested again";
}

/// When the whole list is requested again, it keeps its rows, but each gets a new record.
TEST_F(PokerLists, ShowTheCurrentStateOfATournament) {
    enterLobby();
    ASSERT_TRUE(waitForText("JOIN"));
    tap(waitFor("back_button"));
    pass(2);
    // Gives the whole list once, with the same tournament id each time, so that only the status
    // differs between two replies.
    const auto answer = [this](const std::string& status) {
        server.faults()->answer("/lobbyapi/lobbydata/tourns/full",
                                {.body = R"({"fullId":3,"rows":[{"id":50001,"value":{"tourn_name":"Night Owls",)"
                                         R"("tourn_start":4000000000000,"status":")" +
                                         status + "\"}}]}"},
                                1);
    };
    answer("OPEN_REG");
    tap(waitFor("poker_tournaments"));
    ASSERT_TRUE(waitForText("REGISTER"));
    // The id is already in the list. The row must take its button from the new record, which turns
    // "REGISTER" into "CLOSED".
    answer("ANNOUNCED");
    EXPECT_TRUE(waitForText("CLOSED"));
    EXPECT_TRUE(Screen::findText("Night Owls"));
}

TEST_F(PokerLists, ShowAnUnregistrationBeforeTheServersList) {
    enterLobby();
    ASSERT_TRUE(waitForText("JOIN"));
    tap(waitFor("back_button"));
    pass(2);
    // Without a count, so each reply stays in force until another one is set for the same path.
    const auto answer = [this](const std::string& path, const std::string& reply) {
        server.faults()->answer(path, {.body = reply});
    };
    // The path is cut short after "tourns" so that it covers the whole list as well as its
    // updates. It doesn't cover "tourn_detail".
    answer("/lobbyapi/lobbydata/tourns",
           R"({"fullId":3,"rows":[{"id":50001,"value":{"tourn_start":4000000000000,"status":"OPEN_REG"}}]})");
    // Replaces the players of the tournament with a single one.
    const auto listPlayer = [&](const std::string& name) {
        answer("/lobbyapi/lobbydata/tourn_detail", R"({"rows":[{"value":{"player_name":")" + name + "\"}}]}");
    };
    listPlayer("Ann");
    answer("/tournament/unregister", R"({"result":1})");
    tap(waitFor("poker_tournaments"));
    ASSERT_TRUE(waitForText("UNREGISTER"));
    pass(1);
    tap(waitForText("UNREGISTER"));
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    // For all this time the server still lists Ann. The app must trust its own unregistration and
    // not bring the button back.
    pass(20);
    EXPECT_FALSE(Screen::findText("UNREGISTER"));

    // Now the server's list has caught up with the unregistration. When Ann appears in it once
    // more, that must count as a new registration.
    listPlayer("Ben");
    pass(20);
    listPlayer("Ann");
    EXPECT_TRUE(waitForText("UNREGISTER")) << "the player has registered on another device";
}

TEST_F(PokerLists, CloseATournamentForAnEliminatedPlayer) {
    enterLobby();
    ASSERT_TRUE(waitForText("JOIN"));
    tap(waitFor("back_button"));
    pass(2);
    server.faults()->answer("/lobbyapi/lobbydata/tourns",
                            {.body = R"({"fullId":3,"rows":[{"id":50001,"value":{"status":"PLAYING"}}]})"});
    const auto list = [this](const std::string& entries) {
        server.faults()->answer("/lobbyapi/lobbydata/tourn_detail", {.body = R"({"rows":[)" + entries + "]}"});
    };
    // Two entries of the same player, one still in the tournament and one finished.
    const std::string in = R"({"value":{"player_name":"Ann","status":"REGISTERED"}})",
                      out = R"({"value":{"player_name":"Ann","status":"FINISHED"}})";
    list(in);
    tap(waitFor("poker_tournaments"));
    ASSERT_TRUE(waitForText("OPEN"));
    list(out);
    EXPECT_TRUE(waitForText("CLOSED"));
    // The active entry stands between two finished ones, so the result must not depend on the
    // first or the last entry alone.
    list(out + "," + in + "," + out);
    EXPECT_TRUE(waitForText("OPEN")) << "the player has entered again";
}

TEST_F(PokerLists, HelpAPlayerWhoseRegistrationWasRefused) {
    enterLobby();
    ASSERT_TRUE(waitForText("JOIN"));
    tap(waitFor("back_button"));
    pass(2);
    tap(waitFor("poker_tournaments"));
    // Tries to register and has the server refuse it once with the given code. It needs the list
    // of tournaments on the screen with nothing in front of it.
    const auto refuse = [this](const std::string& code) {
        server.faults()->answer("/tournament/register", {.body = R"({"result":0,"code":")" + code + "\"}"}, 1);
        // A failure here leaves only the lambda, not the test.
        ASSERT_TRUE(waitForText("REGISTER"));
        pass(1);
        tap(waitForText("REGISTER"));
        pass(1);
        tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    };
    refuse("INSUFFICIENT_FUNDS");
    ASSERT_TRUE(waitForText("You don't have enough Play Chips to enter this tournament."));
    tap(waitForText("BUY"));
    ASSERT_TRUE(waitFor("btnBuy")) << "the store must open";
    pass(1);
    // The store must be closed before the next attempt, which taps a button in the list.
    tap(waitFor("btnClose"));
    refuse("CUSTOMER_ALREADY_IN");
    ASSERT_TRUE(waitForText("You're already registered to the tournament."));
    // The refusal tells the app that the player is registered, so the row must now offer the
    // opposite.
    EXPECT_TRUE(waitForText("UNREGISTER"));
}

TEST_F(PokerLists, CanBeFiltered) {
    enterLobby();
    ASSERT_TRUE(waitForText("JOIN"));
    // The filters are created by hand and placed beside the list, under the same parent.
    const auto filters = make<PhoneFilters>();
    auto* const list = Screen::find<PokerGameList>();
    list->parent()->addChild(filters);
    // Must come before the request, since the options of the visible filter go into it.
    filters->showFilter(PokerLobbyTypes::SNG);
    list->requestFullGameList("POKER", "SIT_N_GO", "ALL", filters);
    ASSERT_TRUE(waitForText("VIEW"));
    EXPECT_EQ(request("/lobbyapi/lobbydata/tourns/full").field("status"), "")
        << "the option REGISTERING must be sent as an empty status";

    filters->showFilter(PokerLobbyTypes::FAST);
    // Rebuilds the list from the rows that are already loaded, so the result can be checked at
    // once, without waiting for a reply.
    list->rebuildGameList();
    EXPECT_TRUE(Screen::findText("VIEW")) << "all tournaments in the list are hold'em";
    filters->showFilter(PokerLobbyTypes::HOME);
    list->rebuildGameList();
    EXPECT_FALSE(Screen::findText("VIEW")) << "without a filter for its type, the list must be empty";
}

}  // namespace

}  // namespace app
