/*
 * Plays video poker through the app's screens against the local server, and checks the texts, the
 * balance and the messages that the server received. For a hand, a test stacks the deck through
 * `table()`, taps the deal button to bet, taps the cards to hold, and taps the same button again
 * to draw. `sent()` then shows what the app has really asked for. Other tests disturb this order
 * with a refused bet, a lost connection, a silent server, odd messages or a buy-in offer, and
 * check that play goes on correctly.
 */
#include "localserver/tables/VideoPokerTable.h"
#include "table/BetPanel.h"
#include "tests/app/TableFixture.h"
#include "videopoker/CardManager.h"
#include "videopoker/ControlPanelManager.h"

namespace app {

namespace {

constexpr int JACKS_OR_BETTER = 111, DEUCES_WILD = 112, DEUCES_AND_JOKERS = 113;

/// Lets a test take the player's seat away.
struct Table : localserver::VideoPokerTable {
    using VideoPokerTable::standUp;
    using VideoPokerTable::VideoPokerTable;
};

struct VideoPoker : TableFixture<Table> {
    // Makes the server offer a `Table` before the player sits down, because `table()` casts the
    // latest table to that class and the cast throws for another one. Returns when the app has
    // sent IPStandbyOff.
    void open(int type) {
        server.house()->tables.offer(type, [type] { return std::make_unique<Table>(type); });
        sitDownAt(type);
        ASSERT_TRUE(waitUntil([this] { return !sent("IPStandbyOff").empty(); }));
        pass(0.2);
    }
    /// Taps the place of the round button, even if a dialog covers it.
    void tapDealButton() { tapPoint(waitFor<videopoker::SpinButton>(), {}); }
    void tapCard(int index) { tap(waitFor<videopoker::VideoPokerCard>(size_t(index))); }
    void openBetPanel() {
        tap(waitFor<table::BetPanel>());
        pass(1);
    }
    /// Deals these cards, and returns when the player can hold them.
    void deal(std::initializer_list<int> cards) {
        // The pointer lives only for this statement. The server waits while it exists, so keeping
        // it in a variable would hold up the reply to the tap. Cards after the fifth are left for
        // the draw.
        table()->deck.next(cards);
        tapDealButton();
        ASSERT_TRUE(waitForText("DRAW"));
        pass(0.3);
    }
};

}  // namespace

TEST_F(VideoPoker, PaysAFlushAfterTheDraw) {
    open(JACKS_OR_BETTER);
    takePicture("retro");
    // Cards are numbered suit by suit from the two to the ace, 13 to a suit. 20 is 13 + 7 and so
    // the only card of another suit; drawing 8 in its place completes the flush.
    deal({0, 2, 4, 6, 20});
    for (int index = 0; index < 5; ++index) tapCard(index);
    takePicture("retro-held");
    // A tap on the sign above a held card releases the card.
    constexpr Point HOLD_SIGN{0, -116};
    tapPoint(waitFor<videopoker::VideoPokerCard>(4), HOLD_SIGN);
    table()->deck.next({8});
    tapDealButton();
    EXPECT_TRUE(waitForText("FLUSH WINS 6"));
    // The bet costs 1 and the flush pays 6, so 50,000 becomes 50,005.
    EXPECT_TRUE(waitForText("50,005"));
    takePicture("retro-won");
    ASSERT_EQ(sent("IPVPDiscard").size(), 1U);
    // The message lists the cards to replace, not the held ones.
    EXPECT_EQ(sent("IPVPDiscard")[0].at("Cards").as_string(), "20");

    // The lowest payout is at the end of the list, so the list can't be scrolled further.
    EXPECT_TRUE(Screen::findPicture("VideoPoker_Retro_PayTable_Down"));
    // 9 and 22 (9 + 13) are two jacks. The payout of 1 only returns the bet, so the balance stays
    // at 50,005.
    deal({9, 22, 2, 4, 6});
    for (int index = 0; index < 5; ++index) tapCard(index);
    tapDealButton();
    ASSERT_TRUE(waitForText("JACKS OR BETTER WINS 1"));
    EXPECT_EQ(player()->wins, 2) << "each win that the game announces must count";
    pass(1.5);
    EXPECT_FALSE(Screen::findPicture("VideoPoker_Retro_PayTable_Down"));

    // This flush needs no draw, and the player leaves without one: 50,005 - 1 + 6 = 50,010.
    deal({0, 2, 4, 6, 8});
    tap(waitFor("Phone_RedivAvizaz_VideoPoker_QuitButton"));
    EXPECT_TRUE(waitForText("50,010")) << "a player who leaves must be paid for the cards";
}

TEST_F(VideoPoker, SkipsTheDrawAfterARoyalFlush) {
    open(DEUCES_WILD);
    takePicture("deuces");
    // `deal` can't be used here, because it waits for DRAW, which this hand never shows.
    table()->deck.next({8, 9, 10, 11, 12});
    tapDealButton();
    EXPECT_TRUE(waitForText("NATURAL ROYAL FLUSH WINS 250"));
    takePicture("deuces-royal");
}

TEST_F(VideoPoker, AllowsAnotherBetAfterARefusal) {
    open(JACKS_OR_BETTER);
    // Amounts are in hundredths. These 4 chips are too few for five coins but enough for the
    // single coin that is bet later.
    table()->chips(0) = 4'00;
    openBetPanel();
    takePicture("bet panel");
    tap(waitFor("Phone_RedivAvizaz_VideoPoker_BetMaxButton"));
    EXPECT_GE(std::ranges::count(Screen::texts(), "5"), 3) << "coins, total bet and DEAL button";
    ASSERT_TRUE(waitForText("You do not have enough chips for this bet."));
    tap(waitForText("OK"));
    pass(1);
    // The number of coins wraps around to one.
    openBetPanel();
    tap(waitFor("Phone_RedivAvizaz_VideoPoker_PlusButton"));
    EXPECT_EQ(std::ranges::count(Screen::texts(), "5"), 0);
    deal({0, 2, 4, 6, 20});
    EXPECT_TRUE(waitForText("TAP CARDS TO HOLD"));
    // The first of the two is the refused bet, which the button for the maximum sent without a tap
    // on DEAL.
    ASSERT_EQ(sent("IPVPBet").size(), 2U);
    EXPECT_EQ(sent("IPVPBet")[1].at("NumCoins"), 1);
}

TEST_F(VideoPoker, RestoresTheCardsAfterALostConnection) {
    open(DEUCES_AND_JOKERS);
    deal({52, 0, 20, 34, 48});
    takePicture("jokers");
    tapCard(0);
    tapCard(1);
    server.house()->tables.disconnectAll();
    // This tap falls between two connections. It must not send the draw or lose the held cards:
    // the next tap discards exactly the other three.
    tapDealButton();
    ASSERT_TRUE(waitUntil([this] { return !sent("IPGameStatusQuery").empty(); }));
    pass(1);
    EXPECT_TRUE(sent("IPVPDiscard").empty()) << "nothing must be sent while there is no connection";
    tapDealButton();
    ASSERT_TRUE(waitUntil([this] { return !sent("IPVPStandBy").empty(); }));
    EXPECT_EQ(sent("IPVPBet").size(), 1U);
    EXPECT_EQ(sent("IPVPDiscard")[0].at("Cards").as_string(), "20,34,48");
    takePicture("jokers-after");
}

TEST_F(VideoPoker, ContinuesAfterALostConnection) {
    open(JACKS_OR_BETTER);
    // Cuts the connection, and taps the button before the app has reconnected.
    const auto loseConnection = [this] {
        // Messages of earlier rounds are kept, so only a rise in their number proves a new
        // connection.
        const size_t before = sent("IPGameStatusQuery").size();
        server.house()->tables.disconnectAll();
        pass(0.5);
        tapDealButton();
        ASSERT_TRUE(waitUntil([&] { return sent("IPGameStatusQuery").size() > before; }));
    };
    // Before the reply to the bet, while the cards are turned, and after that.
    for (const double seconds : {0.02, 0.5, 1.5}) {
        // The first five cards are dealt, and 8 later replaces 20. All are stacked before the bet,
        // since the connection is lost twice during the hand.
        table()->deck.next({0, 2, 4, 6, 20, 8});
        tapDealButton();
        pass(seconds);
        loseConnection();
        pass(2);
        for (int index = 0; index < 4; ++index) tapCard(index);
        tapDealButton();
        pass(seconds);
        loseConnection();
        ASSERT_TRUE(waitForText("FLUSH WINS 6")) << seconds;
    }
    // Three hands at 6 - 1 add 15, and exactly three bets show that no reconnection led to a
    // second one.
    EXPECT_TRUE(waitForText("50,015"));
    EXPECT_EQ(sent("IPVPBet").size(), 3U);
}

TEST_F(VideoPoker, RepeatsAnUnansweredRequest) {
    open(JACKS_OR_BETTER);
    // After six seconds without an answer the app must accept the button again. The wait is for
    // the first message with this id, so the helper works only once for each id.
    const auto tapUnanswered = [this](const char* request) {
        server.house()->tables.setSilent(true);
        tapDealButton();
        ASSERT_TRUE(waitUntil([&] { return !sent(request).empty(); }));
        server.house()->tables.setSilent(false);
        pass(6);
    };
    tapUnanswered("IPVPBet");
    deal({0, 2, 4, 6, 20, 8});
    for (int index = 0; index < 4; ++index) tapCard(index);
    tapUnanswered("IPVPDiscard");
    tapDealButton();
    EXPECT_TRUE(waitForText("FLUSH WINS 6"));
}

TEST_F(VideoPoker, ContinuesAHandFromAnEarlierRun) {
    open(JACKS_OR_BETTER);
    // Silence keeps the server's own answers apart from the messages below, which bring a hand
    // that the app has not bet on since it started.
    server.house()->tables.setSilent(true);
    for (const char* id : {"IPConnectGameAck", "IPVPGSTableInfo", "IPPlayerEnter"}) table()->broadcast({{"ID", id}});
    table()->broadcast({{"ID", "IPVPDealCards"}, {"Cards", "0,2,4,6,20"}});
    table()->broadcast({{"ID", "IPVPDiscardReq"}});
    ASSERT_TRUE(waitForText("DRAW"));
    tapDealButton();
    EXPECT_TRUE(waitUntil([this] { return !sent("IPVPDiscard").empty(); }));
}

TEST_F(VideoPoker, HandlesIncompleteMessages) {
    open(JACKS_OR_BETTER);
    // The rules can be read in the middle of a hand.
    deal({0, 2, 4, 6, 20});
    tap(waitFor("Phone_RedivAvizaz_VideoPoker_OptionsButton"));
    pass(0.5);
    tap(waitForText("RULES"));
    ASSERT_TRUE(waitForText("VIDEO POKER RULES:"));
    takePicture("rules");
    // The rules cover the button, so this tap must not draw.
    tapDealButton();
    tap(waitFor("VideoPoker_Retro_CloseBtn"));
    EXPECT_TRUE(sent("IPVPDiscard").empty());
    // These cards win nothing: a win would scroll the list of payouts.
    table()->deck.next({9, 14, 29, 31, 46});
    tapDealButton();
    ASSERT_TRUE(waitForText("TAP DEAL TO PLAY"));

    // A hand with invalid cards is played without changing any of them.
    const auto broadcast = [this](const char* id, const char* cards) {
        table()->broadcast({{"ID", id}, {"Cards", cards}});
        pass(0.1);
    };
    // There are too few cards, and one number is beyond the deck. The app must answer the request
    // by itself with an empty list, which replaces nothing.
    broadcast("IPVPDealCards", "1,2,99");
    broadcast("IPVPDiscardReq", "");
    ASSERT_TRUE(waitUntil([this] { return sent("IPVPDiscard").size() == 2; }));
    EXPECT_EQ(sent("IPVPDiscard")[1].at("Cards").as_string(), "");
    broadcast("IPVPDealCards", "");
    ASSERT_TRUE(waitUntil([this] { return sent("IPVPStandBy").size() == 2; }));
    for (const char* id : {"IPVPHandResult", "IPVPBetAck", "IPAnimate", "IPVPHandRankPayouts", "IPVPBetReq"})
        broadcast(id, "");
    EXPECT_TRUE(Screen::findText("ROYAL FLUSH")) << "the list of payouts must be kept";
    tapDealButton();
    EXPECT_TRUE(waitUntil([this] { return sent("IPVPBet").size() == 2; }));

    // The server requests the next bet while the cards are still being turned.
    ASSERT_TRUE(waitForText("DRAW"));
    tapDealButton();
    ASSERT_TRUE(waitUntil([this] { return sent("IPVPDiscard").size() == 3; }));
    broadcast("IPVPBetReq", "");
    EXPECT_TRUE(waitForText("DEAL"));
    pass(1);
}

TEST_F(VideoPoker, IgnoresUnrelatedMessages) {
    open(JACKS_OR_BETTER);
    table()->deck.next({0, 2, 4, 6, 20, 8});
    tapDealButton();
    // The next message and tap come during the deal. Had the tap drawn, all five cards would have
    // been discarded; the single discard of 20 shows that it did not.
    pass(0.3);
    table()->broadcast({{"ID", "IPEndHand"}});
    pass(0.1);
    tapDealButton();
    ASSERT_TRUE(waitForText("DRAW"));
    // A refusal after the deal may show its text, but the hand must stay playable.
    table()->broadcast({{"ID", "IPVPBetFail"}, {"Msg", "You have bet already."}});
    tap(waitForText("OK"));
    for (int index = 0; index < 4; ++index) tapCard(index);
    tapDealButton();
    EXPECT_TRUE(waitForText("FLUSH WINS 6"));
    ASSERT_EQ(sent("IPVPDiscard").size(), 1U);
    EXPECT_EQ(sent("IPVPDiscard")[0].at("Cards").as_string(), "20");
}

TEST_F(VideoPoker, OffersChipsBetweenHands) {
    open(JACKS_OR_BETTER);
    const auto offer = [this](int most) {
        const auto chips = [](int amount) { return boost::json::value{{"amount", amount}, {"currency", "PLAY"}}; };
        table()->broadcast({{"ID", "IPRebuyInfoAck"}, {"MinChips", chips(10'00)}, {"MaxChips", chips(most)}});
        pass(0.5);
    };
    deal({0, 2, 4, 6, 20});
    // The second offer replaces the first, so one dialog appears and requests 200'00.
    offer(100'00);
    offer(200'00);
    EXPECT_FALSE(Screen::findText("BUY-IN")) << "the offer must wait for the end of the hand";
    tapDealButton();
    ASSERT_TRUE(waitForText("BUY-IN"));
    pass(0.5);
    tap(waitFor("redivavizaz_dialog_yes_btn_001"));
    ASSERT_EQ(sent("IPRebuyReq").size(), 1U);
    EXPECT_EQ(sent("IPRebuyReq")[0].at("Amount").at("amount"), 200'00);

    // The hand and the offer end when the player loses the seat.
    deal({0, 2, 4, 6, 20});
    offer(100'00);
    // The seat is given up before the connection is cut, so the app finds no hand to continue when
    // it returns, and must also drop the waiting offer.
    table()->standUp(0);
    server.house()->tables.disconnectAll();
    ASSERT_TRUE(waitForText("TAP DEAL TO PLAY"));
    pass(1);
    EXPECT_FALSE(Screen::findText("BUY-IN"));
}

}  // namespace app
