/*
 * Checks the bet zones of both roulette layouts against the table picture, the server's names for
 * bets and the payouts of a simulated game. The tests read their zones through one shared lookup.
 * For the payouts, a simulated player joins a table in a local house, places bets by message and
 * keeps the winnings that the table reports. The table must reply within the call, because a spin
 * returns the winnings right after its request.
 */
#include <gmock/gmock.h>

#include "localserver/House.h"
#include "localserver/tables/RouletteTable.h"
#include "roulette/BetZoneLookUp.h"

namespace roulette {

namespace {

using boost::json::object;
using localserver::Chips;

// The lookup is static, so the returned reference and pointers to its zones stay valid until the
// program ends. A test below uses such pointers as map keys.
const std::vector<BetZone>& zonesOf(int gameType) {
    static const BetZoneLookUp lookUp;
    return (gameType == BetZoneLookUp::AMERICAN ? lookUp.betZoneAmerican : lookUp.betZoneEuropean).zones;
}

TEST(BetZone, MatchesThePrintedTable) {
    struct Row {
        const char* id;
        Place european, american;
        double skew = 0;
    };
    const auto find = [](int gameType, const std::string& id) {
        return *std::ranges::find(zonesOf(gameType), id, &BetZone::id);
    };
    for (const Row& row : {Row{"hit_1", {93, 158}, {93, 162}},
                           {"hit_3", {93, 32}, {93, 36}},
                           {"hit_34", {538, 158}, {538, 162}, -5.5},
                           {"hit_36", {524, 32}, {524, 36}, -5},
                           {"hit_1_2", {93, 126}, {93, 128}},
                           {"hit_1_4", {113, 158}, {113, 160}},
                           {"hit_street_1", {93, 194}, {93, 194}},
                           {"hit_1_2_4_5", {112, 126}, {112, 128}},
                           {"hit_row3_2to1", {581, 159}, {581, 162}, -5.5},
                           {"hit_1st12", {155, 212}, {155, 217}, -1},
                           {"hit_red", {279, 253}, {279, 257}, -2}})
        for (const int type : {BetZoneLookUp::EUROPEAN, BetZoneLookUp::AMERICAN}) {
            const BetZone zone = find(type, row.id);
            const Place& place = type == BetZoneLookUp::EUROPEAN ? row.european : row.american;
            EXPECT_EQ(std::pair(zone.pos.x, zone.pos.y), std::pair(place.x, place.y)) << row.id << " of " << type;
            EXPECT_EQ(zone.skew, row.skew) << row.id;
        }
    EXPECT_EQ(find(BetZoneLookUp::EUROPEAN, "hit_16").skew, -2.5);
    EXPECT_EQ(find(BetZoneLookUp::EUROPEAN, "hit_17").skew, -2);
}

TEST(BetZone, IsFoundByServerNames) {
    EXPECT_EQ(zonesOf(BetZoneLookUp::EUROPEAN).size(), 157);
    EXPECT_EQ(zonesOf(BetZoneLookUp::AMERICAN).size(), 161);
    const BetZoneLookUp lookUp;
    // Number 37 stands for the double zero, whose id is "hit_100", so it has a zone with 501 and
    // none with 500.
    EXPECT_EQ(lookUp.getSnapID(501, "Straight", "37"), "hit_100");
    EXPECT_EQ(lookUp.getSnapID(500, "Straight", "37"), "");
    EXPECT_EQ(lookUp.getSnapID(500, "Corner", "0"), "hit_0_1_2_3");
    EXPECT_EQ(lookUp.getSnapID(501, "Five", "1"), "hit_0_1_2_3_100");
    // Column 1 holds 1, 4, 7 and so on up to 34. In the picture this is the lowest row: y is 159
    // here and 158 for "hit_1".
    EXPECT_EQ(lookUp.getSnapID(500, "Column", "1"), "hit_row3_2to1");
    EXPECT_EQ(lookUp.getSnapID(0, "Red", "0"), "");
}

/// A simulated player who sends messages to the table directly.
class SimulatedPlayer : public localserver::Client {
public:
    // The house takes ownership of the table, so the raw pointer is saved before the move and is
    // valid as long as the house keeps the table. The game type in the name keeps two players in
    // one house apart.
    SimulatedPlayer(localserver::House& house, int gameType) {
        player = &house.players.add("Ann" + std::to_string(gameType), 1'000'00);
        auto made = std::make_unique<localserver::RouletteTable>(gameType == BetZoneLookUp::AMERICAN);
        wheel = made.get();
        house.tables.open(std::move(made));
        wheel->enter(*this);
        sendToTable({{"ID", "IPClaimSeatReq"}, {"Seat", 0}});
        sendToTable({{"ID", "IPGameJoinReq"}, {"Seat", 0}, {"Amount", localserver::toJson(0)}});
    }

    void sendToTable(const object& message) { wheel->receive(*this, message); }
    void bet(const BetZone& zone, Chips amount) {
        sendToTable({{"ID", "IPRLTBet"},
                     {"BetType", zone.type},
                     {"BetIndex", zone.serverIndexes},
                     {"Chips", localserver::toJson(amount)}});
    }
    /// Spins this number and returns the winnings, including the stakes.
    Chips spin(int number) {
        wheel->next(number);
        sendToTable({{"ID", "IPRLTSpinReq"}});
        return won;
    }

    void send(object message) override {
        if (message.at("ID") == "IPRLTWinningsTotal") won = message.at("TotalWinChips").at("amount").to_number<Chips>();
    }
    void disconnect() override {}
    void disconnectDuring(object) override {}

    localserver::RouletteTable* wheel;

private:
    Chips won = -1;
};

/// The numbers in an id such as "hit_0_2_100", or an empty set if it has other parts.
std::set<int> numbersIn(const std::string& id) {
    // The first four characters, "hit_", are skipped. "hit_0_2_100" gives 0, 2 and 37, while
    // "hit_street_1" gives an empty set because of "street".
    std::set<int> numbers;
    std::istringstream words(id.substr(4));
    for (std::string word; std::getline(words, word, '_');) {
        if (word.find_first_not_of("0123456789") != std::string::npos) return {};
        numbers.insert(word == "100" ? 37 : std::stoi(word));
    }
    return numbers;
}

TEST(BetZone, PaysTheOddsOfItsNumbers) {
    localserver::House house;
    for (const int type : {BetZoneLookUp::EUROPEAN, BetZoneLookUp::AMERICAN}) {
        SimulatedPlayer ann(house, type);
        std::map<const BetZone*, Chips> others;
        for (int number = 0; number <= (type == BetZoneLookUp::AMERICAN ? 37 : 36); ++number) {
            // Each zone has a different stake, so that a mix-up of zones changes the sum.
            Chips stake = 0, expected = 0;
            for (const BetZone& zone : zonesOf(type)) {
                const std::set<int> named = numbersIn(zone.id);
                if (!named.empty()) ann.bet(zone, ++stake);
                // The integer division gives the return per chip: 36 for one number, 18 for two
                // and 9 for four. For five numbers it's 7, so a stake of 5 returns 35.
                if (named.contains(number)) expected += stake * Chips(36 / named.size());
            }
            EXPECT_EQ(ann.spin(number), expected) << number << " of " << type;
            // Zones without plain numbers in their ids are bet on one at a time, and their returns
            // are added up over a full round of numbers. Red wins 18 times and returns 2 each
            // time, a dozen wins 12 times and returns 3, so both reach 36 for the 37 or 38 chips
            // staked.
            for (const BetZone& zone : zonesOf(type)) {
                if (!numbersIn(zone.id).empty()) continue;
                ann.bet(zone, 1);
                others[&zone] += ann.spin(number);
            }
        }
        for (const auto& [zone, all] : others) EXPECT_EQ(all, 36) << zone->id << " gives back all but the zeros' share";
    }
}

TEST(BetZone, IsRefundedWithoutASpin) {
    localserver::House house;
    SimulatedPlayer ann(house, BetZoneLookUp::EUROPEAN);
    ann.bet(zonesOf(BetZoneLookUp::EUROPEAN)[17], 100'00);
    // The stake leaves the balance at once, before a spin: 1,000.00 less 100.00 is 900.00.
    EXPECT_EQ(ann.player->balance, 900'00);
    ann.wheel->enter(ann);
    EXPECT_EQ(ann.player->balance, 1'000'00) << "the bet is refunded when the app reconnects after a crash";
    ann.bet(zonesOf(BetZoneLookUp::EUROPEAN)[17], 100'00);
    ann.sendToTable({{"ID", "IPPlayerLeave"}, {"Seat", 0}});
    EXPECT_EQ(ann.player->balance, 1'000'00);
}

}  // namespace

}  // namespace roulette
