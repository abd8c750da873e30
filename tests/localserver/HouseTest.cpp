#include "localserver/House.h"

#include <gmock/gmock.h>

namespace localserver {

namespace {

using testing::ElementsAre;

struct HouseTest : testing::Test {
    /// Returns a function that records `what`, with the seconds since the start.
    std::function<void()> noting(const std::string& what) {
        return [this, what] { happened.push_back(what + " " + std::to_string(house.now() - start)); };
    }

    House house;
    const int64_t start = house.now();
    std::vector<std::string> happened;
    const int table = 0, other = 0;
};

TEST_F(HouseTest, LetsEachThingHappenAtItsOwnTime) {
    house.after(9, &table, noting("late"));
    house.after(2, &table, [this] {
        noting("first")();
        house.after(3, &table, noting("then"));
        house.after(4, &other, noting("never"));
    });
    house.after(5.5, &table, [this] { house.cancel(&other); });
    house.pass(1.9);
    EXPECT_THAT(happened, ElementsAre());
    house.pass(6);
    EXPECT_THAT(happened, ElementsAre("first 2", "then 5"));
    house.ahead += 3600;
    house.pass(1);
    EXPECT_EQ(happened.size(), 2u) << "a clock change doesn't trigger delayed calls";
    house.tables.setSilent(true);
    house.pass(2);
    EXPECT_EQ(happened.size(), 2u);
    house.tables.setSilent(false);
    house.pass(0);
    EXPECT_EQ(happened.size(), 3u);
}

TEST_F(HouseTest, CountsWhatAPlayerHasPlayed) {
    Player& ann = house.players.add("Ann", 100'00);
    house.played(ann, 5'00, 0);
    house.played(ann, 5'00, 20'00);
    house.played(ann, 0, 7'00);
    EXPECT_EQ(ann.loyaltyPoints, 10);
    EXPECT_EQ(ann.wins, 2);
    EXPECT_EQ(ann.biggestWin, 20'00);
    EXPECT_EQ(ann.mostChips, 100'00);
}

}  // namespace

}  // namespace localserver
