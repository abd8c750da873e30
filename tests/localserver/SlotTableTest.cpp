/*
 * Tests slot tables with an app that talks to them directly and keeps the messages it gets. A test
 * queues windows with next(), bets, and then checks messages and balance. The win is booked with
 * the bet, but the table holds back the request for the next bet, and news that would reveal the
 * result, until finishSpin() reports that the app has shown the spin. A window lists its 15
 * symbols row by row, five in each of three rows.
 */
#include <gmock/gmock.h>

#include "localserver/House.h"
#include "localserver/Loyalty.h"
#include "localserver/tables/JackpotSlotTable.h"
#include "localserver/tables/SlotTournamentTable.h"

namespace localserver {

namespace {

using boost::json::object;
using Window = SlotTable::Window;

/// A simulated app that keeps all received messages.
struct App : Client {
    // Takes seat 0 and joins with an amount of 0, since bets are paid from the player's balance.
    // The table can already send messages during this, because the members are initialised before
    // the constructor's body.
    explicit App(Player& who, GameTable& where) {
        player = &who;
        table = &where;
        where.enter(*this);
        sendToTable({{"ID", "IPSlotsStandBy"}, {"TurnOn", false}});
        sendToTable({{"ID", "IPClaimSeatReq"}, {"Seat", 0}});
        sendToTable({{"ID", "IPGameJoinReq"}, {"Seat", 0}, {"Amount", toJson(0)}});
        sendToTable({{"ID", "IPStandbyOff"}, {"Seat", 0}});
    }

    void sendToTable(const object& message) { table->receive(*this, message); }
    // Old messages are dropped first, so that has() and last() find only what came after this bet.
    // The lines are numbers joined by commas, and each costs one coin.
    void bet(std::string_view lines, Chips coin = 100) {
        received.clear();
        sendToTable({{"ID", "IPSlotsBet"}, {"Paylines", lines}, {"CoinValue", toJson(coin)}, {"NumCoins", 1}});
    }
    void finishSpin() { sendToTable({{"ID", "IPSlotsStandBy"}, {"TurnOn", false}}); }

    void send(object message) override { received.push_back(std::move(message)); }
    void disconnect() override {}
    void disconnectDuring(object) override {}

    /// The newest message with this id, or an empty object.
    const object& last(std::string_view id) const {
        // Searches from the newest message back. The result refers to an element of received, so
        // it can become invalid when another message arrives.
        const auto found = std::ranges::find_if(received.rbegin(), received.rend(), [&](const object& message) {
            return message.at("ID").as_string() == id;
        });
        return found == received.rend() ? none : *found;
    }
    bool has(std::string_view id) const { return !last(id).empty(); }
    Chips won() const { return last("IPSlotsWinningsTotal").at("TotalWinChips").at("amount").to_number<Chips>(); }

    std::vector<object> received;
    const object none;
};

struct SlotTableTest : testing::Test {
    // The house owns the table and finds it again by the number that open() returns. The cast
    // throws if the table has another type.
    template <class Table, class... Args>
    Table& open(Args... args) {
        return dynamic_cast<Table&>(house.tables[house.tables.open(std::make_unique<Table>(args...))]);
    }

    House house;
    Player& ann = house.players.add("Ann", 1'000'00);
};

TEST_F(SlotTableTest, PaysLinesAndScatters) {
    struct Spin {
        const char* what;
        Window window;
        const char* lines;
        /// Winnings in coins.
        Chips pays;
    };
    // In the fourth entry the wild, 10, stands between 3, 3 and 7, 7 and completes the better run.
    // In the last one two scatters, 11, in different rows pay 5 times the bet of 2 coins.
    constexpr Spin SPINS[] = {
        {"four pigs", {1, 2, 1, 2, 1, 6, 6, 6, 6, 3, 5, 4, 5, 3, 5}, "1", 500},
        {"a line that isn't played", {1, 2, 1, 2, 1, 6, 6, 6, 6, 3, 5, 4, 5, 3, 5}, "2", 0},
        {"a run that begins in the middle", {1, 2, 1, 2, 1, 3, 4, 5, 5, 5, 2, 1, 2, 1, 2}, "1", 50},
        {"a wild that stands for the best", {1, 2, 1, 2, 1, 3, 3, 10, 7, 7, 2, 1, 2, 1, 2}, "1", 500},
        {"two lines", {8, 8, 8, 1, 2, 7, 7, 7, 3, 4, 2, 1, 2, 1, 2}, "1,2", 1'500},
        {"scatters, five times the bet", {11, 2, 1, 2, 1, 3, 4, 3, 4, 3, 2, 1, 2, 11, 2}, "1,2", 10},
    };
    ann.balance = 1'000'000'00;
    auto& table = open<SlotTable>(381);
    App app(ann, table);
    for (const Spin& spin : SPINS) {
        SCOPED_TRACE(spin.what);
        const Chips before = ann.balance;
        table.next(spin.window);
        app.bet(spin.lines, 500);
        EXPECT_EQ(app.won(), spin.pays * 500);
        // The line numbers have one digit here, so their count follows from the length: (1 + 1) /
        // 2 = 1 for one line, (3 + 1) / 2 = 2 for two.
        EXPECT_EQ(ann.balance, before + app.won() - 500 * (std::string_view(spin.lines).size() + 1) / 2);
        EXPECT_FALSE(app.has("IPSlotsBetReq")) << "no new bet while the app still shows the spin";
        app.finishSpin();
        EXPECT_TRUE(app.has("IPSlotsBetReq"));
    }
    app.bet("1,21");
    EXPECT_TRUE(app.has("IPSlotsBetFail"));
    ann.balance = 1'00;
    app.bet("1");
    EXPECT_TRUE(app.has("IPSlotsBetAck")) << "the player can bet the last chip";
}

TEST_F(SlotTableTest, ContinuesFreeSpinsOfAPlayerWhoReturns) {
    constexpr Window FIVE_FREE_SPINS{9, 2, 1, 9, 2, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5};
    constexpr Window FOUR_PIGS{1, 2, 1, 2, 1, 6, 6, 6, 6, 3, 5, 4, 5, 3, 5};
    auto& table = open<SlotTable>(381);
    App app(ann, table);
    table.next(FIVE_FREE_SPINS);
    // This window is for the first free spin, not for another bet.
    table.next(FOUR_PIGS);
    app.bet("1");

    // The app was closed without notifying the table.
    table.leave(app);
    App restarted(ann, table);
    const auto first =
        std::ranges::find(restarted.received, "IPSlotsWindow", [](const object& message) { return message.at("ID"); });
    EXPECT_EQ(first->at("FreeSpinsLeft"), 5);
    EXPECT_EQ(restarted.last("IPSlotsWindow").at("FreeSpinsLeft"), 4);
    // The 1,000 chips at the start less the bet of 1, without the win of the four pigs.
    EXPECT_EQ(restarted.last("IPPlayerEnter").at("Balance").at("amount"), 999'00) << "it must not reveal the next win";

    // The connection is lost when the player has just taken the seat again.
    restarted.sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", 0}});
    restarted.finishSpin();
    restarted.sendToTable({{"ID", "IPClaimSeatReq"}, {"Seat", 0}});
    restarted.sendToTable({{"ID", "IPGameJoinReq"}, {"Seat", 0}, {"Amount", toJson(0)}});
    // Drops what the seat has brought, so that a request for a bet could only come from the steps
    // below.
    restarted.received.clear();
    table.reconnect(restarted);
    restarted.sendToTable({{"ID", "IPGameStatusQuery"}});
    EXPECT_FALSE(restarted.has("IPSlotsBetReq")) << "the player can't bet before the free spins are over";
    restarted.finishSpin();
    EXPECT_EQ(restarted.last("IPSlotsWindow").at("FreeSpinsLeft"), 3);

    // This table has none of the old one's state, so the free spins must be kept with the player.
    auto& next = open<SlotTable>(381);
    next.resume(ann);
    App later(ann, next);
    EXPECT_NE(later.last("IPSlotsWindow").at("FreeSpinsLeft"), 0) << "free spins must outlast a restart of the server";
}

TEST_F(SlotTableTest, EndsAutoSpinsWhenTheAppIsClosed) {
    auto& table = open<SlotTable>(381);
    App app(ann, table);
    // The second window is for a bet that must not happen. It wins nothing, so such a bet would
    // show as a balance of 998 chips.
    for (int spin = 0; spin < 2; ++spin) table.next({1, 2, 1, 2, 1, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5});
    app.sendToTable(
        {{"ID", "IPSlotsAutoBet"}, {"TurnOn", true}, {"NumSpins", 20}, {"Paylines", "1"}, {"CoinValue", toJson(100)}});
    EXPECT_EQ(ann.balance, 999'00);
    table.leave(app);
    App restarted(ann, table);
    EXPECT_TRUE(restarted.has("IPSlotsBetReq"));
    EXPECT_EQ(ann.balance, 999'00) << "the table must not bet before the player does";
}

TEST_F(SlotTableTest, PaysTheBonusWheel) {
    constexpr Window WHEEL{1, 2, 1, 2, 1, 3, 11, 11, 11, 3, 5, 6, 5, 6, 5};
    auto& table = open<JackpotSlotTable>(333);
    App app(ann, table);
    table.next(WHEEL);
    app.bet("2");
    EXPECT_FALSE(app.has("IPSlotsWheelBonus")) << "this payline has no bonus symbols";
    app.finishSpin();

    table.next(WHEEL);
    table.nextWheel({"30"});
    app.bet("1,2", 500);
    // The wheel multiplies the whole bet: 30 times 2 lines at 500 are 300 chips.
    EXPECT_EQ(app.won(), 30 * 2 * 500);
    EXPECT_EQ(app.last("IPSlotsWinningsTotal").at("CongratsLevel"), 1) << "the wheel game shows its own celebration";
    EXPECT_EQ(app.last("IPSlotsWheelBonus").at("Wheel2"), -1);
    app.finishSpin();

    table.next(WHEEL);
    // The first result leads on to the second wheel, which then pays the first jackpot of the
    // house.
    table.nextWheel({">", "sjp"});
    Jackpot& rapid = house.jackpots[0];
    // The player gets whole chips only, while winAmount keeps the full amount with its fraction.
    rapid.amount = 12'345'67;
    app.bet("1");
    EXPECT_EQ(app.won(), 12'345'00) << "fractions of chips aren't paid";
    house.pass(110);
    EXPECT_EQ(rapid.amount, 12'345'67) << "the jackpot amount is frozen until the wheel has stopped";
    EXPECT_GT(ann.notificationsDue, house.now()) << "a badge must not reveal the jackpot before the wheel has stopped";
    app.finishSpin();
    EXPECT_LE(ann.notificationsDue, house.now());
    EXPECT_EQ(rapid.amount, rapid.start);
    EXPECT_EQ(rapid.winAmount, 12'345'67);
    EXPECT_EQ(rapid.winner, "Ann");
}

TEST_F(SlotTableTest, SendsNotificationsToAPlayerWhoLeavesDuringASpin) {
    App app(ann, open<SlotTable>(381));
    // One point short of level 2, so that a single bet brings a notification.
    ann.loyaltyPoints = pointsFor(2) - 1;
    app.bet("1");
    EXPECT_GT(ann.notificationsDue, house.now());
    app.sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", 0}});
    EXPECT_LE(ann.notificationsDue, house.now());
}

TEST_F(SlotTableTest, OffersFreeSpinsToPick) {
    auto& table = open<JackpotSlotTable>(333);
    App app(ann, table);
    // The top row holds three symbols 9 in the first round and five in the second.
    for (const int sign : {1, 9}) {
        table.next({9, sign, 9, sign, 9, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5});
        app.bet("1");
        const object& win = app.last("IPSlotsScatterWinning");
        for (const auto& [won, offers] :
             {std::pair{"NumFreeSpins", "FreeSpinCountOptions"}, {"SpinsMult", "FreeSpinMultOptions"}}) {
            // With a comma at each end, five options have six commas, and the search matches whole
            // numbers only: 8 isn't found in 18.
            const std::string list = "," + std::string(win.at(offers).as_string()) + ",";
            EXPECT_EQ(std::ranges::count(list, ','), 6) << list;
            EXPECT_NE(list.find("," + std::to_string(win.at(won).to_number<int>()) + ","), std::string::npos) << list;
        }
        // The server only asks for the next bet after all free spins.
        for (int left = win.at("NumFreeSpins").to_number<int>(); left > 0; --left)
            table.next({1, 2, 1, 2, 1, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5});
        while (!app.has("IPSlotsBetReq")) app.finishSpin();
    }

    // 8 free spins at 10 times the win. The first window starts them, and the second comes up in
    // the first free spin and awards more.
    table.nextFreeSpins(8, 10);
    for (int spin = 0; spin < 2; ++spin) table.next({9, 1, 9, 1, 9, 3, 4, 3, 4, 3, 5, 6, 5, 6, 5});
    app.bet("1");
    app.finishSpin();
    EXPECT_EQ(app.last("IPSlotsScatterWinning").at("SpinsMult"), 10) << "more free spins must not lower the multiplier";
}

TEST_F(SlotTableTest, PaysTheWinnerOfATournament) {
    auto& table = open<SlotTournamentTable>(381, 7, 20'000'00);
    App app(ann, table);
    // Clears the messages first, so that each check sees only those of the time just passed.
    const auto pass = [&](int seconds) {
        app.received.clear();
        house.pass(seconds);
    };
    pass(1);
    EXPECT_FALSE(app.has("IPSlotsBetReq"));
    pass(10);
    EXPECT_TRUE(app.has("IPChat"));
    EXPECT_TRUE(app.has("IPSlotsBetReq"));

    table.next({1, 2, 1, 2, 1, 8, 8, 8, 8, 8, 5, 4, 5, 3, 5});
    app.bet("1");
    EXPECT_EQ(ann.balance, 1'000'00) << "tournament bets don't change the player's own balance";
    const auto leader = [&] { return app.last("IPTournStatusInfo").at("TopPlayers").at(0).at("TopPlayer"); };
    pass(5);
    EXPECT_NE(leader().at("TopScore"), toJson(34'999'00, "TOUR")) << "the standings must not reveal a running spin";
    app.finishSpin();
    // 1 + 10 + 5 + 285 = 301 seconds have passed, and the timer shows 10 more, so the tournament
    // ends at second 311.
    pass(285);
    EXPECT_EQ(app.last("IPTableTimer").at("TimeLeft"), 10);
    EXPECT_EQ(leader().at("TopName"), "Ann");
    EXPECT_EQ(leader().at("TopScore"), toJson(34'999'00, "TOUR"));

    pass(10);
    EXPECT_EQ(app.last("IPTournPlayerStanding").at("Prize"), "10,000 chips");
    // The prize is half of the 20,000 chips given to the table, added to the 1,000 that the bets
    // left alone.
    EXPECT_EQ(ann.balance, 11'000'00);
    EXPECT_EQ(ann.biggestWin, 10'000'00);
    pass(10);
    EXPECT_TRUE(app.received.empty());
    // After the end a bet gets no answer at all, not even IPSlotsBetFail.
    app.bet("1");
    EXPECT_TRUE(app.received.empty());
}

TEST_F(SlotTableTest, PaysATournamentWinnerWhoHasLeft) {
    auto& table = open<SlotTournamentTable>(381, 7, 20'000'00);
    App app(ann, table);
    house.pass(11);
    table.next({1, 2, 1, 2, 1, 8, 8, 8, 8, 8, 5, 4, 5, 3, 5});
    app.bet("1");
    // She leaves during the spin, without finishSpin(). Its win must count all the same, or she
    // wouldn't come first.
    app.sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", 0}});
    // Reaches second 311, the end of the tournament as in the test above.
    house.pass(300);
    EXPECT_EQ(ann.balance, 11'000'00);
}

}  // namespace

}  // namespace localserver
