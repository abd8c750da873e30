#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "poker/PokerSeat.h"
#include "poker/TableView.h"

namespace poker {

/// A folded hand in the middle of the table.
class PokerMuck : public Sprite {
public:
    PokerMuck();

    /// Rotates about its centre.
    const std::shared_ptr<Image> muck;
};

/// Moves folded hands to the middle of the table.
class MuckCardManager : public Sprite {
public:
    explicit MuckCardManager(const PokerConfig& config);

    /// Does nothing if the hand isn't folded or was already moved.
    void muckHand(PokerSeat& seat);
    void destroyMuckCards() { muckCardsPool.putAllBack(); }

private:
    const TablePositions MUCKS;
    Pool<PokerMuck> muckCardsPool;
};

}  // namespace poker
