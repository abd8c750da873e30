/*
 * Flies a picture of a folded hand from its seat to the place that MUCKS holds for that seat, and
 * takes the pictures from a pool to which they all return together.
 */
#include "poker/MuckCardManager.h"

#include "widgets/GlobalAssets.h"

namespace poker {

namespace {

constexpr double THROW_SECONDS = 0.3;

}  // namespace

PokerMuck::PokerMuck()
    : muck([] {
          const Textures& pictures = GlobalAssets::getTextureVector("Poker_Muck_");
          return make<Image>(pictures.empty() ? nullptr : pictures.front());
      }()) {
    addChild(muck);
    muck->centerPivot();
}

MuckCardManager::MuckCardManager(const PokerConfig& config)
    : MUCKS(positionsOnStage(config, TablePart::MUCK_CARDS)), muckCardsPool(*this, MUCKS.size() * 2, [&] {
          auto muck = make<PokerMuck>();
          muck->setScale(config.layout->scaleMuckCards);
          return muck;
      }) {
    setTouchable(false);
}

void MuckCardManager::muckHand(PokerSeat& seat) {
    if (seat.hand->state != PokerHand::HAND_FOLDED) return;
    // Changes before a picture is taken, so a second call for this hand returns above, even if the
    // pool had none left.
    seat.hand->state = PokerHand::HAND_MUCKED;
    PokerMuck* const muck = muckCardsPool.take();
    if (!muck) return;
    const TablePosition& place = MUCKS[size_t(seat.visualID)];
    muck->moveTo(seat.x(), seat.y());
    muck->setVisible(true);
    tween(*muck, THROW_SECONDS).moveTo(place.xPos, place.yPos).ease(quadOut);
    // A place with rotation 10 ends at 550 degrees, one and a half turns more.
    tween(*muck->muck, THROW_SECONDS).rotation((place.rotation + 540) * DEGREE).ease(quadOut);
}

}  // namespace poker
