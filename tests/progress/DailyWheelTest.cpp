/*
 * Tests the daily wheel from the server's reply to the closed window: where it stops, how the
 * bonuses are added up, which logo it shows and how it is closed. Each test calls `open` with a
 * reply, taps the wheel's buttons and lets time pass. Results are read from the positions and
 * texts on the screen and from the count of close events.
 */
#include "core/GlobalConfig.h"
#include "core/SoundManager.h"
#include "progress/DailyWheelSegment.h"
#include "progress/DailyWheelVozudiGpu.h"
#include "tests/player/SingleScreen.h"

namespace progress {

namespace {

using boost::json::value;

struct DailyWheel : SingleScreen {
    // Accepts a bare spin, a spin wrapped in `payload`, or null. It returns once the spin button
    // has appeared and another second has passed.
    void open(const value& reply) {
        wheel = show<DailyWheelVozudiGpu>(reply);
        wheel->on(DailyWheelVozudiGpu::CLOSE_DAILY_WHEEL_VOZUDI, this, [this] { ++closed; });
        ASSERT_TRUE(waitFor("DailyWheel_ButtonSpin"));
        pass(1);
    }
    /// The angle between a segment's label and the pointer, in degrees.
    static double distance(size_t field) {
        // The wheel's centre is at (568, 350), and the label lies 160 above its segment's origin.
        // With the arguments in this order, the angle is 0 straight above the centre: a label at
        // (568, 190) gives 0 degrees, one at (728, 350) gives 90.
        const Point label = Screen::find<DailyWheelSegment>(field)->localToGlobal({0, -160});
        return std::abs(std::atan2(label.x - 568, 350 - label.y)) / DEGREE;
    }
    // `winner` is an index into the options, so 9 wins 2500.
    static value spin(int winner, int days) {
        return {{"winningIndex", winner},
                {"winningOptions", {100, 200, 300, 400, 500, 600, 700, 800, 900, 2500}},
                {"friendsBonus", 0},
                {"daysBonus", days},
                {"tovraBonus", 0}};
    }

    std::shared_ptr<DailyWheelVozudiGpu> wheel;
    int closed = 0;
};

TEST_F(DailyWheel, StopsAtTheWinningSegment) {
    for (const int winner : {0, 9, 4}) {
        open({{"result", 1}, {"payload", spin(winner, 0)}});
        tap(waitFor("DailyWheel_ButtonSpin"));
        pass(12.1);
        // Ten segments take 36 degrees each, so a label within 18 degrees of the pointer belongs
        // to the winner. The limit leaves half a degree to spare.
        EXPECT_LE(distance(size_t(winner)), 17.5);
        const double rests = distance(size_t(winner));
        tap(waitFor("DailyWheel_ButtonSpin"));
        pass(1);
        EXPECT_EQ(distance(size_t(winner)), rests) << "the wheel can only be spun once";
        // Removes this wheel so that the next round finds only the segments of its own.
        wheel->removeFromParent(true);
    }
}

TEST_F(DailyWheel, AddsUpTheBonuses) {
    open(spin(9, 500));
    EXPECT_TRUE(Screen::findText("2500"));
    tap(waitFor("DailyWheel_ButtonSpin"));
    // The spin takes 14 seconds. Then the spin's value, the bonus for days and the total count up for a second each.
    pass(14 + 1 + 2.1);
    EXPECT_EQ(wheel->runningSpinValue->text(), "2,500");
    EXPECT_EQ(wheel->runningDaysBonus->text(), "500");
    EXPECT_EQ(wheel->runningFriendsBonus->text(), "0");
    pass(1);
    // The total is 2500 + 500 + 0 = 3000, complete one second after the bonus for days.
    EXPECT_EQ(wheel->runningTotal->text(), "3,000");
    pass(0.6);
    EXPECT_TRUE(Screen::findPicture("DailyWheel_WordBubble"));
}

TEST_F(DailyWheel, ShowsTheLogoOfItsEdition) {
    GlobalConfig::clientApp = "Quellan";
    open(spin(3, 0));
    EXPECT_TRUE(Screen::findPicture("DailyWheel_Logo"));
    takePicture("quellan");
    // The first wheel has to go, or its logo would still be found below.
    wheel->removeFromParent(true);
    GlobalConfig::clientApp = "quellancasino";
    open(spin(3, 0));
    EXPECT_FALSE(Screen::findPicture("DailyWheel_Logo"));
}

TEST_F(DailyWheel, CanBeClosedAtAnyTime) {
    const size_t managers = AssetManager::all().size();
    // Without a reply, the wheel falls back to made-up options and says so in the log.
    open(nullptr);
    EXPECT_TRUE(hasLogged("Vozudi Daily Wheel FAKE Options: "));
    EXPECT_TRUE(SoundManager::getInstance().getSoundItem("lobbyMusic"));
    tap(waitFor("DailyWheel_ButtonSpin"));
    pass(2);
    tap(waitFor("DailyWheel_ButtonClose"));
    const double stands = distance(0);
    pass(0.5);
    // Closing stops a wheel that is still turning.
    EXPECT_EQ(distance(0), stands);
    tap(waitFor("DailyWheel_ButtonClose"));
    pass(0.9);
    // By now 1.4 seconds have passed since the first tap on the close button, but only 0.9 since
    // the second.
    EXPECT_EQ(closed, 0) << "a second tap restarts the fade-out";
    pass(2);
    EXPECT_EQ(closed, 1);

    wheel->removeFromParent(true);
    // With the test's own reference gone too, the wheel's assets and its music must be released.
    wheel.reset();
    pass(15);
    EXPECT_EQ(AssetManager::all().size(), managers);
    EXPECT_FALSE(SoundManager::getInstance().getSoundItem("lobbyMusic"));
}

}  // namespace

}  // namespace progress
