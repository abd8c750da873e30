/*
 * Tests a series of free spins as a state machine that follows the server's count. Winning leads
 * to `WON`, `begin` to `RUNNING`, a count of 0 to `ENDING`, and `end` back to `NONE`. Further wins
 * extend the series, and `reset` returns to the state of the last `update`.
 */
#include "reels/FreeSpinSeries.h"

#include <gtest/gtest.h>

namespace reels {

namespace {

using State = FreeSpinSeries::State;

struct FreeSpinSeriesTest : testing::Test {
    void expect(State state, int left) const {
        EXPECT_EQ(series.state(), state);
        EXPECT_EQ(series.left(), left);
    }
    // Wins spins, collects the award and begins, in the order that the game needs. The multiplier
    // of 2 plays no part in these tests.
    void winAndBegin(int spins) {
        series.win({spins, 2});
        EXPECT_EQ(series.collectAward().spins, spins);
        series.begin();
    }

    FreeSpinSeries series;
};

TEST_F(FreeSpinSeriesTest, CoversAWholeSeries) {
    // A count of 0 without a series must not lead to `ENDING`.
    series.update(0);
    expect(State::NONE, 0);
    series.win({2, 3});
    EXPECT_TRUE(series.hasAward());
    EXPECT_EQ(series.collectAward().multiplier, 3);
    EXPECT_FALSE(series.hasAward());
    expect(State::WON, 2);
    series.begin();
    series.update(1);
    expect(State::RUNNING, 1);
    series.update(0);
    expect(State::ENDING, 0);
    series.end();
    expect(State::NONE, 0);
}

TEST_F(FreeSpinSeriesTest, ContinuesIfTheLastSpinWinsFreeSpins) {
    winAndBegin(1);
    series.update(0);
    winAndBegin(5);
    expect(State::RUNNING, 5);
}

TEST_F(FreeSpinSeriesTest, ResetsToTheStartOfTheSpin) {
    winAndBegin(8);
    series.reset();
    // No `update` has come since the win, so the whole series is undone.
    expect(State::NONE, 0);
    winAndBegin(8);
    series.update(7);
    winAndBegin(10);
    // 7 spins were left and 10 are added.
    expect(State::RUNNING, 17);
    series.reset();
    expect(State::RUNNING, 7);
    series.update(0);
    winAndBegin(5);
    series.reset();
    // The state before the win of 5 was `ENDING`, so the reset returns there and not to `RUNNING`.
    expect(State::ENDING, 0);
    // After `end`, there is no earlier state to restore.
    series.end();
    series.reset();
    expect(State::NONE, 0);
}

}  // namespace

}  // namespace reels
