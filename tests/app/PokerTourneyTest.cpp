/*
 * Takes a player through the local server's scheduled tournaments: registration, the call to the
 * table, rebuys, moves between tables, prizes and the return after a lost connection. The tests
 * act on both ends. They tap through the app's screens, and they change the server's clock, chips
 * and replies directly to reach a situation quickly. A typical test enters the lobby, registers,
 * calls begin() and waits for the hand number that shows an open table. The helpers for chips work
 * on the server's own tables, so they need a player who has been seated.
 */
#include "lobby/PhonePokerGameListItem.h"
#include "localserver/poker/PokerCalendar.h"
#include "localserver/poker/TournamentTable.h"
#include "platform/controls/TextInput.h"
#include "services/ListItemVO.h"
#include "shell/MobileWindowManager.h"
#include "tests/app/PokerTableFixture.h"

namespace app {

namespace {

/// The confirming button of a dialog, whatever its label is.
constexpr const char* YES = "redivavizaz_dialog_yes_btn_001";

/// A player of the local server's scheduled tournaments. The tests can start a tournament at any time.
struct PokerTourney : PokerTableFixture {
    /// The next tournament with this name.
    localserver::PokerTournament& tournament(std::string_view name) {
        // Tries the ids upwards from 50'001 and skips unused ones, so the lowest id wins if a name
        // occurs twice. Nothing else ends the loop: the name must belong to an existing
        // tournament.
        const auto house = server.house();
        for (int id = 50'001;; ++id)
            if (auto* const one = house->poker->find(id); one && one->format.name == name) return *one;
    }
    /// Taps the button in the tournament's row of the list.
    void tapRow(const std::string& name) {
        // The name and the button share a parent, the row. The name must already be on the screen,
        // because its text is used without a check.
        tap(Screen::find<LabelMultiMovieButton>(0, Screen::findText(name)->parent()));
    }
    // Moves the server's clock to 3 seconds before the start. The start is given in milliseconds:
    // with 1'000'000 and a clock at 400, the clock advances by 1000 - 400 - 3 = 597 seconds.
    void begin(const localserver::PokerTournament& one) {
        const auto house = server.house();
        house->ahead += one.describe().at("tourn_start").as_int64() / 1000 - house->now() - 3;
    }
    /// Opens the tournament's lobby. The list has no button for it.
    void openLobby(const localserver::PokerTournament& one) {
        // Has the shape of a list row, an id with the description as its value, because the
        // tournament's VO is built from such a row.
        const boost::json::object row{{"id", one.id}, {"value", one.describe()}};
        Screen::find<Main>()->dispatch(
            SceneEvents::LAUNCH_POKER_SCENE,
            {.scene = "PokerTourneyLobbyScene", .gameVO = std::make_shared<PokerTournamentVO>(row)});
        // A failed ASSERT only leaves this helper. The calling test goes on and fails at a later
        // step.
        ASSERT_TRUE(waitForText("Places Paid: "));
        pass(1);
    }
    // Needs the tournament's lobby on the screen. The message about the success stays open, so a
    // caller that wants to use the lobby again must close it with YES.
    void registerInLobby() {
        tap(waitFor("PokerLobby_RegisterButton"));
        pass(1);
        tap(waitFor(YES));
        ASSERT_TRUE(waitForText("You have successfully registered to this tournament."));
    }
    /// The player's chips at the table.
    localserver::Chips& chips(const localserver::PokerTournament& one) {
        // Looks up the table and the seat on every call, because the server can move the player to
        // another table. Fetch the chips anew in each check of a wait instead of keeping the
        // reference. The player must be seated.
        const auto house = server.house();
        auto& table = dynamic_cast<localserver::TournamentTable&>(house->tables[one.tableOf(*player)]);
        return table.chips(table.seatFor(*player));
    }
    /// Takes the chips of all other players at the player's table. At other tables, `survivors` players keep theirs.
    void takeOthersChips(const localserver::PokerTournament& one, int survivors) {
        const auto house = server.house();
        // Several players share a table, and the set keeps each number once. Rows without a
        // game_id belong to no table and are skipped.
        std::set<int> tables;
        for (const auto& row : one.playerRows())
            if (const auto* const number = row.at("value").as_object().if_contains("game_id"))
                tables.insert(number->to_number<int>());
        for (const int number : tables) {
            auto& table = dynamic_cast<localserver::TournamentTable&>(house->tables[number]);
            // The player's own seat is never touched. The count of survivors runs across all other
            // tables together: with 2, the first two players found there keep their chips and the
            // third loses them. At the player's table, seatFor() is not negative, so the count
            // isn't used up there.
            for (int seat = 0; seat < table.seatCount(); ++seat)
                if (table.playerIn(seat) && table.playerIn(seat) != player &&
                    (table.seatFor(*player) >= 0 || survivors-- <= 0))
                    table.chips(seat) = 0;
        }
    }
};

// Covers the three ways to get more chips: a rebuy on request, an automatic one and the add-on
// during the break. The order matters, because the rebuys end when the break begins.
TEST_F(PokerTourney, SellsRebuysAndAddOns) {
    enterLobby();
    tap(waitFor("poker_tournaments"));
    ASSERT_TRUE(waitForText("Second Chances"));
    pass(1);
    tapRow("Second Chances");
    pass(1);
    takePicture("registration");
    tap(waitFor(YES));
    ASSERT_TRUE(waitForText("registered to the tournament \"Second Chances\""));
    // The first tap on YES confirmed the registration. This one closes the message about it.
    tap(waitFor(YES));
    // The player is called to the table while registering for another tournament.
    tapRow("Lamplight Classic");
    ASSERT_TRUE(waitForText("Available Balance:"));
    auto& one = tournament("Second Chances");
    begin(one);
    ASSERT_TRUE(waitForText("Current Hand ID:"));
    // The dialog for the other tournament must give way to the table.
    EXPECT_FALSE(Screen::findText("Available Balance:"));
    ASSERT_TRUE(waitForText("AUTO REBUY"));
    pass(2);
    takePicture("rebuys");

    press("REBUY");
    ASSERT_TRUE(waitForText("Purchase a rebuy?"));
    pass(0.5);
    takePicture("rebuy");
    tap(waitFor(YES));
    // Chips are counted in hundredths, so 3'000'00 is 3,000 chips, the stack a player starts with.
    // More than that can be reached here through the rebuy.
    EXPECT_TRUE(waitUntil([&] { return chips(one) > 3'000'00; }));

    // With AUTO REBUY, a player without chips gets new ones without being asked.
    tap(waitForText("AUTO REBUY"));
    const size_t bought = allSent("IPTournRebuyReq").size();
    // Takes the chips again in every check, since the hand goes on and could give the player some
    // back. Once the request has been sent, the chips are left alone. Otherwise, the wait below
    // might never see the new ones.
    ASSERT_TRUE(waitUntil([&] {
        if (allSent("IPTournRebuyReq").size() == bought) chips(one) = 0;
        return allSent("IPTournRebuyReq").size() > bought;
    }));
    EXPECT_FALSE(Screen::findText("Purchase a rebuy?"));
    EXPECT_TRUE(waitUntil([&] { return chips(one) > 0; }));

    // Ten minutes later, the tournament has its break, and the add-on is offered without a tap.
    server.house()->ahead += 600;
    ASSERT_TRUE(waitForText("Purchase an addon?"));
    pass(0.5);
    takePicture("addon");
    // Declining the offer must not use it up: the ADDON button still opens the same question.
    tap(waitFor("redivavizaz_dialog_no_btn_001"));
    pass(0.5);
    takePicture("break");
    EXPECT_FALSE(Screen::findText("AUTO REBUY"));
    press("ADDON");
    ASSERT_TRUE(waitForText("Purchase an addon?"));
    // Read during the break, when no hand changes the stack, so the add-on must account for
    // exactly 2,000 chips.
    const localserver::Chips before = chips(one);
    tap(waitFor(YES));
    EXPECT_TRUE(waitUntil([&] { return chips(one) == before + 2'000'00; }));
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("ADDON"); })) << "the add-on must end with the break";

    // On a phone, the player can switch between the table and the tournament's lobby.
    MobileWindowManager::instance().showTournamentLobby(std::to_string(one.number), false);
    ASSERT_TRUE(waitFor("PokerLobby_TakeSeatButton"));
    pass(1);
    takePicture("lobby");
    tap(waitFor("PokerLobby_TakeSeatButton"));
    EXPECT_TRUE(waitForText("Current Hand ID:"));
    EXPECT_TRUE(waitForText(NAME));
}

// Follows one player from the registration to the first place, including a move to another table
// that happens while the app is cut off.
TEST_F(PokerTourney, PaysThePrize) {
    enterLobby();
    auto& one = tournament("Everybody's Game");
    openLobby(one);
    registerInLobby();
    tap(waitFor(YES));
    tap(waitFor("Poker_HUD_CloseBtn"));
    // Read after the registration, so that only the prize can change the difference checked at the
    // end.
    const localserver::Chips before = player->balance;
    begin(one);
    ASSERT_TRUE(waitForText("Current Hand ID:"));
    ASSERT_TRUE(waitUntil([&] { return one.tableOf(*player) > 0; }));
    const int table = one.tableOf(*player);
    // The app must have taken its seat before the connection goes down. Otherwise, the test would
    // check a first arrival instead of a move.
    ASSERT_TRUE(waitUntil([&] { return !allSent("IPStandbyOff").empty(); }));

    // When a table has lost most of its players, the others move to another table. The player's connection is down.
    server.setTablesOpen(false);
    takeOthersChips(one, 2);
    ASSERT_TRUE(waitUntil([&] { return one.tableOf(*player) != table; }));
    // Opened only after the move, so the app has to find out about the new table by itself.
    server.setTablesOpen(true);
    takePicture("called");
    // The hand number starts with the table's number, which tells the new table from the old one.
    ASSERT_TRUE(waitForText("Current Hand ID: " + std::to_string(one.tableOf(*player))));
    pass(3);
    takePicture("moved");
    EXPECT_TRUE(Screen::findText(NAME));

    // One pass isn't enough: players in a running hand can still win chips, and the two survivors
    // now have to lose theirs, too.
    ASSERT_TRUE(waitUntil([&] {
        takeOthersChips(one, 0);
        return Screen::findText("You've finished #1 in this tournament and won 1,500 chips!") != nullptr;
    }));
    pass(1);
    takePicture("prize");
    EXPECT_EQ(player->balance - before, 1'500'00);
    EXPECT_EQ(player->biggestWin, 1'500'00) << "the profile must show it";
    tap(waitForText("OK"));
    EXPECT_TRUE(waitFor("slots"));
}

// The app must learn of an invitation even if the reply to the registration comes late, gets lost,
// or the invitation itself is cut off. Each fault applies to a single request, so the next attempt
// goes through.
TEST_F(PokerTourney, InvitesAPlayerWhoMissedTheReply) {
    enterLobby();
    // Registers from the list and goes back at once, without waiting for the reply.
    const auto enter = [this](const char* name) {
        tap(waitFor("poker_tournaments"));
        ASSERT_TRUE(waitForText(name));
        pass(1);
        tapRow(name);
        pass(1);
        tap(waitFor(YES));
        tap(waitFor("back_button"));
        pass(2);
    };
    // The app sends its registrations as one text, separated by commas. A comma therefore proves
    // that there are at least two.
    const auto tokens = [this] { return request("/tournament/check-invitations").field("tokens"); };
    server.faults()->delay("/tournament/register", std::chrono::seconds(1), 1);
    enter("Everybody's Game");
    EXPECT_TRUE(waitUntil([&] { return !tokens().empty(); })) << "the player left the list before the reply";
    server.faults()->cut("/tournament/register", 1);
    enter("Lamplight Classic");
    EXPECT_TRUE(waitUntil([&] { return tokens().find(',') != std::string::npos; })) << "the reply was lost";

    auto& one = tournament("Everybody's Game");
    begin(one);
    ASSERT_TRUE(waitUntil([&] { return one.isPlaying(); }));
    // Loses one reply about invitations after the tournament has started, so only a further query
    // can bring the player to the table.
    server.faults()->cut("/tournament/check-invitations", 1);
    ASSERT_TRUE(waitForText("Current Hand ID:")) << "the invitation must be repeated";
    tap(waitFor("Poker_HUD_CloseBtn"));
    pass(2);
    // The player has closed the first tournament's table. Another registration with a lost reply
    // starts the queries again, and they must not reopen that table.
    server.faults()->cut("/tournament/register", 1);
    enter("Second Chances");
    pass(3);
    EXPECT_FALSE(MobileWindowManager::instance().hasWindowsOpen()) << "the player has left that tournament";
}

// An invitation belongs to an account, not to the device. A second account signs in while the
// first one is registered, then the first one returns.
TEST_F(PokerTourney, InvitesOnlyTheRegisteredPlayer) {
    enterLobby();
    const auto openList = [this] {
        tap(waitFor("poker_tournaments"));
        ASSERT_TRUE(waitForText("Everybody's Game"));
        pass(2);
    };
    /// Signs out and in again, possibly as another player on the same device.
    const auto signInAgain = [this] {
        Screen::find<Main>()->showLogoutScene({.silent = true});
        tap(waitForText("PLAY AS GUEST"));
        // The starting balance shows that the lobby is ready for the new session.
        ASSERT_TRUE(waitForText("50,000"));
        pass(2);
    };
    openList();
    tap(waitForText("REGISTER"));
    pass(1);
    tap(waitFor(YES));
    ASSERT_TRUE(waitForText("You have successfully registered"));
    tap(waitFor(YES));
    ASSERT_TRUE(waitForText("UNREGISTER"));

    // Without its device, the first account isn't recognised, and the next sign-in as a guest
    // creates another one. The variable player still means the first account.
    const std::string device = std::exchange(player->device, "");
    signInAgain();
    UserInfo::getInstance().nickName = "Rob";
    openList();
    takePicture("somebody else");
    EXPECT_FALSE(Screen::findText("UNREGISTER"));
    begin(tournament("Everybody's Game"));
    // Far longer than the 3 seconds until the start, so an invitation for the wrong account would
    // have arrived by now.
    pass(40);
    EXPECT_FALSE(MobileWindowManager::instance().hasWindowsOpen());

    // Frees the device from the second account before the first one gets it back. In the opposite
    // order, the search could find either of them.
    server.house()->players.find([&](const auto& one) { return one.device == device; })->device = "";
    player->device = device;
    // The list of registrations fails once at the sign-in. The seat must be found nevertheless.
    server.faults()->fail("get-customer-waitlist", 1);
    signInAgain();
    EXPECT_TRUE(waitForText("Current Hand ID:")) << "the registered player must get the seat back";
}

/// The dialog for a protected tournament has a field for the password.
TEST_F(PokerTourney, AsksForThePassword) {
    enterLobby();
    server.house()->ahead += 900;
    pass(3);
    tap(waitFor("poker_tournaments"));
    ASSERT_TRUE(waitForText("Members' Night"));
    pass(1);
    takePicture("list");
    // Starts from the row each time, so a second attempt gets a new dialog with an empty field.
    // The password also names the picture.
    const auto enter = [&](const char* password) {
        tapRow("Members' Night");
        pass(1);
        type(waitFor<controls::TextInput>(), password);
        takePicture(password);
        tap(waitFor(YES));
    };
    enter("sesame");
    ASSERT_TRUE(waitForText("Sorry, the password entered was incorrect. Please try again."));
    pass(0.5);
    // Closes the message about the wrong password, which would cover the list.
    tap(waitFor(YES));
    pass(1);
    enter("lantern");
    EXPECT_TRUE(waitForText("registered to the tournament \"Members' Night\""));
}

TEST_F(PokerTourney, ReturnsThePlayerToTheTable) {
    enterLobby();
    tap(waitFor("poker_tournaments"));
    ASSERT_TRUE(waitForText("REGISTER"));
    pass(1);
    tap(waitForText("REGISTER"));
    pass(1);
    tap(waitFor(YES));
    ASSERT_TRUE(waitForText("You have successfully registered"));
    tap(waitFor(YES));
    // Relies on the first REGISTER button of the list belonging to this tournament.
    begin(tournament("Everybody's Game"));
    ASSERT_TRUE(waitForText("Current Hand ID:"));
    pass(2);
    // The app reconnects after a lost connection.
    server.house()->tables.disconnectAll();
    ASSERT_TRUE(waitUntil([&] { return allSent("IPGameStatusQuery").size() == 2; }));
    pass(1);
    // The stack is still the one from the start, so the server has restored the seat and not sold
    // a new one.
    EXPECT_TRUE(Screen::findText("3,000"));
    EXPECT_TRUE(Screen::findText("SIT OUT NEXT HAND")) << "the player must keep the seat";
    takePicture("line");
    tap(waitFor("Poker_HUD_CloseBtn"));
    ASSERT_TRUE(waitForText("REGISTER"));
    pass(1);
    // Running tournaments are listed below those that are open for registration.
    swipe(waitForText("REGISTER"), {0, -400});
    pass(2);
    takePicture("left");
    LabelMultiMovieButton* open = nullptr;
    // Goes through the buttons until one reads OPEN. If there is none, the search ends with a null
    // pointer, which the next check catches.
    for (size_t i = 0; (open = Screen::find<LabelMultiMovieButton>(i)) && open->text() != "OPEN";) ++i;
    ASSERT_TRUE(open);
    tap(open);
    EXPECT_TRUE(waitForText("Current Hand ID:"));
    EXPECT_TRUE(waitForText(NAME));
    pass(1);
    takePicture("returned");
    EXPECT_FALSE(Screen::findText("GET CHIPS")) << "tournament chips can't be bought at any time";
}

// Joins a tournament that is already running, loses all chips and enters the same tournament once
// more.
TEST_F(PokerTourney, AllowsLateRegistrationAndReentry) {
    enterLobby();
    auto& one = tournament("Lamplight Classic");
    begin(one);
    ASSERT_TRUE(waitUntil([&] { return one.isPlaying(); }));
    openLobby(one);
    EXPECT_TRUE(Screen::findText("LATE REG"));
    takePicture("late");
    registerInLobby();
    // A late player is asked at once whether to go to the table, since there is no start to wait
    // for.
    ASSERT_TRUE(waitForText("TOURNAMENT READY!"));
    pass(1);
    takePicture("ready");
    tap(waitForText("YES"));
    ASSERT_TRUE(waitForText("Current Hand ID:"));
    pass(2);
    // The player has no table before being seated and after dropping out, and chips() needs one.
    // The text ends before the place, which depends on how many others are left.
    ASSERT_TRUE(waitUntil([&] {
        if (one.tableOf(*player)) chips(one) = 0;
        return Screen::findText("You've finished #") != nullptr;
    }));
    pass(1);
    takePicture("out");
    tap(waitForText("OK"));
    ASSERT_TRUE(waitFor("slots"));

    openLobby(one);
    takePicture("again");
    registerInLobby();
    EXPECT_FALSE(Screen::findPicture("PokerLobby_RegisterButton")) << "the player must not be able to register twice";
    pass(1);
    takePicture("entered");
    tap(waitFor(YES));
    // After the second entry, the test takes the way through the lobby's own button instead of the
    // question.
    tap(waitFor("PokerLobby_TakeSeatButton"));
    EXPECT_TRUE(waitForText("Current Hand ID:"));
}

// One tournament offers a ticket as its prize, and the ticket then pays for the entry to another.
TEST_F(PokerTourney, AcceptsATicket) {
    enterLobby();
    openLobby(tournament("The Side Door"));
    takePicture("tickets");
    EXPECT_TRUE(Screen::findText("Ticket: Lamplight Classic"));
    localserver::Players::grantTicket(*player, 2);
    // Without the ticket, the player couldn't pay for the tournament.
    const localserver::Chips before = player->balance = 50'00;
    tap(waitFor("Poker_HUD_CloseBtn"));
    pass(1);

    // Opened after the ticket was granted, so the lobby sees it. An unchanged balance and an empty
    // list of tickets together prove how the entry was paid.
    openLobby(tournament("Lamplight Classic"));
    registerInLobby();
    EXPECT_EQ(player->balance, before);
    EXPECT_TRUE(player->tickets.empty());
}

}  // namespace

}  // namespace app
