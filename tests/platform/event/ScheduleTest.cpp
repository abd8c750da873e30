/*
 * Checks delayed calls, repeated calls and tweens on a schedule whose time moves forward when
 * advance() is called, so that no test has to wait. Box supplies the properties to animate and
 * notes the calls in the order they come. The tests compare small steps with very large ones, as
 * after a suspension, and the last one runs a tween on the real loop.
 */
#include <gtest/gtest.h>

#include "platform/event/Loop.h"
#include "tests/TestTime.h"

namespace platform {

namespace {

struct Box : EventDispatcher {
    double x() const { return left; }
    void setX(double value) { left = value; }
    double alpha() const { return opacity; }
    void setAlpha(double value) { opacity = value; }

    void note(std::string word) { notes += word; }
    void noteA() { notes += "a"; }
    void noteB() { notes += "b"; }
    // Plans its own next call, so it repeats every 15 seconds without repeatedCall().
    void poll() {
        ++polls;
        schedule->delayedCall(15, this, &Box::poll);
    }

    double left = 0, opacity = 1;
    std::string notes;
    Schedule* schedule = nullptr;
    int polls = 0;
};

struct ScheduleTest : testing::Test {
    void advance(double seconds) { schedule.advance(fromSeconds(seconds)); }

    Schedule schedule;
    Box box;
};

TEST_F(ScheduleTest, CallsInOrder) {
    schedule.delayedCall(0.2, &box, [&] { box.note("3"); });
    schedule.delayedCall(0.1, &box, [&] {
        box.note("1");
        // Planned at 0.1 and due at 0.15, so it still comes before the two calls at 0.2 within the
        // same advance. Those two keep the order in which they were added.
        schedule.delayedCall(0.05, &box, [&] { box.note("2"); });
    });
    schedule.delayedCall(0.2, &box, [&] { box.note("4"); });
    advance(10);
    EXPECT_EQ(box.notes, "1234");
}

TEST_F(ScheduleTest, LimitsHugeDelays) {
    schedule.delayedCall(1e300, &box, &Box::noteA);
    // A delay that isn't a number still leads to a call, while the huge one above stays far in the
    // future.
    schedule.delayedCall(NAN, &box, &Box::noteB);
    advance(1e8);
    EXPECT_EQ(box.notes, "b");
}

TEST_F(ScheduleTest, CancelsByOwnerAndFunction) {
    schedule.delayedCall(0.1, &box, &Box::noteA);
    schedule.delayedCall(0.1, &box, &Box::noteB);
    schedule.cancelCall(&box, &Box::noteA);
    advance(1);
    EXPECT_EQ(box.notes, "b");
}

TEST_F(ScheduleTest, RepeatsUntilTheOwnerEnds) {
    int calls = 0;
    {
        Box other;
        schedule.repeatedCall(1, &other, [&] { ++calls; });
        // Calls are due at 1, 2 and 3 seconds. The box then ends, and its repetition with it.
        advance(3.5);
    }
    advance(10);
    EXPECT_EQ(calls, 3);
}

TEST_F(ScheduleTest, SkipsRepetitionsMissedDuringASuspension) {
    int ticks = 0;
    schedule.repeatedCall(1, &box, [&] { ++ticks; });
    box.schedule = &schedule;
    box.poll();
    schedule.delayedCall(7 * 3600, &box, &Box::noteA);
    // 8 hours would be 28800 ticks and 1920 polls. Most are skipped, but the single call due after
    // 7 hours must still come.
    advance(8 * 3600);
    EXPECT_EQ(box.notes, "a");
    EXPECT_LT(ticks, 100);
    EXPECT_LT(box.polls, 10);

    box.polls = ticks = 0;
    // After the jump both go on at their normal pace.
    advance(30);
    EXPECT_EQ(ticks, 30);
    EXPECT_EQ(box.polls, 2);
}

TEST_F(ScheduleTest, TweensFromTheValueAtItsStart) {
    schedule.tween(box, 1).x(100).delay(1).ease(linear).then(&box, &Box::noteA);
    advance(0.5);
    // Changed during the delay, so the tween starts from 50. Half a second into it, the value is
    // 50 + 50 / 2 = 75.
    box.setX(50);
    advance(1);
    EXPECT_DOUBLE_EQ(box.x(), 75);
    advance(0.5);
    EXPECT_DOUBLE_EQ(box.x(), 100);
    EXPECT_EQ(box.notes, "a");
}

TEST_F(ScheduleTest, ReplacesATweenOfTheSameProperty) {
    // Small steps and one large step must give the same result.
    for (const double step : {0.1, 5.0}) {
        Box moved;
        schedule.tween(moved, 1).x(100).alpha(0).ease(linear).then(&moved, &Box::noteA);
        // Takes over x when it starts at 0.5 seconds. The first tween goes on with alpha and still
        // makes its final call.
        schedule.tween(moved, 1).x(0).delay(0.5).ease(linear).then(&moved, &Box::noteB);
        for (double time = 0; time < 4.9; time += step) advance(step);
        EXPECT_DOUBLE_EQ(moved.x(), 0) << step;
        EXPECT_DOUBLE_EQ(moved.alpha(), 0) << step;
        EXPECT_EQ(moved.notes, "ab") << step;
    }
}

TEST_F(ScheduleTest, CompletesAndCancelsAllOfAnObject) {
    // An endless tween also has an end to jump to, its target value.
    schedule.tween(box, 1).x(100).repeat();
    schedule.delayedCall(5, &box, &Box::noteA);
    schedule.completeAll(&box);
    EXPECT_DOUBLE_EQ(box.x(), 100);
    EXPECT_EQ(box.notes, "a");

    schedule.tween(box, 1).x(0);
    schedule.delayedCall(5, &box, &Box::noteA);
    // Cancelling leaves x where it is and drops the planned call.
    schedule.cancelAll(&box);
    advance(10);
    EXPECT_DOUBLE_EQ(box.x(), 100);
    EXPECT_EQ(box.notes, "a");
}

TEST_F(ScheduleTest, RepeatsTweensBackAndForth) {
    schedule.tween(box, 1).x(100).ease(linear).repeat(true);
    // A quarter of the way back from 100 is 75. One second later it is a quarter of the way forth
    // again, at 25.
    advance(1.25);
    EXPECT_NEAR(box.x(), 75, 1e-9);
    advance(1);
    EXPECT_NEAR(box.x(), 25, 1e-9);
}

TEST(LoopTest, ShowsTweensFromTheirStartAfterLongWork) {
    TestTime time;
    Box box;
    delayedCall(1, &box, [&] {
        // Acts as half a second of work inside the call. The tween must start after it: counted
        // from the call's due time, x would be 75 at the end.
        time.advance(0.5);
        tween(box, 1).x(100).ease(linear);
    });
    time.pass(1);
    time.pass(0.25);
    EXPECT_DOUBLE_EQ(box.x(), 25);
}

}  // namespace

}  // namespace platform
