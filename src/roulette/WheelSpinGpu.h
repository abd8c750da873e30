#pragma once

#include "platform/display/MovieClip.h"

namespace roulette {

/// Moves a wheel and its ball. The wheel never stops. The ball runs against it until it has lost its speed and comes to
/// its pocket; there it drops, hops, and rides along.
class WheelSpinGpu : public EventDispatcher {
public:
    static constexpr EventType<> BALL_LANDED{"BALL_LANDED"};

    /// All turn about the wheel's middle, and show the ball at the top.
    struct Parts {
        std::shared_ptr<Image> visualWheelAsset, spinBallWithAxis, finalBallWithAxis;
        std::array<std::shared_ptr<MovieClip>, 2> ballLandingAnims;
    };
    WheelSpinGpu(Parts parts, bool isAmerican);

    /// 37 is the double zero. A number that the wheel lacks is its zero.
    void shootBall(int number);
    /// Takes the ball away.
    void resetAllForNewSpin();

    /// Where a number's pocket lies on the wheel, in degrees.
    static double getWinningNumberAngle(int number, bool isAmerican);
    /// Whether the ball is where its landing begins, 70 to 80 degrees before the pocket. Both angles are in radians.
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
