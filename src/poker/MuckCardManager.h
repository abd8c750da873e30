#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "poker/PokerSeat.h"
#include "poker/TableView.h"

namespace poker {

/// Folded cards, as they lie in the middle of the table.
class PokerMuck : public Sprite {
public:
    PokerMuck();

    /// Turns about its middle.
    const std::shared_ptr<Image> muck;
};

/// Throws folded hands away.
class MuckCardManager : public Sprite {
public:
    explicit MuckCardManager(const PokerConfig& config);

    /// Each folded hand goes once.
    void muckHand(PokerSeat& seat);
    void destroyMuckCards() { muckCardsPool.putAllBack(); }

private:
    const TablePlaces MUCKS;
    Pool<PokerMuck> muckCardsPool;
};

}  // namespace poker
