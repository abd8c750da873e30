/*
 * Plays craps against a real `CrapsTable` without a network. A simulated app sits at seat 0 and
 * hands its requests directly to the table, and the table's replies are collected in a list that
 * starts empty with each request. Tests fix the next dice, roll, and then compare the replies, the
 * bets on the table and the player's balance. After each roll the app has to report that it is
 * ready before the next round of bets. Amounts are hundredths of a chip, so `10'00` is ten chips.
 */
#include "localserver/tables/CrapsTable.h"

#include <gmock/gmock.h>

#include "localserver/House.h"

namespace localserver {

namespace {

using boost::json::object;

/// A simulated app that keeps the messages since its last request.
struct App : Client {
    // Seat, buy-in and readiness have to be requested in this order after entering. The buy-in of
    // 0 leaves `ann.balance` as the amount that the bets are taken from.
    App(Player& who, GameTable& where) {
        player = &who;
        table = &where;
        where.enter(*this);
        sendToTable({{"ID", "IPClaimSeatReq"}, {"Seat", 0}});
        sendToTable({{"ID", "IPGameJoinReq"}, {"Seat", 0}, {"Amount", toJson(0)}});
        sendToTable({{"ID", "IPStandbyOff"}, {"Seat", 0}});
    }

    // The replies are cleared before the table gets the message, because it answers by calling
    // `send` while `receive` is still running. Clearing afterwards would throw away the reply.
    void sendToTable(const object& message) {
        received.clear();
        table->receive(*this, message);
    }
    void bet(std::string_view pattern, Chips amount, int place = 0) {
        sendToTable({{"ID", "IPCrapsBet"}, {"Pattern", pattern}, {"Amount", toJson(amount)}, {"Place", place}});
    }
    void roll() { sendToTable({{"ID", "IPCrapsRoll"}}); }
    void standBy() {
        sendToTable({{"ID", "IPCrapsStandBy"}, {"TurnOn", false}});
        sendToTable({{"ID", "IPStandbyOff"}, {"Seat", 0}});
    }

    void send(object message) override { received.push_back(std::move(message)); }
    void disconnect() override {}
    void disconnectDuring(object) override {}

    std::vector<std::string> ids() const {
        std::vector<std::string> ids;
        for (const object& message : received) ids.emplace_back(message.at("ID").as_string());
        return ids;
    }
    // Looks only at the first reply and needs at least one, so call it directly after `bet`. An
    // accepted bet gives an empty text.
    std::string refusal() const {
        return received.front().at("ID") == "IPCrapsBetFail" ? received.front().at("ErrorMsg").as_string().c_str() : "";
    }

    std::vector<object> received;
};

struct CrapsTableTest : testing::Test {
    /// Rolls these dice and starts the next round.
    void roll(int first, int second) {
        // Since `standBy` sends two more requests, the replies to the roll are gone when this
        // returns. Tests that look at those replies set the dice and call `app.roll()` themselves.
        table.next({first, second});
        app.roll();
        app.standBy();
    }

    // The house comes first because the player and the table are references into it, and the app,
    // which points to both, has to be destroyed before it.
    House house;
    Player& ann = house.players.add("Ann", 10'000'00);
    CrapsTable& table = dynamic_cast<CrapsTable&>(house.tables[house.tables.open(std::make_unique<CrapsTable>())]);
    App app{ann, table};
};

TEST_F(CrapsTableTest, PaysTheOddsOfEachBet) {
    // Combined bets are split evenly. CRAPS_HORN puts 25 on each of four numbers, so a 2 wins 30 *
    // 25 - 3 * 25 = 675. CRAPS_WHIRL puts 20 on each of five, so a 7 wins 4 * 20 and loses 4 * 20,
    // which is a push. Fractions of a chip are dropped: 7:6 on 100 gives 116.
    constexpr struct {
        const char* pattern;
        int place;
        int first, second;
        /// Winnings for a stake of 100, without the stake itself.
        int won;
        // Set for bets that win but remain on the table, so that only the winnings are paid out.
        bool staysOn = false;
    } ROLLS[] = {
        {"CRAPS_FIELD", 0, 1, 1, 200},
        {"CRAPS_FIELD", 0, 6, 6, 300},
        {"CRAPS_FIELD", 0, 4, 5, 100},
        {"CRAPS_FIELD", 0, 2, 3, -100},
        {"CRAPS_ANY_7", 0, 3, 4, 400},
        {"CRAPS_ANY_CRAPS", 1, 1, 2, 700},
        {"CRAPS_YO", 0, 5, 6, 1500},
        {"CRAPS_2", 0, 1, 1, 3000},
        {"CRAPS_12", 0, 5, 6, -100},
        {"CRAPS_C_E", 0, 6, 6, 300},
        {"CRAPS_C_E", 0, 5, 6, 700},
        {"CRAPS_HORN", 0, 1, 1, 675},
        {"CRAPS_WHIRL", 0, 6, 6, 520},
        {"CRAPS_WHIRL", 0, 3, 4, 0},
        {"CRAPS_HARD_WAY", 4, 2, 2, 700},
        {"CRAPS_HARD_WAY", 8, 4, 4, 900},
        {"CRAPS_HARD_WAY", 8, 2, 6, -100},
        {"CRAPS_BIG_6", 0, 2, 4, 100},
        {"CRAPS_BIG_8", 0, 3, 4, -100},
        {"CRAPS_BUY", 4, 1, 3, 190},
        {"CRAPS_LAY", 10, 3, 4, 47},
        {"CRAPS_PLACE_WIN", 6, 1, 5, 116, true},
        {"CRAPS_PLACE_WIN", 10, 4, 6, 180, true},
        {"CRAPS_PLACE_LOSE", 5, 3, 4, 62, true},
        {"CRAPS_PLACE_LOSE", 5, 1, 4, -100},
    };
    for (const auto& [pattern, place, first, second, won, staysOn] : ROLLS) {
        SCOPED_TRACE(std::string(pattern) + " with " + std::to_string(first) + " and " + std::to_string(second));
        // The come-out roll requires a line bet.
        app.bet("CRAPS_DONT_PASS_LINE", 5'00);
        app.bet(pattern, 100'00, place);
        ASSERT_EQ(app.refusal(), "");
        table.next({first, second});
        app.roll();
        // The line bet can be settled by the same roll, so the outcome is looked up by pattern
        // instead of by position.
        const auto outcome = std::ranges::find_if(app.received, [&](const object& message) {
            return message.contains("Pattern") && message.at("Pattern") == pattern;
        });
        ASSERT_NE(outcome, app.received.end());
        EXPECT_EQ(outcome->at("ID"), won > 0 ? "IPCrapsBetWon" : won < 0 ? "IPCrapsBetLost" : "IPCrapsBetPushed");
        const Chips paid = outcome->contains("Won") ? outcome->at("Won").at("amount").to_number<Chips>() : 0;
        // A lost or pushed bet has to report no winnings, hence the lower limit of 0.
        EXPECT_EQ(paid, std::max(0, won) * 1'00);
        EXPECT_EQ(table.on(pattern, place), staysOn ? 100'00 : 0);
        EXPECT_EQ(app.received.back().at("Balance"), toJson(ann.balance)) << "including the chips for a new level";
        app.standBy();
        // Removes bets that stay on, such as a winning CRAPS_PLACE_WIN, so that they don't count
        // in the next row.
        app.sendToTable({{"ID", "IPCrapsBetsClear"}});
    }
}

// These bets pay less than their stake, so rounding down could leave a winner of the smallest bet
// with nothing. A seven on the come-out roll makes the line bet win together with the three places
// of both patterns, 1 + 2 * 3 = 7 wins.
TEST_F(CrapsTableTest, PaysTheSmallestBetsAgainstANumber) {
    app.sendToTable({{"ID", "IPGameStatusQuery"}});
    const auto min = app.received.at(1).at("MinBet").at("amount").to_number<Chips>();
    app.bet("CRAPS_PASS_LINE", min);
    for (const char* pattern : {"CRAPS_LAY", "CRAPS_PLACE_LOSE"})
        for (const int place : {4, 5, 6}) app.bet(pattern, min, place);
    table.next({3, 4});
    app.roll();
    std::erase_if(app.received, [](const object& message) { return message.at("ID") != "IPCrapsBetWon"; });
    EXPECT_EQ(app.received.size(), 7U);
    for (const object& win : app.received) EXPECT_GT(win.at("Won").at("amount").to_number<Chips>(), 0) << win;
}

// The balance goes from 10,000 to 9,990 with the line bet, and to 9,950 with the odds, both come
// bets and the come odds. Clearing returns 20 + 5 + 10, and placing both odds again leaves 9,955.
TEST_F(CrapsTableTest, PaysLineAndComeBetsWithOdds) {
    app.bet("CRAPS_PASS_LINE", 10'00);
    roll(2, 2);
    EXPECT_EQ(table.on("CRAPS_PASS_LINE"), 10'00);
    app.bet("CRAPS_PASS_LINE_ODDS", 20'00);
    app.bet("CRAPS_COME", 5'00);
    app.bet("CRAPS_DONT_COME", 5'00);
    roll(5, 4);
    EXPECT_EQ(table.on("CRAPS_COME", 9), 5'00);
    EXPECT_EQ(table.on("CRAPS_DONT_COME", 9), 5'00);
    app.bet("CRAPS_COME_ODDS", 10'00, 9);

    // Bets that depend on an established point can't be cleared any more.
    app.sendToTable({{"ID", "IPCrapsBetsClear"}});
    EXPECT_THAT(app.ids(), testing::Each("IPCrapsBetUndoAck"));
    // What remains is the line bet of 10 and the come bet of 5. The don't come bet is returned
    // even though it has moved to the nine.
    EXPECT_EQ(table.totalBets(), 15'00);
    app.bet("CRAPS_PASS_LINE_ODDS", 20'00);
    app.bet("CRAPS_COME_ODDS", 10'00, 9);
    EXPECT_EQ(ann.balance, 9'955'00);

    // The point pays 1:1 and its odds 2:1. The come bet on nine pays 1:1 and its odds 3:2.
    roll(1, 3);
    // The line bet returns 10 + 10 and its odds 20 + 40, so 80 chips are added to 9,955.
    EXPECT_EQ(ann.balance, 10'035'00);
    // With no chips the player can't make the line bet that a come-out roll otherwise requires.
    // The roll has to be accepted anyway, as the come bet on nine still waits for its outcome. The
    // dice show 2, which leaves that bet alone.
    const Chips chips = std::exchange(ann.balance, 0);
    table.next({1, 1});
    app.roll();
    EXPECT_THAT(app.ids(), testing::Contains("IPCrapsRollInfo")) << "the come bets must not be stuck";
    app.standBy();
    ann.balance = chips;
    app.bet("CRAPS_PASS_LINE", 10'00);
    roll(3, 6);
    // After the new line bet the balance is 10,025. The nine returns 5 + 5 for the come bet and 10
    // + 15 for its odds, which therefore also win on a come-out roll.
    EXPECT_EQ(ann.balance, 10'060'00);
    EXPECT_EQ(table.totalBets(), 10'00);
    roll(3, 4);
    EXPECT_EQ(table.totalBets(), 0);
}

TEST_F(CrapsTableTest, ExplainsRefusedBets) {
    const auto refusal = [&](const char* pattern, Chips amount, int place = 0) {
        app.bet(pattern, amount, place);
        return app.refusal();
    };
    using testing::HasSubstr;
    EXPECT_THAT(refusal("CRAPS_COME", 5'00), HasSubstr("point"));
    EXPECT_EQ(refusal("CRAPS_FIELD", 1'500'00), "");
    // The maximum applies to the sum on one pattern: 1,500 is accepted once, but not a second
    // time.
    EXPECT_THAT(refusal("CRAPS_FIELD", 1'500'00), HasSubstr("maximum"));
    app.sendToTable({{"ID", "IPCrapsBetUndo"}});
    // A million chips exceed the maximum as well, yet the other refusal is expected.
    EXPECT_THAT(refusal("CRAPS_FIELD", 1'000'000'00), HasSubstr("that many"));
    EXPECT_THAT(refusal("CRAPS_EASY_WAY", 5'00), "Invalid bet place");
    EXPECT_THAT(refusal("CRAPS_COME_ODDS", 5'00, 4), "Cannot make a Come Odds bet on 4 since it is not a come point");
    // Nothing is on the table after the undo, so the come-out roll lacks its line bet.
    app.roll();
    EXPECT_THAT(app.ids(), testing::ElementsAre("IPCrapsRollFail"));

    EXPECT_EQ(refusal("CRAPS_PASS_LINE", 25'00), "");
    roll(3, 3);
    EXPECT_THAT(refusal("CRAPS_PASS_LINE", 5'00), HasSubstr("Pass Line bet on a come-out roll"));
    EXPECT_EQ(refusal("CRAPS_PASS_LINE_ODDS", 5'00), "For odds, the amount cannot be less than the base (25 chips).");
    // Twice the base of 25 is 50, so 51 is the first whole amount above the limit.
    EXPECT_THAT(refusal("CRAPS_PASS_LINE_ODDS", 51'00), HasSubstr("more than twice"));
    EXPECT_THAT(refusal("CRAPS_DONT_PASS_LINE_ODDS", 5'00), HasSubstr("no base bet"));
    EXPECT_EQ(ann.balance, 9'975'00);
}

TEST_F(CrapsTableTest, ReturnsEachBetOnlyOnce) {
    const auto undo = [&] { app.sendToTable({{"ID", "IPCrapsBetUndo"}}); };
    for (const char* pattern : {"CRAPS_PASS_LINE", "CRAPS_FIELD"}) app.bet(pattern, 10'00);
    // One tap more than there are bets, which must not pay anything.
    for (int tap = 0; tap < 3; ++tap) undo();
    EXPECT_EQ(ann.balance, 10'000'00);
    app.bet("CRAPS_PASS_LINE", 10'00);
    roll(1, 2);
    undo();
    EXPECT_EQ(ann.balance, 9'990'00) << "the bet is lost";

    app.bet("CRAPS_PLACE_WIN", 10'00, 6);
    app.bet("CRAPS_PASS_LINE", 10'00);
    roll(2, 2);
    // The second bet moves to the nine, where the first one loses.
    for (const Chips amount : {20'00, 5'00}) {
        app.bet("CRAPS_DONT_COME", amount);
        roll(4, 5);
    }
    // The place bet of 10 and the second don't come bet of 5 come back. The lost 20 must not,
    // although it had the same pattern and place as the returned 5.
    for (int tap = 0; tap < 3; ++tap) undo();
    EXPECT_EQ(table.totalBets(), 10'00) << "only the pass line must stay";
    EXPECT_EQ(ann.balance, 9'960'00);
}

TEST_F(CrapsTableTest, RepeatsItsLastReplyAfterAReconnect) {
    const auto reconnect = [&] {
        app.sendToTable({{"ID", "IPGameStatusQuery"}});
        auto ids = app.ids();
        // Drops the two messages that begin each status reply, so that the tests compare only what
        // depends on the state of the round.
        ids.erase(ids.begin(), ids.begin() + 2);
        return ids;
    };
    using testing::ElementsAre;
    app.bet("CRAPS_PASS_LINE", 10'00);
    EXPECT_THAT(reconnect(), ElementsAre("IPCrapsBetAck", "IPGSEnd", "IPPlayerEnter", "IPCrapsBetReq"));
    table.next({3, 4});
    app.roll();
    // There is no request for new bets here, because the app hasn't reported yet that it is done
    // with the roll.
    EXPECT_THAT(reconnect(), ElementsAre("IPCrapsRollInfo", "IPCrapsBetWon", "IPCrapsWinningsTotal", "IPGSEnd"));
    app.standBy();
    EXPECT_THAT(reconnect(), ElementsAre("IPGSEnd", "IPPlayerEnter", "IPCrapsBetReq"));

    // A restarted app begins without bets, so they are refunded.
    app.bet("CRAPS_PASS_LINE", 10'00);
    App another(ann, table);
    // The earlier win brought 10 chips and the open bet of 10 is returned, which gives 10,010.
    EXPECT_EQ(ann.balance, 10'010'00);
}

TEST_F(CrapsTableTest, RefundsBetsOfADisconnectedPlayer) {
    app.bet("CRAPS_PASS_LINE", 10'00);
    house.pass(300);
    EXPECT_EQ(table.on("CRAPS_PASS_LINE"), 10'00) << "the bets stay while the player is connected";
    table.leave(app);
    house.pass(70);
    EXPECT_EQ(table.on("CRAPS_PASS_LINE"), 10'00) << "the player may come back";
    // Now 130 seconds have passed since the player left, while 70 weren't enough for a refund.
    house.pass(60);
    EXPECT_EQ(ann.balance, 10'000'00);
}

}  // namespace

}  // namespace localserver
