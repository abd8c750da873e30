/*
 * Tests the parts of a `House` that need no server: delayed calls in simulated time, the
 * statistics of a player, and passwords. Time moves when a test calls `pass`, so the moments of
 * the calls are exact.
 */
#include "localserver/House.h"

#include <gmock/gmock.h>

namespace localserver {

namespace {

using testing::ElementsAre;

struct HouseTest : testing::Test {
    /// Returns a function that records `what`, with the seconds since the start.
    std::function<void()> record(const std::string& what) {
        return [this, what] { events.push_back(what + " " + std::to_string(house.now() - start)); };
    }

    House house;
    const int64_t start = house.now();
    std::vector<std::string> events;
    // Only the addresses matter: they tell `after` and `cancel` whom a call belongs to.
    const int table = 0, other = 0;
};

TEST_F(HouseTest, RunsDelayedCallsInOrder) {
    house.after(9, &table, record("late"));
    house.after(2, &table, [this] {
        record("first")();
        // Delays count from the moment of the running call, so this one is due at 2 + 3 = 5 even
        // though a single `pass` covers both.
        house.after(3, &table, record("then"));
        house.after(4, &other, record("never"));
    });
    // Runs at 5.5, just before the call for `other` would be due at 2 + 4 = 6.
    house.after(5.5, &table, [this] { house.cancel(&other); });
    house.pass(1.9);
    EXPECT_THAT(events, ElementsAre());
    house.pass(6);
    EXPECT_THAT(events, ElementsAre("first 2", "then 5"));
    house.ahead += 3600;
    house.pass(1);
    EXPECT_EQ(events.size(), 2u) << "a clock change doesn't trigger delayed calls";
    house.tables.setSilent(true);
    // The call for 9 seconds is overdue at 10.9 but is held back by the silence. It runs with the
    // next `pass`, even one of 0 seconds.
    house.pass(2);
    EXPECT_EQ(events.size(), 2u);
    house.tables.setSilent(false);
    house.pass(0);
    EXPECT_EQ(events.size(), 3u);
}

TEST_F(HouseTest, CountsPointsAndWins) {
    Player& ann = house.players.add("Ann", 100'00);
    house.recordRound(ann, 5'00, 0);
    house.recordRound(ann, 5'00, 20'00);
    house.recordRound(ann, 0, 7'00);
    // Points come from the stakes, 5 + 5, while the round without a stake still counts as a win.
    EXPECT_EQ(ann.loyaltyPoints, 10);
    EXPECT_EQ(ann.wins, 2);
    EXPECT_EQ(ann.biggestWin, 20'00);
    EXPECT_EQ(ann.highestBalance, 100'00);
}

TEST_F(HouseTest, ChecksPasswords) {
    Player ann;
    EXPECT_FALSE(Players::hasPassword(ann, "")) << "a guest has none";
    for (const std::string& password : {std::string("Right1!Right"), std::string(1'000, 'x')}) {
        Players::setPassword(ann, password);
        EXPECT_TRUE(Players::hasPassword(ann, password));
        EXPECT_FALSE(Players::hasPassword(ann, "Wrong1!Wrong"));
    }
}

}  // namespace

}  // namespace localserver
