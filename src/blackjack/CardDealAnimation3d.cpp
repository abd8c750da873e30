/*
 * Moves a card along a curve while it tilts upright, approaches and, if required, turns over.
 * Everything visible is computed from one progress value in setAnimationPosition(), which the
 * constructor calls with 0 and the tween then drives to 1.
 */
#include "blackjack/CardDealAnimation3d.h"

#include <numbers>

#include "core/SoundManager.h"

namespace blackjack {

using std::numbers::pi;

// Adding 1 to the card's value makes a face-down -1 select picture 0, the same as the back.
CardDealAnimation3d::CardDealAnimation3d(const SPBlackJackConfig& config, const SPBlackJackCardModel& card,
                                         const Point& end, double scale)
    : config(config),
      bend{SPBlackJackLayout::DEAL_BENDS[card.hand.seatID + 1], 0},
      end(end),
      turnsOver(card.hand.seatID != DEALER || card.index > 0),
      back(add<Image>(config.gpuAssets.deck.front())),
      face(add<Image>(config.gpuAssets.deck[size_t(card.cardValue + 1)])) {
    setTouchable(false);
    setScale(scale);
    back->centerPivot();
    face->centerPivot();
    updateCardBackColors();
    setAnimationPosition(0);
}

void CardDealAnimation3d::beginAnimation(double seconds) {
    playSound("spbj_deal");
    tween(*this, seconds)
        .to<&CardDealAnimation3d::animationPosition, &CardDealAnimation3d::setAnimationPosition>(1)
        .ease(quadOut);
}

void CardDealAnimation3d::setAnimationPosition(double value) {
    constexpr double UPRIGHT = 0.444, DEPTH = 200;
    const auto onCurve = [&](double from, double over, double to) {
        const double rest = 1 - value;
        // A quadratic Bézier curve: halfway, the bend weighs 0.5 and each end 0.25.
        return rest * rest * from + 2 * rest * value * over + value * value * to;
    };
    position = value;
    moveTo(onCurve(SPBlackJackLayout::DEAL_START.x, bend.x, end.x),
           onCurve(SPBlackJackLayout::DEAL_START.y, bend.y, end.y));
    setZ(DEPTH * (1 - value));
    // The tilt goes from -45 degrees to 0 and ends at 0.444 of the progress.
    setRotation(value < UPRIGHT ? (value / UPRIGHT - 1) * pi / 4 : 0);

    const double turn = turnsOver ? -pi * value : 0;
    const bool showsFace = turn < -pi / 2;
    // Adding half a turn keeps the face from appearing mirrored. At 0.75 the turn is -135 degrees,
    // so the face is drawn at 45, and it ends flat at 0.
    setRotationY(showsFace ? turn + pi : turn);
    face->setVisible(showsFace);
    back->setVisible(!showsFace);
}

void CardDealAnimation3d::updateCardBackColors() {
    const Textures& backs = config.gpuAssets.cardBacks;
    if (config.cardBackColorIndex < backs.size()) back->setTexture(backs[config.cardBackColorIndex]);
}

}  // namespace blackjack
