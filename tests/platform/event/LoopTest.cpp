/*
 * Checks the loop's timing with a clock moved by hand: frames keep their pace while replies
 * interrupt the waiting, and animations leave out the time for which they were paused.
 */
#include "platform/event/Loop.h"

#include <gtest/gtest.h>

#include "tests/TestTime.h"

namespace platform {

namespace {

TEST(LoopTest, KeepsTheFrameRateDuringReplies) {
    const TestTime time;
    Loop& loop = Loop::instance();
    loop.setFrameRate(100);
    int waits = 0;
    double longest = 0;
    // Replaces real waiting. 30 short waits of 1 ms and 10 full frames of 10 ms add up to 0.13
    // seconds.
    loop.setWait([&](Duration maxWait) {
        const double seconds = double(maxWait.count()) / 1e6;
        longest = std::max(longest, seconds);
        // 30 replies in intervals of 1 ms, then none.
        time.advance(++waits <= 30 ? std::min(seconds, 0.001) : seconds);
        if (waits == 40) loop.exit();
    });
    loop.run();
    EXPECT_LE(longest, 0.01) << "frames are delayed";
    EXPECT_NEAR(double(loop.sinceStart().count()) / 1e6, 0.13, 0.01);
}

TEST(LoopTest, SkipsThePausedTimeOfAnimations) {
    const TestTime time;
    Owner clip;
    int frames = 0;
    animation().repeatedCall(1, &clip, [&] { ++frames; });
    Loop::instance().pauseAnimation(true);
    // Without the pause, these 8 hours would be due as well.
    time.advance(8 * 3600);
    Loop::instance().pauseAnimation(false);
    time.pass(1);
    EXPECT_EQ(frames, 1);
}

}  // namespace

}  // namespace platform
