/*
 * Plays at the local server's ring tables through the app's own buttons, and covers showing cards,
 * the time bank, buying chips, fast fold and the wait list. Most tests enter the lobby first,
 * because that sets the nickname by which ownSeat() finds the player. The helpers then wait for
 * the player's turn and act in it, until the table is in the state that a test needs. Results are
 * read from the screen, from the messages that the app has sent to the tables and from its
 * requests.
 */
#include "managers/GameManagerVozudi.h"
#include "managers/WaitListManager.h"
#include "shell/DialogManager.h"
#include "tests/app/PokerTableFixture.h"

namespace app {

namespace {

constexpr int TABLE = 102;

/// The player's own actions at a ring table: buying chips, taking more time and showing cards.
struct PokerRing : PokerTableFixture {
    /// Sits down with one opponent, who always folds, so that no player runs out of chips by chance.
    void sitDownWithOpponent() {
        // The bot and its plan are set before the player sits down, so that they hold from the
        // first hand. Each pointer from ring() ends with its statement, because the server waits
        // while one exists and couldn't answer sitDownAt().
        ring(TABLE)->setBotCount(1);
        ring(TABLE)->plan.assign(100, {localserver::PokerHand::FOLD});
        sitDownAt(TABLE);
    }
    /// Checks or calls until the condition is true.
    testing::AssertionResult playUntil(const std::function<bool()>& condition) {
        return waitUntil([=, this] {
            // The condition is tested before acting, so the player doesn't act any more once it is
            // true. Checking comes before calling because it costs nothing.
            if (condition()) return true;
            if (isOwnTurn()) press(button("CHECK") ? "CHECK" : "CALL");
            return false;
        });
    }
    /// Folds with the button that is available, but checks while that is possible.
    void foldFast() {
        // A check ends the turn without giving up the hand, and then the button for folding in
        // advance can appear. If the player has to act and can't check, the ordinary FOLD is there
        // instead.
        ASSERT_TRUE(waitUntil([this] {
            if (button("CHECK")) press("CHECK");
            return button("FAST FOLD >>") || isOwnTurn();
        }));
        press(isOwnTurn() ? "FOLD" : "FAST FOLD >>");
    }
    // Returns the whole text including its label, which is enough to tell two hands apart, or an
    // empty string if the text isn't shown.
    static std::string handID() {
        const auto* const text = dynamic_cast<TextField*>(Screen::findText("Current Hand ID:"));
        return text ? text->text() : "";
    }
    // Needs the player's seat on the screen. After a change of table, test ownSeat() first.
    static double chips() { return ownSeat()->playerBalance().value(); }
};

}  // namespace

TEST_F(PokerRing, ShowsOrMucksTheWinningCards) {
    enterLobby();
    sitDownWithOpponent();
    for (const bool isShown : {true, false}) {
        // The opponent folds, so the player wins without having to show the cards and is asked
        // about them.
        ASSERT_TRUE(playUntil([] { return button("SHOW CARDS"); }));
        pass(0.5);
        takePicture(isShown ? "question" : "once more");
        press(isShown ? "SHOW CARDS" : "MUCK CARDS");
        EXPECT_EQ(sent("IPShowCardsAck").at("Show"), isShown);
        EXPECT_FALSE(button("SHOW CARDS"));
        pass(1);
        takePicture(isShown ? "shown" : "hidden");
    }
    // One message for each of the two questions, so no answer was sent twice.
    EXPECT_EQ(allSent("IPShowCardsAck").size(), 2u);
}

TEST_F(PokerRing, UsesTheTimeBank) {
    enterLobby();
    sitDownWithOpponent();
    ASSERT_TRUE(waitUntil(isOwnTurn));
    // Lets a part of the turn go by, so that the button for more time is available.
    pass(12);
    takePicture("late");
    press("TIME BANK");
    ASSERT_TRUE(waitForText("Time Bank: 2"));
    takePicture("more");
    press("TIME BANK");
    // Together with the 12 seconds before, at least 36 seconds of this turn have passed. The
    // player can still check or call only if the extra time has really kept the turn alive.
    pass(24);
    takePicture("last seconds");
    press(button("CHECK") ? "CHECK" : "CALL");
    EXPECT_TRUE(waitForText(NAME)) << "the name must replace the countdown";
    ASSERT_TRUE(waitUntil(isOwnTurn));
    pass(0.5);
    takePicture("next turn");
}

TEST_F(PokerRing, BuysMoreChips) {
    enterLobby();
    sitDownWithOpponent();
    const double before = chips();
    tap(waitForText("GET CHIPS"));
    ASSERT_TRUE(waitForText("BUY-IN"));
    pass(0.5);
    takePicture("more");
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    // Reads the amount from the latest purchase message each time it is called. If none was sent,
    // the object is empty and at() throws, which fails the test.
    const auto bought = [this] { return sent("IPRebuyReq").at("Amount").at("amount").to_number<double>(); };
    EXPECT_GT(bought(), 0);
    // Half of the purchase is enough, because the player goes on playing and may lose some chips
    // meanwhile. With 100 before and 80 bought, the test waits for more than 140.
    ASSERT_TRUE(playUntil([&] { return chips() > before + bought() / 2; }));

    // A player without chips can't continue. To return to the game, the player must buy some.
    ring(TABLE)->setBotCount(0);
    // Waits until the opponent has left, so that no hand is being played when the chips are taken
    // away.
    ASSERT_TRUE(playUntil([] { return table().tableManager->seatManager->getAllSeatNames().size() == 1; }));
    {
        // This pointer holds the server for the whole block. The chips are gone and the opponent
        // is back before the server can deal again.
        const auto house = ring(TABLE);
        house->chips(house->seatToRejoin(*player)) = 0;
        house->setBotCount(1);
    }
    ASSERT_TRUE(playUntil([] { return button("I AM BACK"); }));
    pass(0.5);
    takePicture("broke");
    // Without chips, this button must lead to the purchase first and not straight back into the
    // game.
    press("I AM BACK");
    ASSERT_TRUE(waitForText("BUY-IN"));
    pass(0.5);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitUntil(isOwnTurn)) << "the player must be back in the game";
    takePicture("back");
}

TEST_F(PokerRing, PlaysFastFold) {
    enterLobby();
    launch("PokerRushScene", {{"id", 201}, {"name", "Lightning Lane"}, {"rushDefBuyin", 5'000}}, -1);
    ASSERT_TRUE(waitForText("Lightning"));
    std::set<std::string> hands;
    for (int i = 0; i < 3; ++i) {
        // The insertion succeeds only for a hand that isn't in the set yet, so each round waits
        // until folding has brought the player to a new hand.
        ASSERT_TRUE(waitUntil([&] { return hands.insert(handID()).second && ownSeat(); }));
        takePicture("hand " + std::to_string(i));
        foldFast();
        pass(0.4);
        takePicture("leaving " + std::to_string(i));
    }

    ASSERT_TRUE(waitUntil(ownSeat));
    const double before = chips();
    tap(waitForText("GET CHIPS"));
    ASSERT_TRUE(waitForText("BUY-IN"));
    pass(0.5);
    tap(waitForText("Max"));
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    // Folds right after the purchase, so that the chips have to follow the player to another
    // table.
    foldFast();
    // The seat is tested first because chips() needs it. The amount is in hundredths, so 4'000'00
    // means 4,000 chips more than before.
    ASSERT_TRUE(waitUntil([&] { return ownSeat() && chips() > before + 4'000'00; }))
        << "the player must keep the chips at the next table";
    tap(waitForText("STATS"));
    // Three folds in the loop and the one after the purchase make 4 hands.
    EXPECT_TRUE(waitForText("dealt 4 hands")) << "the statistics must include earlier tables";

    // The gift shop closes when the player leaves the table.
    ASSERT_TRUE(waitUntil([] { return button("FAST FOLD >>") || isOwnTurn(); }));
    // Takes effect with the next hand, so the fold below leads to the question whether the player
    // is back and not to new cards.
    tap(waitForText("SIT OUT NEXT HAND"));
    tapPoint(ownSeat(), {-20, 0});
    ASSERT_TRUE(waitForText("BUY GIFT"));
    // The event is sent directly, while the gift shop is still open.
    table().dispatch(poker::PokerEvent::SEND_QUICK_FOLD);
    ASSERT_TRUE(waitUntil([] { return button("I AM BACK"); }));
    pass(1);
    takePicture("out");
    EXPECT_FALSE(Screen::findText("GET CHIPS"));
    press("I AM BACK");
    ASSERT_TRUE(waitUntil([] { return button("FAST FOLD >>") || isOwnTurn(); }));
    takePicture("back");

    // After a long absence, the seat is lost, and no other can be taken at this table.
    server.setTablesOpen(false);
    // The connection stays closed for more than five minutes, which is longer than the server
    // keeps the seat.
    pass(310);
    server.setTablesOpen(true);
    ASSERT_TRUE(waitForText("You lost your seat"));
    takePicture("lost");
    tap(waitForText("OK"));
    EXPECT_TRUE(waitFor("slots"));
}

TEST_F(PokerRing, OffersAFreeSeatFromTheWaitList) {
    constexpr int FULL_TABLE = 107;
    enterLobby();
    openTable(FULL_TABLE);
    // Only the reply is lost.
    server.faults()->cut("add_to_game_waitlist", 1);
    tap(waitForText("JOIN WAITLIST"));
    // The server has already noted the first request when its reply is lost. Asking again must not
    // add the player a second time, so the position is still 1.
    ASSERT_TRUE(waitForText("Your position: 1"));
    pass(1);
    takePicture("waiting");
    tap(waitFor("menu_hamburger_button"));
    // With five bots the table is no longer full, and the free seat goes to the first player on
    // the list.
    ring(FULL_TABLE)->setBotCount(5);
    ASSERT_TRUE(waitForText("WAIT LIST READY!"));
    pass(0.5);
    takePicture("called");
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    // The table isn't opened by the test here, so accepting the invitation must have done it.
    sitDown();
    pass(1);
    takePicture("seated");
}

/// An invitation that isn't answered loses the place on the list, so a later one must not replace it.
TEST_F(PokerRing, OffersWaitListSeatsInTurn) {
    constexpr const char* NO = "redivavizaz_dialog_no_btn_001";
    enterLobby();
    for (const auto& [id, name] : {std::pair(107, "Oak"), {108, "Elm"}}) {
        const boost::json::value seat{{"genericInfo", {{"status", "SUCCESS"}}}, {"gameId", id}, {"name", name}};
        // Each prepared reply serves one check of the wait list and reports a free seat at once.
        // The pause after joining lets it be used before the next one is set.
        server.faults()->answer("check_game_waitlist", {.body = serialize(seat)}, 1);
        WaitListManager::getInstance().joinWaitList(std::to_string(id));
        pass(0.5);
    }
    // Elm was offered last and lies on top, so it is answered first. Oak must come back
    // afterwards.
    for (const char* table : {"'Elm'", "'Oak'"}) {
        ASSERT_TRUE(waitForText(table));
        // Covers the question with another dialog. The second of the two quick taps below must not
        // count as an answer to the question underneath.
        DialogManager::getInstance().showGpuMessageDialog({.text = "There is a gift for you."});
        pass(0.5);
        takePicture("covered");
        // Both dialogs have their close button at the same place.
        tapTwice(waitFor("redivavizaz_dialog_close"));
        ASSERT_TRUE(waitForText(table)) << "the question comes back";
        pass(0.5);
        takePicture("called");
        tap(waitFor(NO));
    }
    // Oak, table 107, is declined last, so the latest request must name it.
    EXPECT_EQ(request("/gameservice/game_player/remove_from_game_waitlist").field("game_id"), "107")
        << "the next player must get the seat";

    openTable(TABLE);
    ASSERT_TRUE(waitFor("Poker_Seat_Open"));
    const auto call = [](int table) {
        GameManagerVozudi::getInstance().dispatch(
            GameManagerVozudi::GAME_READY_TO_LAUNCH,
            {nullptr, std::make_shared<GameVO>(boost::json::object{{"id", table}})});
    };
    // Both invitations arrive before either is answered. They must be asked one after the other,
    // and after two answers no third question may follow.
    for (const int tournament : {1, 2}) call(tournament);
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(waitForText("TOURNAMENT READY!"));
        pass(0.5);
        tap(waitFor(NO));
        pass(0.5);
    }
    EXPECT_FALSE(Screen::findText("TOURNAMENT READY!"));
    EXPECT_TRUE(waitFor("Poker_Seat_Open")) << "the game must be shown again";

    call(TABLE);
    pass(1);
    EXPECT_FALSE(Screen::findText("TOURNAMENT READY!")) << "the player is already at this table";

    // A seat at another table is offered while a game is open. Accepting it first asks whether to
    // close that game, and NO must give up the seat at 109 and leave the open table alone.
    WaitListManager::getInstance().dispatch(
        WaitListManager::POKER_TABLE_READY,
        std::make_shared<GameVO>(boost::json::object{{"id", 109}, {"name", "Ash"}}));
    ASSERT_TRUE(waitForText("'Ash'"));
    pass(0.5);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitForText("would you like to close the game"));
    pass(0.5);
    tap(waitFor(NO));
    pass(0.5);
    EXPECT_EQ(request("/gameservice/game_player/remove_from_game_waitlist").field("game_id"), "109")
        << "a player who stays in the open game gives up the seat";
}

}  // namespace app
