/*
 * Tests the handler that stores a slot machine's description in a `SlotTable` and tells the game
 * about windows, wins and balances. A test passes JSON messages to `receive`, and the fixture's
 * listeners write down the resulting events in order. `takeEvents` empties that record with each
 * call. The tests cover the start, where the parts may come in any order, and the time after a
 * lost connection, where messages are held back until `IPGSEnd` and the interrupted spin is then
 * replayed before the current state is reported.
 */
#include "reels/SlotMessageHandler.h"

#include <gmock/gmock.h>

namespace reels {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// A slot client without a connection. The test provides the server's messages.
struct Client : SlotMessageHandler {
    using SlotMessageHandler::SlotMessageHandler;

    // Builds each message with the factory before passing it on, so the tests cover the parsing of
    // its fields as well. The texts have to outlive only this call.
    void receive(std::initializer_list<const char*> texts) {
        for (const char* text : texts) {
            json::object message = json::parse(text).as_object();
            onMessage(*JSONMessageFactory::getMessage(std::make_shared<json::value>(std::move(message))));
        }
    }
    // Leaves the handler and its table as they are. What comes next is treated as the server's
    // messages after a reconnect.
    void loseConnection() { onSocketClosed(); }
};

struct SlotMessageHandlerTest : testing::Test, Owner {
    SlotMessageHandlerTest() {
        handler->on(SlotMessageHandler::SLOT_ALL_READY, this, [this] { events.push_back("ready"); });
        handler->on(SlotMessageHandler::SLOT_WINDOW_INIT, this, [this] { events.push_back("first window"); });
        handler->on(SlotMessageHandler::SLOT_WINDOW, this, [this] { events.push_back("window"); });
        handler->on(SlotMessageHandler::SLOT_FREE_SPINS_REMAINING, this,
                    [this](int left) { events.push_back(std::to_string(left) + " free"); });
        handler->on(SlotMessageHandler::SLOT_TOTAL_WINNINGS, this, [this](const SpinResult& result) {
            events.push_back(std::to_string(result.winningLines.size()) + " lines");
        });
        handler->on(SlotMessageHandler::SLOT_STOP_NOW, this, [this] { events.push_back("stop"); });
        handler->on(SlotMessageHandler::SLOT_RESTART_NOW, this,
                    [this](bool isSpinReplayed) { events.push_back(isSpinReplayed ? "again" : "go on"); });
    }

    /// Returns the events since the previous call.
    std::vector<std::string> takeEvents() { return std::exchange(events, {}); }

    // Sends all of the description except the reels and the window, without which the handler
    // doesn't become ready. The short entries `7`, `2:5` and `5|Crown` imitate damaged data.
    void receiveTable() const {
        handler->receive(
            {R"({"ID":"IPSlotsPatterns","Patterns":[{"Pattern":"223|25000|0|5|8,8,8,8,8,"},{"Pattern":"7"}]})",
             R"({"ID":"IPSlotsScatters","Scatters":[{"Scatter":"29|9|2|-1|5|1"}]})",
             R"({"ID":"IPSlotsGSTableInfo","Denoms":"100,500","ReelsNum":5,"TableState":"EndHand",)"
             R"("Currency":{"amount":0,"currency":"PLAY"}})",
             R"({"ID":"IPSlotsPaylines","Paylines":[{"Payline":"1:5:1,1,1,1,1"},{"Payline":"2:5"}]})",
             R"({"ID":"IPSlotsSigns","Signs":[{"Sign":"5|Crown|0|0|1|"},{"Sign":"5|Crown"}]})"});
    }
    // The one reel sent has the index 4, the last of five when counting from 0. The events of the
    // start are dropped at the end.
    void getReady() {
        receiveTable();
        handler->receive({R"({"ID":"IPSlotsReel","Index":4,"Reel":"1,2"})", WINDOW, R"({"ID":"IPGSEnd"})"});
        takeEvents();
    }

    static constexpr const char* WINDOW =
        R"({"ID":"IPSlotsWindow","SignIDs":[{"SignID":8},{"SignID":9}],"FreeSpinsLeft":3,"AutoSpinsLeft":0})";
    static constexpr const char* WIN =
        R"({"ID":"IPSlotsPatternWinning","PatternID":223,"PaylineID":1,"Multiplier":50,"NumCoins":1,"Shift":0})";
    static constexpr const char* TOTAL = R"({"ID":"IPSlotsWinningsTotal","CongratsLevel":1})";

    // The handler is constructed with this table, so the table has to come first among the
    // members.
    SlotTable table;
    const std::shared_ptr<Client> handler = make<Client>(table);
    std::vector<std::string> events;
};

TEST_F(SlotMessageHandlerTest, AcceptsARepeatedDescription) {
    receiveTable();
    handler->loseConnection();
    receiveTable();
    handler->receive({R"({"ID":"IPSlotsReel","Index":4,"Reel":"1,2"})"});
    // Even a description that is complete but for the window isn't enough.
    EXPECT_FALSE(handler->isReady());
    handler->receive({WINDOW});
    EXPECT_THAT(takeEvents(), ElementsAre("3 free", "first window", "ready"));

    // Sending the description again after a reconnect must not append to the lists. Otherwise
    // there would be four denominations here.
    EXPECT_THAT(table.denominations, ElementsAre(100, 500));
    // The pattern that consists only of an ID is kept, unlike the damaged payline.
    EXPECT_EQ(table.patterns.size(), 2);
    EXPECT_EQ(table.pattern(223)->signs.size(), 5);
    EXPECT_EQ(table.paylines.size(), 1) << "the damaged payline is ignored";
    EXPECT_EQ(table.signs.size(), 1);
    EXPECT_FALSE(table.hasBonusGame());
    handler->receive({R"({"ID":"IPSlotsScatters","Scatters":[]})"});
    EXPECT_EQ(table.scatters.size(), 1) << "only the first list is used";
}

TEST_F(SlotMessageHandlerTest, AcceptsADescriptionInAnyOrder) {
    // The fixture doesn't listen to bet requests, so this test adds them to the same record to
    // check their place in the order.
    handler->on(SlotMessageHandler::SLOT_BET_REQUEST, this, [this] { events.push_back("bet"); });
    handler->receive({WINDOW, R"({"ID":"IPSlotsBetReq"})", R"({"ID":"IPSlotsReel","Index":4,"Reel":"1,2"})"});
    receiveTable();
    // The window and the bet request came before the table was known. They are kept until the
    // description is complete, and the request is passed on only after `ready`, when the game can
    // answer it.
    EXPECT_THAT(takeEvents(), ElementsAre("3 free", "first window", "ready", "bet"));
}

TEST_F(SlotMessageHandlerTest, ReplaysAnInterruptedSpin) {
    getReady();
    handler->receive({R"({"ID":"IPNewHand"})", R"({"ID":"IPGSBegin"})", WINDOW, WIN});
    // The winning line is stored silently, since lines are reported together with the total.
    EXPECT_THAT(takeEvents(), ElementsAre("3 free", "window"));
    handler->loseConnection();
    handler->receive({R"({"ID":"IPGSBegin"})", R"({"ID":"IPSlotsGSTableInfo","TableState":"StandBy"})", WINDOW});
    // The new window must not be shown yet, because the interrupted spin has to be replayed first.
    EXPECT_THAT(takeEvents(), IsEmpty());
    handler->receive({R"({"ID":"IPGSEnd"})"});
    // `again` stands for a restart with a spin to replay. Its events follow in their first order,
    // up to where the connection was lost.
    EXPECT_THAT(takeEvents(), ElementsAre("stop", "again", "3 free", "window"));
    handler->receive({R"({"ID":"IPGSEnd"})"});
    EXPECT_THAT(takeEvents(), IsEmpty()) << "nothing is repeated without a lost connection";

    handler->receive({R"({"ID":"IPNewHand"})", R"({"ID":"IPGSBegin"})", WINDOW, WIN, WIN, TOTAL});
    // The count starts anew with `IPNewHand`: the line won in the spin before is not included.
    EXPECT_THAT(takeEvents(), ElementsAre("3 free", "window", "2 lines"));
    handler->loseConnection();
    handler->receive({R"({"ID":"IPGSBegin"})", WINDOW, R"({"ID":"IPGSEnd"})"});
    // This time the total had arrived, so the replay includes it.
    EXPECT_THAT(takeEvents(), ElementsAre("stop", "again", "3 free", "window", "2 lines"));

    // The spin was shown completely, and the next one hasn't begun.
    handler->receive({R"({"ID":"IPEndHand"})"});
    handler->loseConnection();
    handler->receive({R"({"ID":"IPGSBegin"})", WINDOW, R"({"ID":"IPGSEnd"})"});
    // `IPEndHand` has closed the spin, so there is nothing to replay. The current window is set as
    // a first window instead, without the events of a spin.
    EXPECT_THAT(takeEvents(), ElementsAre("stop", "first window", "3 free", "go on"))
        << "another spin may have ended during the disconnect";
}

TEST_F(SlotMessageHandlerTest, ReportsSpinsThatEndedDuringADisconnect) {
    // Uses the same number for free spins and automatic spins, so one message checks both
    // counters.
    const auto window = [](int left) {
        const std::string count = std::to_string(left);
        return R"({"ID":"IPSlotsWindow","SignIDs":[],"FreeSpinsLeft":)" + count + R"(,"AutoSpinsLeft":)" + count + "}";
    };
    std::vector<int> freeSpins, autoSpins;
    getReady();
    handler->on(SlotMessageHandler::SLOT_FREE_SPINS_REMAINING, this, [&](int left) { freeSpins.push_back(left); });
    handler->on(SlotMessageHandler::SLOT_AUTO_SPINS_REMAINING, this, [&](int left) { autoSpins.push_back(left); });
    // The temporary string lives until the end of the statement, which is long enough for
    // `receive`.
    handler->receive({R"({"ID":"IPNewHand"})", window(9).c_str()});
    handler->loseConnection();
    handler->receive({window(0).c_str(), R"({"ID":"IPGSEnd"})"});
    // The interrupted spin is reported live and again in the replay, each time with 9 left. The 0
    // that arrived in between comes last, so the game learns that the run is over.
    EXPECT_THAT(freeSpins, ElementsAre(9, 9, 0));
    EXPECT_THAT(autoSpins, ElementsAre(9, 9, 0));
}

TEST_F(SlotMessageHandlerTest, HidesTheLoadingPictureWhenASpinBegins) {
    bool isHidden = false;
    handler->on(PreloaderEvent::HIDE_PRELOADER, this, [&] { isHidden = true; });
    getReady();
    // The window received during the start belongs to no spin and leaves the loading picture in
    // place. The next one hides it.
    EXPECT_FALSE(isHidden);
    handler->receive({WINDOW});
    EXPECT_TRUE(isHidden);
}

TEST_F(SlotMessageHandlerTest, KeepsTheBalanceIfAMessageHasNone) {
    std::vector<std::string> balances;
    handler->on(SlotMessageHandler::SLOT_TOTAL_WINNINGS, this,
                [&](const SpinResult& result) { balances.push_back(result.newChipBalance.clientString()); });
    getReady();
    handler->receive({R"({"ID":"IPSlotsBetAck","ChipBalance":{"currency":"PLAY","amount":4998000}})", TOTAL,
                      R"({"ID":"IPSlotsWinningsTotal","ChipBalance":{"currency":"PLAY","amount":"?"}})",
                      R"({"ID":"IPSlotsWinningsTotal","ChipBalance":{"currency":"PLAY","amount":"5000000"}})"});
    // The bet sets the balance to 4998000, shown as 49,980. A total without a balance or with an
    // amount that isn't a number leaves it unchanged, and 5000000 is read although it is a string.
    EXPECT_THAT(balances, ElementsAre("49,980", "49,980", "50,000"));

    // The server has finished the spin while the app was disconnected.
    balances.clear();
    handler->loseConnection();
    handler->receive(
        {R"({"ID":"IPPlayerBalance","Balance":{"currency":"PLAY","amount":5100000}})", R"({"ID":"IPGSEnd"})"});
    // The replay repeats the three totals but not their balances. The newer balance replaces them,
    // so the player never sees an outdated amount after the reconnect.
    EXPECT_THAT(balances, ElementsAre("51,000", "51,000", "51,000"));
}

TEST_F(SlotMessageHandlerTest, SortsWinsByAmount) {
    // Only the multiplier differs between these wins. As each has one coin, it is also the amount.
    const auto line = [](int coins) {
        return R"({"ID":"IPSlotsPatternWinning","PatternID":223,"PaylineID":1,"NumCoins":1,"Shift":3,"Multiplier":)" +
               std::to_string(coins) + "}";
    };
    getReady();
    handler->receive({line(5).c_str(), line(0).c_str(), line(20).c_str(), line(0).c_str()});
    std::vector<int64_t> amounts;
    for (const WinningLineData& win : table.winningLines) amounts.push_back(win.amount());
    // The two wins of 0 are placed before the paying ones, which are sorted downwards.
    EXPECT_THAT(amounts, ElementsAre(0, 0, 20, 5));
    // Five symbols, starting at the fourth reel: cells beyond the last reel are left out.
    EXPECT_THAT(table.cellsOf(table.winningLines[0]), ElementsAre(8, 9));
    // An unknown pattern covers no cells.
    EXPECT_THAT(table.cellsOf(WinningLineData{.patternID = 1, .paylineID = 1, .shift = 0}), IsEmpty());
    // Replaces the patterns by one with the greatest possible 32-bit length. From the shift of 1,
    // four reels are left, and the length must be cut to them without an overflow in the sum.
    table.patterns = {PatternData::read("7|1|0|2147483647|8")};
    EXPECT_THAT(table.cellsOf(WinningLineData{.patternID = 7, .paylineID = 1, .shift = 1}), ElementsAre(6, 7, 8, 9));
}

}  // namespace

}  // namespace reels
