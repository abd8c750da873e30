#include <gmock/gmock.h>

#include "localserver/House.h"
#include "localserver/tables/RouletteTable.h"
#include "roulette/BetZoneLookUp.h"

namespace roulette {

namespace {

using boost::json::object;
using localserver::Chips;

const std::vector<BetZone>& zonesOf(int gameType) {
    static const BetZoneLookUp lookUp;
    return (gameType == BetZoneLookUp::AMERICAN ? lookUp.betZoneAmerican : lookUp.betZoneEuropean).zones;
}

TEST(BetZone, StandsWhereItIsPrinted) {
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
                           {"hit_1_2_4_5", {112, 126}, {112, 126}},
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

TEST(BetZone, IsFoundByTheServersNames) {
    EXPECT_EQ(zonesOf(BetZoneLookUp::EUROPEAN).size(), 157);
    EXPECT_EQ(zonesOf(BetZoneLookUp::AMERICAN).size(), 161);
    const BetZoneLookUp lookUp;
    EXPECT_EQ(lookUp.getSnapID(501, "Straight", "37"), "hit_100");
    EXPECT_EQ(lookUp.getSnapID(500, "Straight", "37"), "");
    EXPECT_EQ(lookUp.getSnapID(500, "Corner", "0"), "hit_0_1_2_3");
    EXPECT_EQ(lookUp.getSnapID(501, "Five", "1"), "hit_0_1_2_3_100");
    EXPECT_EQ(lookUp.getSnapID(500, "Column", "1"), "hit_row3_2to1");
    EXPECT_EQ(lookUp.getSnapID(0, "Red", "0"), "");
}

/// An app that keeps what it was paid.
struct Gambler : localserver::Guest {
    void send(object message) override {
        if (message.at("ID") == "IPRLTWinningsTotal") won = message.at("TotalWinChips").at("amount").to_number<Chips>();
    }
    void hangUp() override {}
    void breakOff(object) override {}

    Chips won = -1;
};

/// The numbers that an id names: "hit_0_2_100".
std::set<int> numbersIn(const std::string& id) {
    std::set<int> numbers;
    std::istringstream words(id.substr(4));
    for (std::string word; std::getline(words, word, '_');) {
        if (word.find_first_not_of("0123456789") != std::string::npos) return {};
        numbers.insert(word == "100" ? 37 : std::stoi(word));
    }
    return numbers;
}

TEST(BetZone, PaysAtTheTableWhatItsNameSays) {
    localserver::House house;
    for (const int type : {BetZoneLookUp::EUROPEAN, BetZoneLookUp::AMERICAN}) {
        auto& table = dynamic_cast<localserver::RouletteTable&>(house.tables[house.tables.open(
            std::make_unique<localserver::RouletteTable>(type == BetZoneLookUp::AMERICAN))]);
        Gambler app;
        app.player = &house.players.add("Ann" + std::to_string(type), 1'000'000'00);
        table.enter(app);
        const auto say = [&](const object& message) { table.receive(app, message); };
        say({{"ID", "IPClaimSeatReq"}, {"Seat", 0}});
        say({{"ID", "IPGameJoinReq"}, {"Seat", 0}, {"Amount", localserver::toJson(0)}});

        const int last = type == BetZoneLookUp::AMERICAN ? 37 : 36;
        for (const BetZone& zone : zonesOf(type)) {
            const std::set<int> named = numbersIn(zone.id);
            Chips all = 0;
            for (int number = 0; number <= last; ++number) {
                say({{"ID", "IPStandbyOff"}, {"Seat", 0}});
                say({{"ID", "IPRLTBet"},
                     {"BetType", zone.type},
                     {"BetIndex", zone.serverIndexes},
                     {"Chips", localserver::toJson(1'00)}});
                table.next(number);
                say({{"ID", "IPRLTSpinReq"}});
                all += app.won;
                EXPECT_TRUE(named.empty() || (app.won > 0) == named.contains(number)) << zone.id << " at " << number;
            }
            EXPECT_EQ(all, zone.type == "Five" ? 35'00 : 36'00) << zone.id << " of " << type;
        }
    }
}

}  // namespace

}  // namespace roulette
