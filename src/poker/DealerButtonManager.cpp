/*
 * Places the dealer button at one of the layout's positions, at once or with a short animation,
 * and starts it near the middle of the stage.
 */
#include "poker/DealerButtonManager.h"

#include "poker/TableView.h"
#include "widgets/GlobalAssets.h"

namespace poker {

DealerButtonManager::DealerButtonManager(const PokerConfig& config)
    : places(positionsOnStage(config, TablePart::DEALER_BUTTON)),
      button(add<Image>(GlobalAssets::getTexture("Poker_DealerButton"))) {
    button->centerPivot();
    button->moveTo(config.stageWidth / 2, config.stageHeight / 2 - 30);
    setTouchable(false);
}

void DealerButtonManager::positionButton(int slot) {
    if (slot < 0 || slot >= int(places.size())) return;
    // Ends a running animation, which would otherwise carry the button away again.
    cancelAll(button.get());
    putAt(*button, places[size_t(slot)]);
}

void DealerButtonManager::moveButton(int slot) {
    constexpr double SECONDS = 0.3;
    if (slot < 0 || places.empty()) return;
    // Slots past the end fall back to 0: with 6 places, slot 6 becomes 0.
    dealerSeatID = slot < int(places.size()) ? slot : 0;
    const TablePosition& place = places[size_t(dealerSeatID)];
    tween(*button, SECONDS).moveTo(place.xPos, place.yPos).ease(quadIn);
}

}  // namespace poker
