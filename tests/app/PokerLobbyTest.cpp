/*
 * Drives the tournament lobby of the running app against the local server, from registration to
 * observing a table or taking a seat. Most tests begin with open(), which enters the list and
 * opens one tournament from it, then tap buttons by their picture names and wait for texts to
 * appear. pass() lets time go by between these steps, so that replies and regular updates can
 * arrive. A fault set through server.faults() has to be in place before the step that sends the
 * request concerned. Tests that need a special state change it through server.house() and release
 * that pointer before the app needs an answer.
 */
#include "core/Readers.h"
#include "lobby/PhonePokerGameListItem.h"
#include "localserver/poker/PokerCalendar.h"
#include "managers/GameManagerVozudi.h"
#include "poker/PokerSeat.h"
#include "pokerlobby/ListPanels.h"
#include "services/ListItemVO.h"
#include "services/UserInfo.h"
#include "shell/Main.h"
#include "shell/MobileWindowManager.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

struct PokerLobby : RunningApp {
    /// Opens the lobby of the tournament in this row of the list.
    void open(size_t row) {
        enterLobby();
        UserInfo::getInstance().nickName = "Ann";
        tap(waitFor("poker_sng"));
        ASSERT_TRUE(waitForText("VIEW"));
        pass(1);
        // The row is the index among the buttons of this type on the screen, counted from 0. The
        // wait for VIEW comes first because there are no rows to count until the list is shown.
        tap(waitFor<LabelMultiMovieButton>(row));
        ASSERT_TRUE(waitFor("PokerLobby_Background"));
        ASSERT_TRUE(waitForText("Places Paid: "));
        pass(1);
    }
    /// How often the player is in the tournament's list of players.
    static long ownEntries() {
        // Reads the data behind the panel and not the visible texts, and counts the matches so
        // that a duplicate entry is noticed too. The panel must be on the screen, since the
        // pointer is used without a check.
        const auto& players = Screen::find<pokerlobby::PlayerListPanel>()->currentPlayerList;
        const std::string id = UserInfo::getInstance().customerID;
        return std::ranges::count_if(players,
                                     [&](const auto& one) { return core::textOf(at(one, "customer_id")) == id; });
    }
    /// The text field is wider than its tab.
    void openTab(std::string_view heading) { tapPoint(waitForText(heading), {20, 15}); }
};

TEST_F(PokerLobby, RegistersAndUnregistersThePlayer) {
    open(2);
    takePicture("open");
    openTab("Blinds Structure");
    ASSERT_TRUE(waitForText("#2"));
    pass(0.5);
    takePicture("blinds");

    const auto setBalance = [this](localserver::Chips chips) {
        // The player of the app is recognised by having a session, so this relies on nobody else
        // being logged in at the server.
        server.house()->players.find([](const auto& one) { return !one.session.empty(); })->balance = chips;
    };
    // Chips are counted in hundredths: 600'00 is the number 60,000 and is shown as 600. That is
    // less than the 2,500 + 250 = 2,750 that the tournament costs, so the dialog opens for a
    // player who can't pay yet.
    setBalance(600'00);
    // Changing the balance at the server doesn't tell the app about it. The app has to ask, and
    // the pause lets the reply arrive before the dialog opens.
    UserInfo::getInstance().requestCustomerBalance();
    pass(1);
    tap(waitFor("PokerLobby_RegisterButton"));
    EXPECT_TRUE(waitForText("Buy-In: 2,500 + 250"));
    EXPECT_TRUE(waitForText("Available Balance: 600 PLAY"));
    // The dialog is still open here, so it must replace the balance that it already shows. With
    // 50,000 chips the player can afford the 2,750.
    setBalance(50'000'00);
    UserInfo::getInstance().requestCustomerBalance();
    EXPECT_TRUE(waitForText("Available Balance: 50,000 PLAY")) << "the player has bought chips meanwhile";
    pass(1);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitForText("You have successfully registered to this tournament."));
    takePicture("registered");
    // The confirmation and the success message use the same button picture. Waiting for the
    // message's text first makes sure that this tap closes the message and doesn't hit the
    // confirmation again.
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    // Five seconds are well below the 31 that other tests wait for a regular update, so the entry
    // counted next must come from the registration itself.
    pass(5);
    EXPECT_EQ(ownEntries(), 1) << "the player must not wait for the next regular update";
    tap(waitFor("PokerLobby_UnregisterButton"));
    ASSERT_TRUE(waitForText("You have successfully unregistered from this tournament."));
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    EXPECT_TRUE(waitFor("PokerLobby_RegisterButton"));
    pass(5);
    EXPECT_EQ(ownEntries(), 0);

    // The lobby is closed before the reply, and opened again.
    server.faults()->delay("/tournament/register", std::chrono::seconds(5), 1);
    // The delay of five seconds holds for one request. The lobby is closed right after the
    // confirmation, so the reply arrives when the window that asked for it is gone.
    tap(waitFor("PokerLobby_RegisterButton"));
    pass(1);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    tap(waitFor("Poker_HUD_CloseBtn"));
    EXPECT_TRUE(waitForText("VIEW")) << "the list must be shown again";
    pass(1);
    tap(waitFor<LabelMultiMovieButton>(2));
    // The order of these two checks matters. The reopened lobby first offers registration, because
    // the delayed reply is still on its way, and must then change to the other button without any
    // tap.
    EXPECT_TRUE(waitFor("PokerLobby_RegisterButton"));
    EXPECT_TRUE(waitFor("PokerLobby_UnregisterButton"));
}

TEST_F(PokerLobby, ListsThePlayerOnceIfTheServersListIsLate) {
    enterLobby();
    boost::json::object tournament;
    {
        // The server waits while this pointer exists, so the block ends before the lobby is
        // launched and needs replies.
        const auto house = server.house();
        // Tries one id after another from 50'001 until an open tournament that isn't a sit-and-go
        // is found. Ids without a tournament give null and are skipped. There is no upper limit,
        // so the server must offer such a tournament.
        for (int id = 50'001; tournament.empty(); ++id)
            if (const auto* const one = house->poker->find(id); one && !one->format.isSitAndGo && one->isOpen())
                tournament = {{"id", id}, {"value", one->describe()}};
    }
    // Launches the scene directly with the server's own description, in the same form of id and
    // value that the list replies use, so no row has to be found.
    Screen::find<Main>()->dispatch(
        SceneEvents::LAUNCH_POKER_SCENE,
        {.scene = "PokerTourneyLobbyScene", .gameVO = std::make_shared<PokerTournamentVO>(tournament)});
    ASSERT_TRUE(waitForText("Places Paid: "));
    pass(1);
    tap(waitFor("PokerLobby_RegisterButton"));
    pass(1);
    // The next request for the full list gets no players, as if the server hadn't noted the
    // registration yet. The entry counted after five seconds can therefore only be the one that
    // the app has added itself.
    server.faults()->answer("tourn_detail/full", {.body = R"({"fullId":1,"rows":[]})"}, 1);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitForText("You have successfully registered to this tournament."));
    pass(5);
    EXPECT_EQ(ownEntries(), 1);
    // By now a later reply contains the server's own entry for the player. If the app kept its
    // entry beside it, the count would be 2.
    pass(30);
    EXPECT_EQ(ownEntries(), 1) << "the server's entry must replace the one that the app has added";
}

/// The app calculates the ranks itself, because the server's ranks may be older than the chip counts.
TEST_F(PokerLobby, ShowsPlayersAndTables) {
    const auto answer = [this](const std::string& path, const char* reply) {
        server.faults()->answer("/lobbyapi/" + path, {.body = reply}, 1);
    };
    answer("tourn_launch/info", R"({"id":7,"name":"Late Night","status":"PLAYING","rebuys":true,"addons":true,
        "rebuys_count":4,"addOns_count":1,"rebuy_remaining_period":95000})");
    // Each row covers one case: two equal scores, a repeated entry, a player who is out, a
    // refunded one and a row without a value. The rows aren't sorted by score, so the order on the
    // screen has to come from the app.
    answer("lobbydata/tourn_detail/full", R"({"fullId":5,"rows":[
        {"id":1,"value":{"player_name":"Cy","status":"REGISTERED","score":500,"game_id":3002}},
        {"id":2,"value":{"player_name":"bob","status":"REGISTERED","score":900,"game_id":3001}},
        {"id":3,"value":{"player_name":"Al","status":"REGISTERED","score":900,"game_id":3001,"entry_index":2}},
        {"id":4,"value":{"player_name":"Out","status":"FINISHED","score":0,"current_ranking":4}},
        {"id":5,"value":{"player_name":"Refunded","status":"REFUNDED"}},{"id":6}]})");
    open(2);
    takePicture("running");
    // The period is given in milliseconds: 95000 are 95 seconds, shown as 01:35. The counts 4 and
    // 1 cover the plural and the singular.
    EXPECT_TRUE(Screen::findText("4 re-buys and 1 Add-on. (01:35 remaining)"));
    // No table has been tapped yet, so the lobby has chosen 3001 by itself.
    EXPECT_TRUE(Screen::findText("Table #3001"));
    EXPECT_TRUE(Screen::findPicture("PokerLobby_ObserveButton"));
    EXPECT_FALSE(Screen::findText("Refunded"));
    const auto* const panel = Screen::find<pokerlobby::PlayerListPanel>();
    ASSERT_TRUE(panel);
    std::string ranking;
    for (const auto& player : panel->currentPlayerList)
        ranking += core::textOf(at(player, "player_name")) + core::textOf(at(player, "current_ranking")) + " ";
    // Al and bob share rank 1 with 900 points, so Cy with 500 gets rank 3 and not 2. Al comes
    // before bob although bob's row arrives first, and the entry index 2 is added to the name as
    // [2]. Out keeps the rank 4 from the server, while the refunded player and the row without a
    // value are left out.
    EXPECT_EQ(ranking, "Al [2]1 bob1 Cy3 Out4 ");

    tap(waitForText("3002"));
    EXPECT_TRUE(waitForText("Table #3002"));
    // The list id 5 is that of the full list, so this update belongs to it, and without rows it
    // changes no player.
    answer("lobbydata/tourn_detail/update", R"({"fullId":5,"deltaId":1,"rows":[]})");
    pass(31);
    EXPECT_TRUE(Screen::findText("Table #3002")) << "an update must keep the selection";

    // The update has another list id, so the app must request the whole list.
    answer("lobbydata/tourn_detail/update", R"({"fullId":6})");
    // The prepared full list was used up by the first request. The second one reaches the server's
    // real list, which has no bob, so his disappearance proves that the whole list was loaded
    // again.
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("bob"); }));
}

TEST_F(PokerLobby, ToleratesIncompleteReplies) {
    const auto answer = [this](const std::string& path, const char* reply) {
        server.faults()->answer("/lobbyapi/" + path, {.body = reply});
    };
    // The description is HTML: the tags are dropped, the line break becomes a new line and the
    // entity becomes a plain character. The other replies leave out fields or have null in place
    // of objects.
    answer("tourn_launch/info", R"({"status":"PLAYING","description":"<html>Bring<br>a <b>friend</b> &amp; chips"})");
    answer("tourn_launch/stats", R"({"current_blind":{},"next_blind":null})");
    answer("tourn_launch/prize", R"({"details":[{},{"type":"TICKET"},null,{"percent":"all"}]})");
    answer("tourn_launch/blind", R"([{},null,{"small_blind":1500,"big_blind":3000,"ante":250}])");
    answer("lobbydata/tourn_detail/full", R"({"rows":[{"value":{}},{"value":{"status":"REGISTERED"}},{"id":3,"value":
        {"status":"PLAYING","game_id":7}},null,{"id":4,"value":{"status":"FINISHED"}}]})");
    open(2);
    takePicture("hollow");
    EXPECT_TRUE(Screen::findText("Bring\na friend & chips"));
    // No row in the reply has a player name, so the list has to show a substitute.
    EXPECT_TRUE(Screen::findText("Mystery Man"));
    // The first tab is opened twice, because a second tap on the selected tab must leave its
    // contents visible.
    for (const char* tab : {"Blinds Structure", "Blinds Structure", "Payouts Structure"}) {
        openTab(tab);
        pass(0.5);
        // The blinds of 1500 and 3000 are shortened to 1.5k/3k. They are in the third level, after
        // an empty one and a null, so finding them shows that the list doesn't stop at the bad
        // entries. On the other tab they must be gone.
        EXPECT_EQ(Screen::findText("1.5k/3k") != nullptr, tab == std::string("Blinds Structure"));
    }
    // The only table in the reply is number 7, so that is the one the button tries to open.
    tap(waitFor("PokerLobby_ObserveButton"));
    EXPECT_TRUE(waitForText("This game is not open at the moment.")) << "there is no such table";
    tap(waitForText("OK"));

    const boost::json::object tournament{{"id", 9}, {"launchType", "POKER"}};
    GameManagerVozudi::getInstance().dispatch(GameManagerVozudi::GAME_READY_TO_LAUNCH,
                                              {{{"TID", 7}}, std::make_shared<GameVO>(tournament)});
    EXPECT_TRUE(waitForText("This game is not open at the moment.")) << "the server hasn't named the table";
    EXPECT_FALSE(MobileWindowManager::instance().hasWindowsOpen());
}

TEST_F(PokerLobby, OpensAlthoughAPictureOfADialogIsDamaged) {
    // The body is a web page where a picture is expected, so it can't be decoded. The picture
    // belongs to another dialog, and its failure must not show an error over the lobby.
    server.faults()->answer("dialog/optin/email_bg.jpg", {.body = "<html>Please log in to our Wi-Fi.</html>"});
    open(2);
    EXPECT_FALSE(Screen::findText("There was an issue loading"));
}

TEST_F(PokerLobby, OpensTheTableForTheLastPlayer) {
    // The tournament in the first row lacks a single player, so this registration fills it and the
    // invitation to the table follows at once.
    open(0);
    tap(waitFor("PokerLobby_RegisterButton"));
    pass(1);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitForText("TOURNAMENT READY!"));
    pass(1);
    takePicture("ready");
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitForText("Hand ID:"));
    pass(3);
    takePicture("table");
    EXPECT_FALSE(Screen::findPicture("PokerLobby_Background"));
}

/// In editions with several windows, the lobby of a sit-and-go stays open when the game starts.
TEST_F(PokerLobby, ContinuesWithTheIdOfTheRunningGame) {
    open(1);
    constexpr const char* INFO = "/lobbyapi/tourn_launch/info";
    // The window is registered under the id that the app sends in its request, so the test takes
    // it from there.
    const std::string before = request(INFO).field("launch_cfg_id");
    auto& windows = MobileWindowManager::instance();
    // Called directly to stand for the start of the game. The window must move from the old id to
    // the new one, along with its tab, and the old id must no longer lead to a window.
    windows.startSNGTournament(before, "150099");
    EXPECT_FALSE(windows.getWindow(before));
    ASSERT_TRUE(windows.getWindow("150099"));
    EXPECT_EQ(windows.getTab("150099")->text(), "150099");
    // The app repeats this request from time to time. The test waits until one carries the id of
    // the running game.
    ASSERT_TRUE(waitUntil([&] { return request(INFO).field("tournament_id") == "150099"; }));
    EXPECT_FALSE(Screen::findPicture("PokerLobby_RegisterButton"));

    tap(waitFor("Poker_HUD_CloseBtn"));
    ASSERT_TRUE(waitForText("Duel"));
    EXPECT_FALSE(windows.hasWindowsOpen());
    // Gives the list time for a regular update before the row is compared. The new id belongs to
    // the window and must not have reached the row's own data.
    pass(31);
    EXPECT_EQ(Screen::find<PhonePokerGameListItem>(1)->gameVO()->id(), before)
        << "the row must still contain the same tournament";
}

TEST_F(PokerLobby, LetsThePlayerObserveATable) {
    {
        const auto house = server.house();
        house->pass(30);
        // Ben takes the missing seat of a tournament, so that it starts without the player of the
        // app. The loop ends when his balance has changed, which shows that a registration was
        // accepted and paid.
        localserver::Player& ben = house->players.add("Ben", 50'000'00);
        for (int id = 50'001; ben.balance == 50'000'00; ++id)
            if (const auto* const one = house->poker->find(id); one && one->format.name == "The Last Chair")
                house->tournaments.registerPlayer(ben, id, "", house->now());
    }
    // The tournament that is being played comes after the open ones.
    open(localserver::SIT_AND_GOS.size());
    takePicture("played");
    tap(waitFor("PokerLobby_ObserveButton"));
    ASSERT_TRUE(waitForText("Current Hand ID:"));
    pass(40);
    takePicture("watched");
    // Tapping a seat as an observer is recorded in the picture, and afterwards the close button
    // must still lead back to the list.
    tap(waitFor<poker::PokerSeat>());
    pass(1);
    takePicture("tapped");
    tap(waitFor("Poker_HUD_CloseBtn"));
    EXPECT_TRUE(waitForText("VIEW"));
}

/// A player who declines the invitation can take the seat later, in the tournament's lobby.
TEST_F(PokerLobby, KeepsTheSeatAfterADeclinedInvitation) {
    open(0);
    tap(waitFor("PokerLobby_RegisterButton"));
    pass(1);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitForText("TOURNAMENT READY!"));
    pass(1);
    // The path covers both the full list and its updates. The fault is set before the answer NO,
    // so that it hits the next request of the lobby.
    server.faults()->fail("/lobbyapi/lobbydata/tourn_detail/", 1);
    tap(waitForText("NO"));
    ASSERT_TRUE(waitFor("PokerLobby_TakeSeatButton")) << "the failed request must be repeated";
    ASSERT_TRUE(waitForText("Table #"));
    pass(1);
    takePicture("running");
    // The button doesn't depend on the table that the player has selected in the list.
    using pokerlobby::TableListPanel;
    Screen::find<TableListPanel>()->dispatchBubbling(TableListPanel::TABLE_SELECTED, {"7"});
    tap(waitFor("PokerLobby_TakeSeatButton"));
    ASSERT_TRUE(waitForText("Current Hand ID:"));
    pass(2);
    takePicture("seated");
    // open() sets the name Ann in the app alone and not at the server, so the seat may show either
    // name.
    EXPECT_TRUE(Screen::findText("Ann") || Screen::findText("Guest 1"));
}

}  // namespace

}  // namespace app
