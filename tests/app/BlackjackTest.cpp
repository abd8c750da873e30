/*
 * Plays blackjack hands on the app's screen against a local server, and checks the buttons, the
 * balance and the messages that the app sends. A test sits down, stacks the next cards with
 * plan(), taps a seat to bet and presses buttons by their pictures. Because the cards are stacked,
 * results and balances can be worked out in advance. Later hands in a test continue with the
 * balance, the previous bet and the settings of the earlier ones, so the steps can't be reordered
 * freely.
 */
#include "blackjack/BlackJackHand.h"
#include "blackjack/SeatManager.h"
#include "blackjack/TablePictures.h"
#include "localserver/tables/BlackjackTable.h"
#include "shell/MobileWindowManager.h"
#include "tests/app/TableFixture.h"

namespace app {

namespace {

using blackjack::ButtonPicture;

/// The server's numbers for the cards of clubs.
enum { TWO, THREE, FOUR, FIVE, SIX, SEVEN, EIGHT, NINE, TEN, JACK, QUEEN, KING, ACE };

struct Blackjack : TableFixture<localserver::BlackjackTable> {
    using enum ButtonPicture;

    // Looks at the present moment and doesn't wait, unlike press(). To expect that a button is
    // absent, first wait for something that appears at the same time.
    static bool has(ButtonPicture button) { return Screen::findPicture(textureName(button)) != nullptr; }
    /// Waits for a text that consists only of this word.
    testing::AssertionResult waitForWord(const char* word) {
        // Compares whole texts, so a wait for "30" isn't satisfied by "130".
        return waitUntil([=] { return std::ranges::count(Screen::texts(), word) > 0; });
    }
    void press(ButtonPicture button) { tap(waitFor(textureName(button))); }
    /// Seat 0 is on the player's right.
    void tapSeat(int seat) {
        tap(waitFor<blackjack::Seat>(size_t(seat)));
        pass(0.1);
    }
    // Each betting seat gets a card, then the dealer, and the same again; later draws follow. So
    // {TEN, TEN, NINE, EIGHT} gives a single player 10 + 9 = 19 against the dealer's 10 + 8 = 18.
    // An ace as the dealer's second card brings the insurance offer.
    void plan(std::initializer_list<int> cards) { table()->next(cards); }
    localserver::Chips balance() { return table()->chips(0); }
};

TEST_F(Blackjack, PlaysAHandWithInsuranceSplitAndDouble) {
    sitDownAt(77);
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));
    pass(0.5);
    takePicture("betting");
    table()->broadcast({{"ID", "IPPlayerSitOut"}, {"Seat", 0}});
    ASSERT_TRUE(waitUntil([] { return !has(PLAY_ALL); }));
    // A bet ends the player's sit-out.
    tapSeat(1);
    ASSERT_TRUE(waitFor(textureName(DEAL)));
    pass(1);
    takePicture("chip");
    // The player gets 8 and 8, the dealer 7 and an ace, which is 18. After the split, the first
    // hand draws 3 and, doubled, a ten: 8 + 3 + 10 = 21 wins. The second draws a ten: 18 is a
    // push.
    plan({EIGHT, SEVEN, EIGHT, ACE, THREE, TEN, TEN});
    press(DEAL);
    // A single frame at 60 per second, so the button must be gone at once and not only after the
    // server's reply.
    pass(1.0 / 60);
    EXPECT_FALSE(has(DEAL)) << "the bet can't be changed after the deal";

    ASSERT_TRUE(waitFor(textureName(YES)));
    EXPECT_FALSE(has(YES_TO_ALL)) << "there is only one hand to insure";
    takePicture("insurance");
    press(YES);
    ASSERT_TRUE(waitFor(textureName(SPLIT)));
    // 50,000 less the bet of 10 and the insurance of 5.
    EXPECT_TRUE(waitForText("49,985"));
    takePicture("pair");
    press(SPLIT);
    ASSERT_TRUE(waitFor(textureName(DOUBLE)));
    EXPECT_FALSE(has(SPLIT));
    pass(0.5);
    EXPECT_TRUE(Screen::find<blackjack::BlackJackHand>(2)) << "the dealer's hand and both hands of the player";
    takePicture("split");
    // The chips were spent elsewhere, and another dialog replaces the error message.
    const auto chips = std::exchange(table()->chips(0), 0);
    press(DOUBLE);
    ASSERT_TRUE(waitForText("You don't have enough chips for that."));
    interrupt();
    // With the chips back, the same button must work again, although the error message was
    // replaced and not closed with OK.
    table()->chips(0) = chips;
    press(DOUBLE);
    ASSERT_TRUE(waitFor(textureName(STAND)));
    pass(0.5);
    takePicture("second hand");
    press(STAND);
    ASSERT_TRUE(waitForWord("Win"));
    EXPECT_FALSE(Screen::findPicture("Tovra_SPBlackJack_table_playerspot_fill"))
        << "no spot must be highlighted after the hand";
    pass(0.3);
    takePicture("win");
    ASSERT_TRUE(waitForWord("Push"));
    // The insurance of 5 is lost, the doubled hand wins 20, and the push returns its bet: 50,000 -
    // 5 + 20 = 50,015.
    EXPECT_TRUE(waitForText("50,015"));
    ASSERT_TRUE(waitFor(textureName(REBET_AND_DEAL))) << "the next hand must start automatically";

    tap(waitFor("Tovra_SPBlackJack_QuitButton"));
    EXPECT_TRUE(waitForText("50,015"));
    EXPECT_FALSE(MobileWindowManager::instance().hasWindowsOpen());
    EXPECT_EQ(sent("IPPlayerLeave").size(), 3) << "one for each seat";
}

TEST_F(Blackjack, ChangesBetsWithinTheLimits) {
    sitDownAt(77);
    tapTwice(waitFor(textureName(PLAY_ALL)));
    EXPECT_TRUE(has(CLEAR_ALL)) << "a second tap must not press another button";
    // Three seats with 10 each. DOUBLE makes it 60, UNDO takes that back to 30, and one more chip
    // on seat 2 gives 40.
    EXPECT_TRUE(waitForWord("30"));
    press(DOUBLE);
    EXPECT_TRUE(waitForWord("60"));
    press(UNDO);
    tapSeat(2);
    EXPECT_TRUE(waitForWord("40"));
    pass(1);
    takePicture("three bets");
    press(CLEAR_ALL);
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));
    EXPECT_FALSE(has(REBET_AND_DEAL)) << "there is no earlier bet to repeat";

    // With the highest chip, the second one exceeds the limit.
    for (int step = 0; step < 5; ++step) tap(waitFor("Tovra_SPBlackJack_hud_rightbtn"));
    // The first tap bets 5,000, as the balances below show. A second one would make it 10,000,
    // above the limit.
    tapSeat(0);
    tapSeat(0);
    ASSERT_TRUE(waitForText("The bet amount you specified is more than the maximum allowed."));
    pass(0.5);
    takePicture("too much");
    tap(waitForText("OK"));
    press(UNDO);
    ASSERT_TRUE(waitFor(textureName(DEAL))) << "UNDO must only remove the refused chip";

    // 19 beats 18, so the bet of 5,000 wins as much again: 55,000.
    plan({TEN, TEN, NINE, EIGHT});
    press(DEAL);
    press(STAND);
    ASSERT_TRUE(waitForText("55,000"));
    ASSERT_TRUE(waitFor(textureName(REBET_AND_DEAL)));
    EXPECT_FALSE(has(DOUBLE_AND_DEAL)) << "twice the bet would exceed the limit";
    // The player holds 16 against 19. Surrender gives back half the bet: 55,000 - 5,000 + 2,500 =
    // 52,500.
    plan({TEN, TEN, SIX, NINE});
    press(REBET_AND_DEAL);
    press(SURRENDER);
    EXPECT_TRUE(waitForText("52,500"));
    EXPECT_TRUE(Screen::findText("19")) << "the dealer's cards must be shown before the player's are removed";
    // The first hand paid out 10,000, bet included, and the surrender 2,500. Their sum would
    // appear if the total weren't reset between hands.
    EXPECT_FALSE(Screen::findText("12,500")) << "the total win must not include the last hand";
    pass(1.2);
    takePicture("surrender");

    ASSERT_TRUE(waitFor(textureName(REBET_AND_DEAL)));
    for (int step = 0; step < 3; ++step) tap(waitFor("Tovra_SPBlackJack_hud_leftbtn"));
    tapSeat(1);
    press(DEAL);
    // The server refuses the bet after it was sent. The app must take it off the table, and must
    // not offer to repeat it either.
    table()->broadcast({{"ID", "IPBJBetFail"}, {"Msg", "No more bets today."}});
    ASSERT_TRUE(waitForText("No more bets today."));
    tap(waitForText("OK"));
    EXPECT_TRUE(waitFor(textureName(PLAY_ALL))) << "the player must be able to bet again";
    EXPECT_FALSE(has(REBET_AND_DEAL));
}

TEST_F(Blackjack, OffersInsuranceAsConfigured) {
    sitDownAt(77);
    // Three hands of 20 against 18 with an open ace, so there is more than one hand to insure and
    // YES_TO_ALL appears.
    plan({TEN, TEN, TEN, SEVEN, TEN, TEN, TEN, ACE});
    press(PLAY_ALL);
    press(DEAL);
    ASSERT_TRUE(waitFor(textureName(YES_TO_ALL)));
    takePicture("offer");
    press(YES_TO_ALL);
    ASSERT_TRUE(waitFor(textureName(STAND)));
    EXPECT_EQ(sent("IPBJInsurance").size(), 3);
    // Amounts are in hundredths of a chip. Each of the three seats pays 10 for the bet and 5 for
    // the insurance, 45 together.
    EXPECT_EQ(balance(), 50'000'00 - 45'00);
    takePicture("three hands");
    for (int hand = 0; hand < 3; ++hand) press(STAND);
    // The three wins bring 30, the lost insurance costs 15.
    ASSERT_TRUE(waitForText("50,015"));

    plan({TEN, SEVEN, TEN, ACE});
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));
    tapSeat(1);
    press(DEAL);
    tap(waitFor("Tovra_SPBlackJack_OptionsButton"));
    // Chosen in the options while the offer is open, this must also decline the present offer, or
    // STAND wouldn't appear below.
    press(NEVER);
    tap(waitFor("Tovra_SPBlackJack_OptionsButton"));
    press(STAND);
    // The win adds 10 to 50,015. With insurance bought, it would be 50,020.
    EXPECT_TRUE(waitForText("50,025")) << "declined insurance must cost nothing";
    plan({TEN, SEVEN, TEN, ACE});
    press(REBET_AND_DEAL);
    ASSERT_TRUE(waitFor(textureName(STAND))) << "insurance must not be offered";

    tap(waitFor("Tovra_SPBlackJack_OptionsButton"));
    pass(0.5);
    tap(waitForText("Not Offering"));
    ASSERT_TRUE(waitForText("Offering\nInsurance"));
    pass(0.5);
    takePicture("options");
    tap(waitFor("Tovra_SPBlackJack_OptionsButton"));
    press(STAND);
    plan({TEN, SEVEN, TEN, ACE});
    press(REBET_AND_DEAL);
    // The offer is back after the switch in the options. This time, NEVER is pressed in the offer
    // itself, with the options closed.
    press(NEVER);
    press(STAND);
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));

    tap(waitFor("Tovra_SPBlackJack_QuitButton"));
    pass(1);
    tap(waitFor("ICON_blackjack"));
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));
    tapSeat(1);
    plan({TEN, SEVEN, TEN, ACE});
    press(DEAL);
    EXPECT_TRUE(waitFor(textureName(NO))) << "the setting is only valid for one visit";
}

TEST_F(Blackjack, SettlesAHandAfterALostConnection) {
    sitDownAt(77);
    // Starts a hand of 19 against 18, which wins 10 if the player stands. It returns while the
    // player still has to decide.
    const auto begin = [&] {
        tapSeat(1);
        plan({TEN, TEN, NINE, EIGHT});
        press(DEAL);
        ASSERT_TRUE(waitFor(textureName(STAND)));
    };
    const auto reopen = [&] {
        pass(1);
        tap(waitFor("ICON_blackjack"));
    };
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));
    begin();
    server.house()->tables.disconnectAll();
    ASSERT_TRUE(waitForText("CONNECTION PROBLEM"));
    pass(5);
    takePicture("lost line");
    tap(waitForText("OK"));
    EXPECT_TRUE(waitForText("50,010")) << "without a connection, the hand must count as STAND";
    EXPECT_FALSE(MobileWindowManager::instance().hasWindowsOpen());

    reopen();
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));
    begin();
    // Must come before the disconnect, or the app could reach the tables again at once.
    server.setTablesOpen(false);
    server.house()->tables.disconnectAll();
    ASSERT_TRUE(waitForText("CONNECTION PROBLEM")) << "the server can't be reached";
    // Nobody taps OK this time: the dialog must close by itself.
    ASSERT_TRUE(waitUntil([] { return !MobileWindowManager::instance().hasWindowsOpen(); }));
    EXPECT_TRUE(waitForText("50,020")) << "the hand must be paid before the player opens the game again";
    server.setTablesOpen(true);
    reopen();
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));
    // The announcement comes before the line is cut, so the app knows the reason and must still
    // show it 25 seconds later.
    table()->broadcast({{"ID", "IPServerDown"}, {"Msg", "See you tomorrow."}});
    server.house()->tables.disconnectAll();
    pass(25);
    EXPECT_TRUE(Screen::findText("See you tomorrow.")) << "the message must explain the disconnect";
}

TEST_F(Blackjack, BuysInForAllSeats) {
    // Replaces the table before the player sits down, because the buy-in dialog appears on
    // joining. The limits are 100 and 1,000 chips, with 500 as the standard.
    server.house()->tables.offer(77, [] {
        return std::make_unique<localserver::BlackjackTable>(
            localserver::BuyIn{.min = 100'00, .max = 1'000'00, .standard = 500'00});
    });
    sitDownAt(77);
    ASSERT_TRUE(waitForText("BUY-IN"));
    pass(0.5);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));
    const auto joins = sent("IPGameJoinReq");
    ASSERT_EQ(joins.size(), 3) << "one buy-in must apply to all seats";
    for (int seat = 0; seat < 3; ++seat) {
        EXPECT_EQ(joins[size_t(seat)].at("Seat"), seat);
        EXPECT_EQ(joins[size_t(seat)].at("Amount"), joins[0].at("Amount"));
    }
    EXPECT_EQ(sent("IPStandbyOff").size(), 1);

    const boost::json::value chips{{"amount", 100'00}, {"currency", "PLAY"}};
    // TODisplay gives the seconds that the offer stays open. After 5 of them, the app must decline
    // by itself, which the wait of 6 seconds covers.
    table()->broadcast({{"ID", "IPRebuyInfoAck"}, {"MinChips", chips}, {"MaxChips", chips}, {"TODisplay", 5}});
    ASSERT_TRUE(waitForText("Rebuy?"));
    pass(6);
    ASSERT_EQ(sent("IPRebuyDecline").size(), 1) << "the offer must time out";
    EXPECT_EQ(sent("IPRebuyDecline")[0].at("Seat"), 0);

    // The server offers more chips instead of accepting a bet, or after that.
    server.house()->tables.setSilent(true);
    // The bet without an acknowledgement comes first, since it leaves the table empty for the next
    // round. The accepted one stays on the table.
    for (const bool isAccepted : {false, true}) {
        tapSeat(1);
        press(DEAL);
        if (isAccepted) table()->broadcast({{"ID", "IPBJBetAck"}});
        table()->broadcast({{"ID", "IPRebuyInfoAck"}, {"TODisplay", 1}});
        ASSERT_TRUE(waitForText("Rebuy?"));
        pass(2);
        EXPECT_EQ(has(PLAY_ALL), !isAccepted) << "only an accepted bet stays on the table";
    }
}

TEST_F(Blackjack, IgnoresInvalidMessages) {
    sitDownAt(77);
    ASSERT_TRUE(waitFor(textureName(PLAY_ALL)));
    tapSeat(1);
    plan({TEN, TEN, NINE, EIGHT});
    press(DEAL);
    ASSERT_TRUE(waitFor(textureName(STAND)));
    // Takes the message by value, because it adds the ID to it.
    const auto broadcast = [this](const char* id, boost::json::object message) {
        message["ID"] = id;
        table()->broadcast(message);
    };
    // An empty text, numbers outside the 52 cards, the largest int, a negative number and a word.
    // The hand in progress must survive them.
    for (const char* card : {"", "99", "2147483647", "-7", "ace"})
        broadcast("IPBJCardDisplay", {{"Seat", 1}, {"SubHand", 0}, {"DisplayType", 0}, {"CardValue", card}});
    // Seats are numbered 0 to 2, so -3 and 3 don't exist. Seat 1 does, but its hand was not split,
    // so it has no part 2.
    for (const int seat : {-3, 3, 1})
        for (const char* id : {"IPBJCardDisplay", "IPBJHandValue", "IPBJActionReq", "IPBJActionUpdate"})
            broadcast(id, {{"Seat", seat}, {"SubHand", 2}, {"Action", 102}, {"CardValue", "5"}, {"Value1", 5}});
    // Known messages without any of their fields.
    for (const char* id : {"IPBJCardDisplay", "IPBJHandValue", "IPBJActionUpdate", "IPBJInsuranceReq", "IPAnimate"})
        broadcast(id, {});
    // Seat 2 has no bet, so a card for it belongs to no hand.
    for (const int type : {0, 1, 2, 3})
        broadcast("IPBJCardDisplay", {{"Seat", 2}, {"DisplayType", type}, {"CardValue", "5"}});
    broadcast("IPBJActionFail", {{"ErrMsg", "Not now."}});
    ASSERT_TRUE(waitForText("Not now."));
    tap(waitForText("OK"));
    press(STAND);
    // 19 still beats 18 for a win of 10, so the invalid messages changed neither the cards nor the
    // bet.
    EXPECT_TRUE(waitForText("50,010"));

    // The player's last action arrives after the server has sat them out.
    plan({TEN, TEN, NINE, EIGHT});
    press(REBET_AND_DEAL);
    ASSERT_TRUE(waitFor(textureName(STAND)));
    broadcast("IPPlayerSitOut", {{"Seat", 1}});
    // A refused action lets the player choose again, as STAND did above. After the sit-out, the
    // same message must not bring the buttons back.
    broadcast("IPBJActionFail", {{"ErrMsg", "Too late."}});
    ASSERT_TRUE(waitForText("Too late."));
    tap(waitForText("OK"));
    pass(1);
    EXPECT_FALSE(has(STAND)) << "it isn't the player's turn any more";
}

}  // namespace

}  // namespace app
