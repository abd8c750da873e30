/*
 * Plays blackjack against the local server's table with prepared cards and checks the player's
 * balance. `App` stands for the connected client: it passes requests straight to the table and
 * keeps the answers in `received`. A round goes from `next`, which sets the cards, to the bets for
 * all three seats, an answer about insurance if the dealer shows an ace, and the actions. Results
 * can be checked right after the last call, without waiting. Amounts are in hundredths of a chip.
 */
#include "localserver/tables/BlackjackTable.h"

#include <gmock/gmock.h>

#include "localserver/House.h"
#include "localserver/Loyalty.h"

namespace localserver {

namespace {

using boost::json::object;

// Ranks count from 0, so TWO is 0 and ACE is 12.
enum { TWO, THREE, FOUR, FIVE, SIX, SEVEN, EIGHT, NINE, TEN, JACK, QUEEN, KING, ACE };
// Each action is a bit of its own, so 3 would be two actions at once, which a test below expects
// to be refused.
enum { HIT = 1, STAND = 2, DOUBLE = 4, SPLIT = 8, SURRENDER = 16 };

/// A simulated app whose player has taken all three seats.
struct App : Client {
    App(Player& who, BlackjackTable& where) {
        // Set before `enter`, which hands this client to the table.
        player = &who;
        table = &where;
        where.enter(*this);
        for (int seat = 0; seat < 3; ++seat) {
            sendToTable("IPClaimSeatReq", seat);
            sendToTable("IPGameJoinReq", seat, {{"Amount", toJson(0)}});
        }
        sendToTable("IPStandbyOff", 2);
    }

    void sendToTable(const char* id, int seat, object message = {}) {
        message["ID"] = id;
        message["Seat"] = seat;
        table->receive(*this, message);
    }
    void bet(std::array<Chips, 3> amounts) {
        // Every seat sends a bet, with 0 for a seat that sits out the round.
        for (int seat = 0; seat < 3; ++seat) sendToTable("IPBJBet", seat, {{"Amount", toJson(amounts[size_t(seat)])}});
    }
    void act(int seat, int action) { sendToTable("IPBJAction", seat, {{"Action", action}}); }
    void insure(int seat, Chips amount) {
        sendToTable("IPBJInsurance", seat, {{"TakeInsurance", amount > 0}, {"Amount", toJson(amount)}});
    }

    void send(object message) override { received.push_back(std::move(message)); }
    void disconnect() override {}
    void disconnectDuring(object) override {}
    auto count(std::string_view id) const {
        return std::ranges::count_if(received,
                                     [&](const object& message) { return message.at("ID").as_string() == id; });
    }

    std::vector<object> received;
};

struct BlackjackTableTest : testing::Test {
    // The order of these members matters: the player and the table belong to the house, and `app`
    // takes its seats while it is constructed.
    House house;
    Player& ann = house.players.add("Ann", 1'000'00);
    BlackjackTable& table =
        dynamic_cast<BlackjackTable&>(house.tables[house.tables.open(std::make_unique<BlackjackTable>())]);
    App app{ann, table};
};

TEST_F(BlackjackTableTest, PaysByTheRules) {
    struct Round {
        const char* what;
        /// In the order of dealing: player, dealer (face down), player, dealer (face up), then all further cards.
        std::initializer_list<int> cards;
        std::vector<int> actions;
        Chips won;
        // -1 sends no answer about insurance, while 0 declines it.
        Chips insurance = -1;
        Chips bet = 10'00;
    };
    // A blackjack pays 3 to 2 in whole chips, so a bet of 5 wins 7, not 7.50, and surrendering 5
    // returns only 2. Insurance pays 2 to 1: with a bet of 10 and 5 insured, a dealer's blackjack
    // costs 10 and brings 10. The split aces become 21 and 16 against 17, so one hand wins and one
    // loses; as a blackjack the 21 would bring 15.
    const Round rounds[]{
        {"a blackjack", {ACE, NINE, KING, SEVEN}, {}, 15'00},
        {"a blackjack with half a chip too much", {ACE, NINE, KING, SEVEN}, {}, 7'00, -1, 5'00},
        {"more than the dealer", {TEN, TEN, NINE, EIGHT}, {STAND}, 10'00},
        {"as much", {TEN, TEN, EIGHT, EIGHT}, {STAND}, 0},
        {"less", {TEN, TEN, SEVEN, EIGHT}, {STAND}, -10'00},
        {"too much", {TEN, TEN, SIX, SIX, KING}, {HIT}, -10'00},
        {"the dealer has too much", {TEN, TEN, TWO, SIX, KING}, {STAND}, 10'00},
        {"21 stands by itself", {FIVE, TEN, SIX, SEVEN, KING}, {HIT}, 10'00},
        {"an ace that counts one", {ACE, TEN, FIVE, SEVEN, NINE, FIVE}, {HIT, HIT, STAND}, 10'00},
        {"the dealer stands on a soft 17", {TEN, ACE, EIGHT, SIX}, {STAND}, 10'00},
        {"a double", {FIVE, TEN, SIX, SEVEN, TEN}, {DOUBLE}, 20'00},
        {"half of it saved, although the hand is better", {TEN, TEN, NINE, SEVEN}, {SURRENDER}, -5'00},
        {"less than half of it saved", {TEN, TEN, SIX, NINE}, {SURRENDER}, -3'00, -1, 5'00},
        {"two hands, and 21 is no blackjack", {ACE, TEN, ACE, SEVEN, TEN, FIVE}, {SPLIT, STAND}, 0},
        {"insured", {TEN, KING, NINE, ACE}, {}, 0, 5'00},
        {"insured in vain", {TEN, SEVEN, NINE, ACE}, {STAND}, 5'00, 5'00},
        {"the dealer has one, too", {ACE, KING, KING, ACE}, {}, 0, 0},
        {"the dealer's blackjack under a ten", {TEN, ACE, NINE, KING}, {}, -10'00},
    };
    // Otherwise a level-up would also add chips to the balance.
    house.hasPromotions = false;
    for (const Round& round : rounds) {
        const Chips before = ann.balance;
        table.next(round.cards);
        app.received.clear();
        // Only the middle seat bets, so the cards go to one hand and the dealer in the listed
        // order.
        app.bet({0, round.bet, 0});
        if (round.insurance >= 0) app.insure(1, round.insurance);
        for (const int action : round.actions) app.act(1, action);
        EXPECT_EQ(ann.balance - before, round.won) << round.what;
        // Exactly one end shows that the round was finished by the listed actions alone.
        EXPECT_EQ(app.count("IPEndHand"), 1) << round.what;
        app.sendToTable("IPStandbyOff", 0);
    }
}

TEST_F(BlackjackTableTest, ReportsTheChipsForANewLevel) {
    // One point short of level 2, so this round's bet brings the new level.
    ann.loyaltyPoints = pointsFor(2) - 1;
    table.next({TEN, TEN, NINE, EIGHT});
    app.bet({0, 10'00, 0});
    app.act(1, STAND);
    // Searches from the end, because only the last reported balance must include both the 10 won
    // and the chips for the level.
    const auto last = std::ranges::find_if(app.received.rbegin(), app.received.rend(),
                                           [](const object& message) { return message.contains("Balance"); });
    EXPECT_EQ(last->at("Balance"), toJson(1'010'00 + chipsFor(2)));
}

TEST_F(BlackjackTableTest, RefusesInvalidActions) {
    EXPECT_EQ(app.count("IPBJBetReq"), 1) << "one request for all three seats";
    // 10 is a tenth of a chip and is refused.
    app.bet({0, 10, 0});
    // The balance of 1,000 covers two of these bets but not the third, so the round fails as a
    // whole.
    app.bet({500'00, 500'00, 500'00});
    EXPECT_EQ(table.chipsOf(ann), 0) << "no refunded stake may remain at the table";
    app.bet({-10'00, 10'00, 10'00});
    app.bet({0, 0, 0});
    EXPECT_EQ(app.count("IPBJBetFail"), 4);
    EXPECT_EQ(ann.balance, 1'000'00) << "stakes already taken for other seats are refunded";

    // The player has 17 and the dealer shows an ace over a seven, so there is no blackjack to end
    // the round early.
    table.next({TEN, SEVEN, SEVEN, ACE});
    app.bet({600'00, 0, 0});
    // More than half of the 600 bet, so it is refused although the balance of 400 would cover it.
    app.insure(0, 400'00);
    app.insure(0, 0);
    // Ten and seven are no pair, doubling would need another 600, and the last two values aren't
    // single actions.
    for (const int action : {int(SPLIT), int(DOUBLE), 3, 99}) app.act(0, action);
    EXPECT_EQ(app.count("IPBJInsuranceFail"), 1);
    EXPECT_EQ(app.count("IPBJActionFail"), 4);
    EXPECT_EQ(ann.balance, 400'00);

    app.sendToTable("IPPlayerLeave", 2);
    const Chips rest = ann.balance;
    app.bet({10'00, 0, 0});
    EXPECT_EQ(ann.balance, rest) << "the player has left one of the seats";
}

TEST_F(BlackjackTableTest, StandsForAPlayerWhoLeaves) {
    table.next({TEN, TEN, NINE, EIGHT});
    app.bet({10'00, 0, 0});
    // A second app for the same player ends the open hand by standing: 19 beats 18, so the balance
    // rises by 10.
    App other(ann, table);
    EXPECT_EQ(ann.balance, 1'010'00) << "the bet is refunded when the app reconnects after a crash";
    EXPECT_EQ(other.count("IPBJActionUpdate"), 0) << "the restarted app doesn't know that hand";

    // The dealer has a blackjack, so the bet of 10 is lost. Insurance for 5 would have made up for
    // it and left 1,010.
    table.next({TEN, TEN, NINE, ACE});
    other.bet({10'00, 0, 0});
    for (int seat = 0; seat < 3; ++seat) other.sendToTable("IPPlayerLeave", seat);
    EXPECT_EQ(ann.balance, 1'000'00) << "no insurance was bought";
}

TEST_F(BlackjackTableTest, PaysAPlayerWhoLosesTheConnection) {
    // The eights are split and become two hands of 18 against 17, each winning 10. If the second
    // hand were left with a single eight, it would lose and the balance would stay at 1,000.
    table.next({EIGHT, TEN, EIGHT, SEVEN, TEN, KING});
    app.bet({10'00, 0, 0});
    app.act(0, SPLIT);
    table.leave(app);
    EXPECT_EQ(ann.balance, 1'020'00) << "both hands of a split must get a second card";
}

}  // namespace

}  // namespace localserver
