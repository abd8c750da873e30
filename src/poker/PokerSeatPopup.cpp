/*
 * Offers up to two buttons for the slot given to the last `show`. A tap hides them and sends the
 * button's event with that slot; without a tap they vanish after ten seconds.
 */
#include "poker/PokerSeatPopup.h"

#include "core/Logger.h"
#include "poker/PokerEvent.h"
#include "poker/PokerLayout.h"

namespace poker {

PokerSeatPopup::PokerSeatPopup(const PokerLayout& layout) {
    Logger::log("PokerSeatPopup.onAddedToStage");
    addButton("Poker_SitHereButton", layout.btnSitHere, PokerEvent::SIT_ME_HERE);
    if (GlobalAssets::getTexture("Poker_TakeNotesButton"))
        addButton("Poker_TakeNotesButton", layout.btnTakeNotes, PokerEvent::TAKE_NOTE_CLICKED);
    setVisible(false);
}

void PokerSeatPopup::addButton(const char* texture, const Point& place, const EventType<int>& event) {
    const auto button = add<TextureButton>(texture);
    button->moveTo(place.x, place.y);
    button->on(BaseAsset::CLICKED, this, [this, event] {
        hide();
        dispatchBubbling(event, visualID);
    });
}

void PokerSeatPopup::show(int slot) {
    constexpr double SECONDS = 10;
    visualID = slot;
    setVisible(true);
    delayedCall(SECONDS, this, &PokerSeatPopup::hide);
}

void PokerSeatPopup::hide() {
    // After a tap, the timer of that `show` would still be running and could hide the popup too
    // early when it is opened again.
    cancelCall(this, &PokerSeatPopup::hide);
    setVisible(false);
}

}  // namespace poker
