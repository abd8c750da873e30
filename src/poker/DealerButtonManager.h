#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "poker/PokerLayout.h"

namespace poker {

struct PokerConfig;

/// The button that marks the dealer.
class DealerButtonManager : public Sprite {
public:
    explicit DealerButtonManager(const PokerConfig& config);

    // Move the button to a screen slot, without and with an animation.
    void positionButton(int slot);
    void moveButton(int slot);

    /// −1 before the first hand.
    int dealerSeatID = -1;

private:
    const TablePositions places;
    const std::shared_ptr<Image> button;
};

}  // namespace poker
