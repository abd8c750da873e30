/*
 * Tests how the slot client turns the server's messages into a description of the machine and into
 * events for the game. `hear` feeds JSON texts through the same message factory and handler, and
 * `loseLine` imitates a closed socket. The fixture notes each event it listens to as a short word,
 * and `news` returns and clears these notes, so each check covers only what happened since the one
 * before. Much of the code is about a lost connection, after which the client repeats the spin it
 * had recorded.
 */
#include "reels/SlotClient.h"

#include <gmock/gmock.h>

namespace reels {

namespace {

using connection::JSONMessageFactory;
using testing::ElementsAre;
using testing::IsEmpty;

/// A slot client without a connection. The test provides the server's messages.
struct Client : SlotClient {
    using SlotClient::SlotClient;

    // Handles the messages one after another, in the given order. Each text has to be a JSON
    // object. The pointers are only used during the call, so callers may pass `c_str()` of
    // temporary strings.
    void hear(std::initializer_list<const char*> texts) {
        for (const char* text : texts) {
            json::object message = json::parse(text).as_object();
            onMessage(*JSONMessageFactory::getMessage(std::make_shared<json::value>(std::move(message))));
        }
    }
    void loseLine() { onSocketClosed(); }
};

struct SlotClientTest : testing::Test, Owner {
    SlotClientTest() {
        client->on(SlotClient::SLOT_ALL_READY, this, [this] { told.push_back("ready"); });
        client->on(SlotClient::SLOT_WINDOW_INIT, this, [this] { told.push_back("first window"); });
        client->on(SlotClient::SLOT_WINDOW, this, [this] { told.push_back("window"); });
        client->on(SlotClient::SLOT_FREE_SPINS_REMAINING, this,
                   [this](int left) { told.push_back(std::to_string(left) + " free"); });
        client->on(SlotClient::SLOT_TOTAL_WINNINGS, this, [this](const SpinResult& result) {
            told.push_back(std::to_string(result.winningLines.size()) + " lines");
        });
        client->on(SlotClient::SLOT_STOP_NOW, this, [this] { told.push_back("stop"); });
        client->on(SlotClient::SLOT_RESTART_NOW, this,
                   [this](bool hasSpin) { told.push_back(hasSpin ? "again" : "go on"); });
    }

    /// Returns the events since the previous call.
    std::vector<std::string> news() { return std::exchange(told, {}); }

    // Describes a machine with five reels. Some lists have a damaged entry after a good one: the
    // second payline lacks its rows, and the second sign lacks its last fields. The two adjacent
    // literals with `Denoms` and `Currency` form a single message.
    void hearTable() const {
        client->hear({R"({"ID":"IPSlotsPatterns","Patterns":[{"Pattern":"223|25000|0|5|8,8,8,8,8,"},{"Pattern":"7"}]})",
                      R"({"ID":"IPSlotsScatters","Scatters":[{"Scatter":"29|9|2|-1|5|1"}]})",
                      R"({"ID":"IPSlotsGSTableInfo","Denoms":"100,500","ReelsNum":5,"TableState":"EndHand",)"
                      R"("Currency":{"amount":0,"currency":"PLAY"}})",
                      R"({"ID":"IPSlotsPaylines","Paylines":[{"Payline":"1:5:1,1,1,1,1"},{"Payline":"2:5"}]})",
                      R"({"ID":"IPSlotsSigns","Signs":[{"Sign":"5|Crown|0|0|1|"},{"Sign":"5|Crown"}]})"});
    }
    // Completes the description with a reel and a first window, then discards the events of the
    // start, so that a test sees only its own.
    void getReady() {
        hearTable();
        client->hear({R"({"ID":"IPSlotsReel","Index":4,"Reel":"1,2"})", WINDOW, R"({"ID":"IPGSEnd"})"});
        news();
    }

    static constexpr const char* WINDOW =
        R"({"ID":"IPSlotsWindow","SignIDs":[{"SignID":8},{"SignID":9}],"FreeSpinsLeft":3,"AutoSpinsLeft":0})";
    static constexpr const char* WIN =
        R"({"ID":"IPSlotsPatternWinning","PatternID":223,"PaylineID":1,"Multiplier":50,"NumCoins":1,"Shift":0})";
    static constexpr const char* TOTAL = R"({"ID":"IPSlotsWinningsTotal","CongratsLevel":1})";

    // Has to be declared before the client, which is constructed with it. The tests read here what
    // the messages have stored.
    SlotTable table;
    const std::shared_ptr<Client> client = make<Client>(table);
    std::vector<std::string> told;
};

TEST_F(SlotClientTest, LearnsHowTheMachineIsMadeEvenWhenItIsToldTwice) {
    hearTable();
    client->loseLine();
    hearTable();
    client->hear({R"({"ID":"IPSlotsReel","Index":4,"Reel":"1,2"})"});
    // The first window is still missing.
    EXPECT_FALSE(client->isReady());
    client->hear({WINDOW});
    // The number of free spins is told before the window, and readiness comes last.
    EXPECT_THAT(news(), ElementsAre("3 free", "first window", "ready"));

    // The description was heard twice, yet nothing is listed twice.
    EXPECT_THAT(table.denominations, ElementsAre(100, 500));
    EXPECT_EQ(table.patterns.size(), 2);
    // The comma at the end of the list of signs doesn't add a sixth, empty sign.
    EXPECT_EQ(table.pattern(223)->signs.size(), 5);
    EXPECT_EQ(table.paylines.size(), 1) << "the damaged payline is ignored";
    EXPECT_EQ(table.signs.size(), 1);
    EXPECT_FALSE(table.hasBonusGame());
    client->hear({R"({"ID":"IPSlotsScatters","Scatters":[]})"});
    EXPECT_EQ(table.scatters.size(), 1) << "only the first list is used";
}

TEST_F(SlotClientTest, PlaysASpinAgainAsFarAsItWasHeard) {
    getReady();
    client->hear({R"({"ID":"IPNewHand"})", R"({"ID":"IPGSBegin"})", WINDOW, WIN});
    // The win itself causes no event. Winning lines are told only with the total, which hasn't
    // arrived.
    EXPECT_THAT(news(), ElementsAre("3 free", "window"));
    client->loseLine();
    client->hear({R"({"ID":"IPGSBegin"})", R"({"ID":"IPSlotsGSTableInfo","TableState":"StandBy"})", WINDOW});
    // After a lost connection, messages are held back until `IPGSEnd` shows that the server has
    // sent its current state.
    EXPECT_THAT(news(), IsEmpty());
    client->hear({R"({"ID":"IPGSEnd"})"});
    // The recorded spin is played from its start. It ends with the window, as no total had been
    // heard.
    EXPECT_THAT(news(), ElementsAre("stop", "again", "3 free", "window"));
    client->hear({R"({"ID":"IPGSEnd"})"});
    EXPECT_THAT(news(), IsEmpty()) << "nothing is repeated without a lost connection";

    client->hear({R"({"ID":"IPNewHand"})", R"({"ID":"IPGSBegin"})", WINDOW, WIN, WIN, TOTAL});
    // Two lines and not three, because `IPNewHand` has discarded the win of the previous spin.
    EXPECT_THAT(news(), ElementsAre("3 free", "window", "2 lines"));
    client->loseLine();
    client->hear({R"({"ID":"IPGSBegin"})", WINDOW, R"({"ID":"IPGSEnd"})"});
    EXPECT_THAT(news(), ElementsAre("stop", "again", "3 free", "window", "2 lines"));

    // The spin was shown completely, and the next one hasn't begun.
    client->hear({R"({"ID":"IPEndHand"})"});
    client->loseLine();
    client->hear({R"({"ID":"IPGSBegin"})", WINDOW, R"({"ID":"IPGSEnd"})"});
    // No spin is repeated here, so the restart event carries false and only the number of free
    // spins is told.
    EXPECT_THAT(news(), ElementsAre("stop", "3 free", "go on"));
}

TEST_F(SlotClientTest, HearsThatARunEndedWithTheLine) {
    const auto window = [](int left) {
        const std::string count = std::to_string(left);
        return R"({"ID":"IPSlotsWindow","SignIDs":[],"FreeSpinsLeft":)" + count + R"(,"AutoSpinsLeft":)" + count + "}";
    };
    std::vector<int> freeSpins, autoSpins;
    // The listeners are added after this, so the 3 free spins of the first window aren't counted.
    getReady();
    client->on(SlotClient::SLOT_FREE_SPINS_REMAINING, this, [&](int left) { freeSpins.push_back(left); });
    client->on(SlotClient::SLOT_AUTO_SPINS_REMAINING, this, [&](int left) { autoSpins.push_back(left); });
    client->hear({R"({"ID":"IPNewHand"})", window(9).c_str()});
    client->loseLine();
    client->hear({window(0).c_str(), R"({"ID":"IPGSEnd"})"});
    // The first 9 is live, the second comes from the repeated spin, and the 0 is what the server
    // reported after the reconnect.
    EXPECT_THAT(freeSpins, ElementsAre(9, 9, 0));
    EXPECT_THAT(autoSpins, ElementsAre(9, 9, 0));
}

TEST_F(SlotClientTest, KeepsTheBalanceThatASpinDoesNotName) {
    std::vector<std::string> balances;
    client->on(SlotClient::SLOT_TOTAL_WINNINGS, this,
               [&](const SpinResult& result) { balances.push_back(result.newChipBalance.clientString()); });
    getReady();
    client->hear({R"({"ID":"IPSlotsBetAck","ChipBalance":{"currency":"PLAY","amount":4998000}})", TOTAL,
                  R"({"ID":"IPSlotsWinningsTotal","ChipBalance":{"currency":"PLAY","amount":"?"}})",
                  R"({"ID":"IPSlotsWinningsTotal","ChipBalance":{"currency":"PLAY","amount":"5000000"}})"});
    // Amounts are shown divided by 100, so 4998000 becomes 49,980. The first total has no balance
    // and the second an unreadable one, so both keep that of the bet. The third gives its number
    // as a string, which is accepted.
    EXPECT_THAT(balances, ElementsAre("49,980", "49,980", "50,000"));

    // The server has finished the spin while the app was disconnected.
    balances.clear();
    client->loseLine();
    client->hear({R"({"ID":"IPPlayerBalance","Balance":{"currency":"PLAY","amount":5100000}})", R"({"ID":"IPGSEnd"})"});
    // All three recorded totals are repeated, now with the balance that arrived after the
    // reconnect instead of their old ones.
    EXPECT_THAT(balances, ElementsAre("51,000", "51,000", "51,000"));
}

TEST_F(SlotClientTest, PutsTheBestWinsFirst) {
    // With one coin, the amount of the win equals the multiplier.
    const auto line = [](int coins) {
        return R"({"ID":"IPSlotsPatternWinning","PatternID":223,"PaylineID":1,"NumCoins":1,"Shift":3,"Multiplier":)" +
               std::to_string(coins) + "}";
    };
    getReady();
    client->hear({line(5).c_str(), line(0).c_str(), line(20).c_str(), line(0).c_str()});
    std::vector<int64_t> amounts;
    for (const WinningLineData& win : table.winningLines) amounts.push_back(win.amount());
    // Wins without an amount come first, followed by the others from the highest to the lowest.
    EXPECT_THAT(amounts, ElementsAre(0, 0, 20, 5));
    // Five symbols, starting at the fourth reel: cells beyond the last reel are left out.
    EXPECT_THAT(table.cellsOf(table.winningLines[0]), ElementsAre(8, 9));
    // No pattern has the ID 1, which gives an empty list rather than an error.
    EXPECT_THAT(table.cellsOf(WinningLineData{.patternID = 1, .paylineID = 1, .shift = 0}), IsEmpty());
    // The length is the largest 32-bit integer, so adding the shift of 1 to it would overflow. The
    // cells must still end at the last reel: row 1 starts at cell 5, and reels 1 to 4 give 6 to 9.
    table.patterns = {PatternData::read("7|1|0|2147483647|8")};
    EXPECT_THAT(table.cellsOf(WinningLineData{.patternID = 7, .paylineID = 1, .shift = 1}), ElementsAre(6, 7, 8, 9));
}

}  // namespace

}  // namespace reels
