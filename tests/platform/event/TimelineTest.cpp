/*
 * Checks delayed calls that are cancelled as a group, and a countdown. Callbacks append to one
 * string while the test moves time by hand with pass(), so comparing that string checks both which
 * calls ran and their order. Steps that must not run would add "lost".
 */
#include "platform/event/Timeline.h"

#include <gtest/gtest.h>

#include "platform/event/Countdown.h"
#include "tests/TestTime.h"

namespace platform {

namespace {

struct TimelineTest : testing::Test, EventDispatcher {
    auto note(std::string word) {
        return [this, word] { notes += word; };
    }

    TestTime time;
    std::string notes;
};

TEST_F(TimelineTest, CancelsItsStepsTogether) {
    std::optional<Timeline> line(std::in_place);
    line->after(1, this, note("a"));
    line->after(2, this, [&] {
        notes += "b";
        // Drops the pending after() steps, but "c" survives because alwaysAfter() added it. "d" is
        // added after the clearing and counts from now, so it runs at 2 + 1 = 3, behind "c".
        line->clear();
        line->after(1, this, note("d"));
    });
    line->after(2, this, note("lost"));
    line->alwaysAfter(2, this, note("c"));
    line->after(3, this, note("lost"));
    time.pass(10);
    EXPECT_EQ(notes, "abcd");

    line->alwaysAfter(1, this, note("lost"));
    line->clearAll();
    // The step destroys the timeline that is running it, so the steps due at 2 must vanish with
    // it.
    line->alwaysAfter(1, this, [&] { line.reset(); });
    line->alwaysAfter(2, this, note("lost"));
    line->after(2, this, note("lost"));
    time.pass(10);
    EXPECT_EQ(notes, "abcd");
}

TEST_F(TimelineTest, CountsDown) {
    Countdown countdown;
    countdown.start(100, this, [this](int left) { notes += std::to_string(left) + " "; });
    time.pass(0.9);
    time.pass(0.2);
    time.pass(0.5);
    // 96.6 of 100 seconds have now passed. The remaining 3.4 are rounded up to 4, and the numbers
    // skipped are not made up for.
    time.pass(95);  // the app is suspended
    time.pass(0.4);
    time.pass(60);
    EXPECT_EQ(notes, "100 99 4 3 0 ");

    countdown.start(2, this, note("2"));
    countdown.stop();
    time.pass(5);
    EXPECT_EQ(notes, "100 99 4 3 0 2");

    // With 1 as the last argument nothing is reported at the start. The first report comes after a
    // second and says 2.
    countdown.start(
        3, this, [this](int left) { notes += " " + std::to_string(left); }, 1);
    time.pass(0.9);
    EXPECT_EQ(notes, "100 99 4 3 0 2");
    time.pass(0.1);
    EXPECT_EQ(notes, "100 99 4 3 0 2 2");
}

TEST_F(TimelineTest, RestartsACountdownInItsOwnCallback) {
    Countdown countdown;
    // Restarting replaces the callback while it still runs. Reading the captured string afterwards
    // shows that the closure has outlived the restart.
    countdown.start(0, this, [this, &countdown, last = std::string("restarted ")] {
        countdown.start(1, this, [this](int left) { notes += std::to_string(left) + " "; });
        notes += last;
    });
    time.pass(1);
    EXPECT_EQ(notes, "1 restarted 0 ");
}

}  // namespace

}  // namespace platform
