/*
 * Checks where the pockets lie on the wheel and that a ball, moved frame by frame in a simulation,
 * meets the chosen pocket in time.
 */
#include "roulette/WheelSpinGpu.h"

#include <gtest/gtest.h>

namespace roulette {

namespace {

TEST(WheelSpinGpu, CalculatesPocketAngles) {
    const auto angle = WheelSpinGpu::getWinningNumberAngle;
    EXPECT_EQ(angle(0, false), 0);
    // The 17 is eight pockets from the 0 on a wheel of 37: 8 × 360 / 37 = 77.838.
    EXPECT_NEAR(angle(17, false), 77.838, 0.001);
    EXPECT_EQ(angle(0, true), -14);
    EXPECT_EQ(angle(37, true), 166);
    EXPECT_NEAR(angle(2, true), 336.526, 0.001);
    EXPECT_EQ(angle(37, false), 0) << "this number isn't on the wheel";
}

/// The ball must reach every pocket, even if the app was suspended while the ball slowed down.
TEST(WheelSpinGpu, BringsTheBallToEveryPocket) {
    constexpr double FRAME = 1.0 / 60, DROP = 8, RUN = 24;
    // The ball slows to a stop after 24 seconds, while the wheel keeps turning the other way. If
    // the ball doesn't land within ten seconds, the result 1e9 fails the checks below.
    const auto secondsToLand = [](double pocket, double wheel, double away) {
        for (double time = away; time < away + 10; time += FRAME) {
            const double ball = 64 * (1 - std::pow(1 - std::min(1.0, time / RUN), 3));
            if (WheelSpinGpu::isBeforePocket(ball, wheel - 24 * time / 17 + pocket)) return time;
        }
        return 1e9;
    };
    for (const bool isAmerican : {false, true})
        for (int number = 0; number <= (isAmerican ? 37 : 36); ++number)
            for (double wheel = -3; wheel < 3; wheel += 0.5) {
                const double pocket = WheelSpinGpu::getWinningNumberAngle(number, isAmerican) * DEGREE;
                EXPECT_LT(secondsToLand(pocket, wheel, DROP), DROP + 1.6) << number;
                // The ball is at rest now, so the wheel alone must bring the pocket: a full turn
                // takes 2π × 17 / 24, about 4.45 seconds.
                EXPECT_LT(secondsToLand(pocket, wheel, RUN), RUN + 4.5) << number;
            }
}

}  // namespace

}  // namespace roulette
