/*
 * Tests the states of a run of free spins: won, running, ending and none. A win is taken as an
 * award before `begin` starts the run, and `update` then reports how many spins are left. `reset`
 * undoes what was won since the last `update`.
 */
#include "reels/FreeSpinRun.h"

#include <gtest/gtest.h>

namespace reels {

namespace {

using State = FreeSpinRun::State;

struct FreeSpinRunTest : testing::Test {
    void expect(State state, int left) const {
        EXPECT_EQ(run.state(), state);
        EXPECT_EQ(run.left(), left);
    }
    // Goes through the whole sequence of a win. `take` hands over the award, and `begin` starts
    // the run or continues it.
    void winAndBegin(int spins) {
        run.win({spins, 2});
        EXPECT_EQ(run.take().spins, spins);
        run.begin();
    }

    FreeSpinRun run;
};

TEST_F(FreeSpinRunTest, GoesFromTheSpinThatWinsItToItsEnd) {
    // Zero spins left mean an end only if a run was under way.
    run.update(0);
    expect(State::NONE, 0);
    run.win({2, 3});
    EXPECT_TRUE(run.hasAward());
    EXPECT_EQ(run.take().multiplier, 3);
    EXPECT_FALSE(run.hasAward());
    expect(State::WON, 2);
    run.begin();
    run.update(1);
    expect(State::RUNNING, 1);
    run.update(0);
    expect(State::ENDING, 0);
    run.end();
    expect(State::NONE, 0);
}

TEST_F(FreeSpinRunTest, GoesOnWhenItsLastSpinWinsMore) {
    winAndBegin(1);
    run.update(0);
    winAndBegin(5);
    // A win during `ENDING` revives the run instead of starting from `NONE`.
    expect(State::RUNNING, 5);
}

TEST_F(FreeSpinRunTest, ForgetsWhatASpinHasWonWhoseLineWasLost) {
    winAndBegin(8);
    run.reset();
    expect(State::NONE, 0);
    winAndBegin(8);
    run.update(7);
    winAndBegin(10);
    // The new spins are added to those left: 7 + 10 = 17.
    expect(State::RUNNING, 17);
    run.reset();
    // Only the 10 spins won since `update(7)` are lost.
    expect(State::RUNNING, 7);
    run.update(0);
    winAndBegin(5);
    run.reset();
    expect(State::ENDING, 0);
    // After `end`, there is no earlier state to restore.
    run.end();
    run.reset();
    expect(State::NONE, 0);
}

}  // namespace

}  // namespace reels
