#pragma once

#include "platform/display/MovieClip.h"

namespace roulette {

/// Animates a wheel and its ball. The wheel turns all the time. The ball runs in the opposite direction for some
/// seconds, drops into its pocket, and then turns with the wheel.
class WheelSpinGpu : public EventDispatcher {
public:
    static constexpr EventType<> BALL_LANDED{"BALL_LANDED"};

    /// The centre of each picture is the centre of the wheel, and the ball is at the top.
    struct Parts {
        std::shared_ptr<Image> visualWheelAsset, spinBallWithAxis, finalBallWithAxis;
        std::array<std::shared_ptr<MovieClip>, 2> ballLandingAnims;
    };
    WheelSpinGpu(Parts parts, bool isAmerican);

    /// 37 is the double zero. If the wheel doesn't have the number, the ball lands on zero.
    void shootBall(int number);
    /// Hides the ball.
    void resetAllForNewSpin();

    /// The angle of a number's pocket on the wheel, in degrees.
    static double getWinningNumberAngle(int number, bool isAmerican);
    /// True if the ball is 70 to 80 degrees before the pocket, where the landing animation begins. Both angles are in
    /// radians.
    static bool isBeforePocket(double ball, double pocket);

private:
    enum class Ball { AWAY, RUNNING, DROPPING, AT_POCKET, LANDED };

    void turnWheel();
    void dropBall();
    void update();
    void land();
    void rest();

    const Parts parts;
    const bool isAmerican;
    Ball ball = Ball::AWAY;
    double winningAngle = 0;
    std::shared_ptr<MovieClip> landing;
};

}  // namespace roulette
