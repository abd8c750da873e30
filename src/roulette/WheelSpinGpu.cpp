/*
 * Moves the wheel and the ball so that the ball ends in the pocket of a given number. The wheel
 * turns independently of the rounds, so the landing can't be planned by time alone. The ball
 * circles for 8 seconds, and update then compares both rotations in each frame until the ball is
 * at the right distance from its pocket. There a landing animation replaces the circling ball, and
 * a resting ball replaces the animation when it is complete. The ball field records the current
 * stage.
 */
#include "roulette/WheelSpinGpu.h"

#include <random>

#include "core/SoundManager.h"

namespace roulette {

namespace {

constexpr auto EUROPEAN_POCKETS =
    std::to_array({0, 32, 15, 19, 4, 21, 2,  25, 17, 34, 6,  27, 13, 36, 11, 30, 8, 23, 10,
                   5, 24, 16, 33, 1, 20, 14, 31, 9,  22, 18, 29, 7,  28, 12, 35, 3, 26});
constexpr auto AMERICAN_POCKETS =
    std::to_array({0,  28, 9,  26, 30, 11, 7, 20, 32, 17, 5, 22, 34, 15, 3, 24, 36, 13, 1,
                   37, 27, 10, 25, 29, 12, 8, 19, 31, 18, 6, 21, 33, 16, 4, 23, 35, 14, 2});
/// The rotation of the American wheel's picture, in degrees.
constexpr double AMERICAN_ROTATION = -14;

// The pockets are listed in the order of their angles. On the European wheel 32 has index 1 of 37,
// which gives about 9.7 degrees. On the American wheel 37 has index 19 of 38, which gives 180. An
// unlisted number gets the angle of the first pocket.
double angleIn(const auto& pockets, int number) {
    const auto pocket = std::ranges::find(pockets, number);
    return pocket == pockets.end() ? 0 : 360.0 * double(pocket - pockets.begin()) / double(pockets.size());
}

}  // namespace

double WheelSpinGpu::getWinningNumberAngle(int number, bool isAmerican) {
    return isAmerican ? angleIn(AMERICAN_POCKETS, number) + AMERICAN_ROTATION : angleIn(EUROPEAN_POCKETS, number);
}

bool WheelSpinGpu::isBeforePocket(double ball, double pocket) {
    // remainder brings the difference into the range from -180 to 180 degrees, however many turns
    // both have made. With the ball at 315 and the pocket at 30 degrees, -285 becomes 75, which is
    // within the window.
    const double way = std::remainder(pocket - ball, 2 * M_PI) / DEGREE;
    return way > 70 && way < 80;
}

WheelSpinGpu::WheelSpinGpu(Parts given, bool isAmerican) : parts(std::move(given)), isAmerican(isAmerican) {
    for (const auto& clip : parts.ballLandingAnims) {
        clip->setLoop(false);
        clip->on(MovieClip::COMPLETE, this, &WheelSpinGpu::rest);
    }
    parts.visualWheelAsset->on(DisplayObject::ENTER_FRAME, this, &WheelSpinGpu::update);
    resetAllForNewSpin();
    turnWheel();
}

void WheelSpinGpu::turnWheel() {
    constexpr double SECONDS = 17, RADIANS = -24;
    // The negative angle turns the wheel against the direction of the ball. Each turn starts the
    // next one when it ends.
    tween(*parts.visualWheelAsset, SECONDS).rotation(RADIANS).ease(linear).then(this, &WheelSpinGpu::turnWheel);
}

void WheelSpinGpu::shootBall(int number) {
    constexpr double SECONDS = 24, RADIANS = 64, SECONDS_TO_DROP = 8;
    // Read before the reset, which sets the stage to AWAY. If the ball was still moving, it starts
    // again without repeating the opening sounds.
    const bool isUnderway = ball == Ball::RUNNING || ball == Ball::DROPPING || ball == Ball::AT_POCKET;
    resetAllForNewSpin();
    ball = Ball::RUNNING;
    winningAngle = getWinningNumberAngle(number, isAmerican) * DEGREE;
    parts.spinBallWithAxis->setVisible(true);
    tween(*parts.spinBallWithAxis, SECONDS).rotation(RADIANS).ease(cubicOut);
    delayedCall(SECONDS_TO_DROP, this, &WheelSpinGpu::dropBall);
    if (isUnderway) return;
    playSound("roulette_ball_drop");
    SoundManager::getInstance().playSound("roll_loop", 1, 0, 5);
    playSound("spin");
}

void WheelSpinGpu::dropBall() {
    static std::minstd_rand chance{std::random_device()()};
    ball = Ball::DROPPING;
    // Chosen before update can reach the landing, since land and rest use this clip.
    landing = parts.ballLandingAnims[chance() % parts.ballLandingAnims.size()];
}

void WheelSpinGpu::update() {
    const double pocket = parts.visualWheelAsset->rotation() + winningAngle;
    // Tested before the position, so the ball lands one frame after it has come within the window.
    // The lines below then already apply in that frame, and the clip appears at the right angle.
    if (ball == Ball::AT_POCKET) land();
    if (ball == Ball::DROPPING && isBeforePocket(parts.spinBallWithAxis->rotation(), pocket)) ball = Ball::AT_POCKET;
    if (ball != Ball::LANDED) return;
    // Repeated in each frame after the landing, so that the ball stays in its pocket while the
    // wheel turns on.
    landing->setRotation(pocket);
    parts.finalBallWithAxis->setRotation(pocket);
}

void WheelSpinGpu::land() {
    ball = Ball::LANDED;
    parts.spinBallWithAxis->setVisible(false);
    landing->setVisible(true);
    landing->setCurrentFrame(1);
    landing->play();
    SoundManager::getInstance().stopSound("roll_loop");
    playSound("ball_stopping");
    dispatch(BALL_LANDED);
}

void WheelSpinGpu::rest() {
    SoundManager::getInstance().stopSound("ball_stopping");
    landing->setVisible(false);
    parts.finalBallWithAxis->setVisible(true);
}

void WheelSpinGpu::resetAllForNewSpin() {
    ball = Ball::AWAY;
    // A drop that is still scheduled from the former spin would end the next one too early.
    cancelCall(this, &WheelSpinGpu::dropBall);
    parts.spinBallWithAxis->setVisible(false);
    parts.finalBallWithAxis->setVisible(false);
    for (const auto& clip : parts.ballLandingAnims) {
        clip->stop();
        clip->setVisible(false);
    }
    SoundManager::getInstance().stopSound("roulette_spin");
}

}  // namespace roulette
