/*
 * Animates two dice along randomly chosen paths until they come to rest with the rolled faces up.
 * Each die picks its whole path when it is created, and a tween then drives its position along the
 * points, so the resting place is known before the die moves. The values of the dice are read from
 * the config in build(), so they must be set by then.
 */
#include "craps/DiceRoll.h"

#include <random>

#include "platform/display/MovieClip.h"

namespace craps {

namespace {

/// The time that a die needs from one point of its path to the next.
constexpr double STEP_SECONDS = 0.05;

/// All dice enter from the right and roll to the left end of the table.
constexpr Position ENTRY_PATH[] = {
    {1038, 101}, {1001, 100}, {964, 98},  {926, 97},  {889, 96},  {851, 96},  {814, 96},  {776, 96},
    {739, 97},   {701, 99},   {663, 102}, {626, 105}, {588, 109}, {551, 115}, {513, 122}, {476, 131},
    {440, 144},  {405, 160},  {381, 143}, {353, 124}, {323, 109}, {291, 98},  {258, 90},  {226, 84},
    {193, 80},   {160, 78},   {127, 77},  {95, 76},   {62, 77},
};
/// At the left end, they bounce off on one of these paths.
const std::vector<Position> REBOUND_PATHS[] = {
    {{105, 85}, {147, 94}, {188, 105}, {227, 120}, {264, 142}, {287, 178}},
    {{98, 72}, {135, 70}, {170, 75}, {204, 87}, {232, 105}},
    {{88, 52}, {113, 27}, {138, 10}, {160, 7}, {177, 14}, {188, 28}},
    {{76, 92}, {88, 108}, {98, 119}, {105, 125}, {110, 128}, {113, 130}},
    {{86, 94}, {108, 109}, {128, 121}, {146, 131}, {159, 139}, {169, 144}},
    {{114, 84}, {166, 94}, {215, 107}, {259, 125}, {297, 148}, {325, 176}},
};

// Joins the common entry path of 29 points with a random rebound of 5 or 6. The generator is
// static, so it is seeded once and later dice continue its sequence.
std::vector<Position> grabRandomDicePath() {
    static std::mt19937 chance{std::random_device()()};
    std::vector<Position> path(std::begin(ENTRY_PATH), std::end(ENTRY_PATH));
    // Both bounds of the distribution are inclusive, hence the - 1.
    const auto& rebound = REBOUND_PATHS[std::uniform_int_distribution<size_t>(0, std::size(REBOUND_PATHS) - 1)(chance)];
    path.insert(path.end(), rebound.begin(), rebound.end());
    return path;
}

}  // namespace

/// Rolls along its path, and shows the result at the end.
class DiceRoll::Die : public Sprite {
public:
    Die(const Textures& rolling, TexturePtr face, Position offset)
        : path(grabRandomDicePath()), face(std::move(face)), offset(offset) {
        // Hidden until the tween starts, since nothing has called moveTo yet and the die would
        // show up away from its path.
        setVisible(false);
        add<MovieClip>(rolling, 30)->play();
        // This is one more than the last index, so the die rests on its last point for the final
        // step. A path of 35 points takes 1.75 seconds after the delay.
        const auto steps = double(path.size());
        delayedCall(STEP_SECONDS, this, [this] { setVisible(true); });
        tween(*this, steps * STEP_SECONDS)
            .to<&Die::progress, &Die::setProgress>(steps)
            .delay(STEP_SECONDS)
            .ease(linear)
            .then(this, &Die::land);
    }

    // Known from the start, as the path never changes. It doesn't tell whether the die has
    // arrived.
    Position end() const { return {path.back().x + offset.x, path.back().y + offset.y}; }

private:
    double progress() const { return travelled; }
    void setProgress(double steps) {
        travelled = steps;
        // The whole part of the progress selects a point and the fraction blends towards the next.
        // At 2.5 the die is halfway between {964, 98} and {926, 97}, so at {945, 97.5} plus its
        // offset. The clamp keeps the index valid when the tween runs past the last point.
        const auto last = double(path.size() - 1), at = std::clamp(steps, 0.0, last);
        const Position& from = path[size_t(at)];
        const Position& to = path[size_t(std::min(at + 1, last))];
        const double share = at - std::floor(at);
        moveTo(offset.x + from.x + (to.x - from.x) * share, offset.y + from.y + (to.y - from.y) * share);
    }
    // Replaces the spinning clip with the still picture of the result.
    void land() {
        removeChildren(true);
        add<Image>(face);
    }

    const std::vector<Position> path;
    const TexturePtr face;
    const Position offset;
    double travelled = 0;
};

void DiceRoll::build() {
    const auto& pictures = config.textureManager;
    const auto face = [](const auto& faces, int pips) { return CrapsTextureManager::face(faces, pips); };
    // The offsets keep the dice apart even if both draw the same rebound.
    dieA = add<Die>(pictures.rollingDie, face(pictures.dice_roll_A, config.dice1), Position{-47, 50});
    dieB = add<Die>(pictures.rollingDie, face(pictures.dice_roll_B, config.dice2), Position{-67, 100});
    setTouchable(false);
}

// Needs the dice that build() creates, but not the end of the animation. If both take the first
// rebound, they end at x = 240 and 220, so the result is false.
bool DiceRoll::isFirstLeft() const { return dieA->end().x <= dieB->end().x; }

}  // namespace craps
