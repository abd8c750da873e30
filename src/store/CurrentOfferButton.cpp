/*
 * Counts down the current offer on a button. updateOffer stores the offer and starts the clock,
 * which reports to showSecondsLeft; a tap passes the stored offer to OfferManager.
 */
#include "store/CurrentOfferButton.h"

#include "core/Readers.h"
#include "managers/OfferManager.h"

namespace store {

CurrentOfferButton::CurrentOfferButton() : TextureButton("sale_offer_button") {
    labelYOffset = 10;
    addLabel(SSFonts(TTFonts::LUCKIESTGUY, 24));
    label->setGlow({.color = BLACK, .blur = 5, .strength = 5});
    setText("00:00");
    setVisible(false);
    on(CLICKED, this, [this] { OfferManager::getInstance().showOfferDialog(offer); });
}

void CurrentOfferButton::updateOffer(const boost::json::object& update) {
    const auto& show = at(update, "showButton");
    // A null showButton counts as true.
    setVisible(show.is_null() || isFlagSet(show));
    // The clock must stop, because its next report could make the button visible again.
    if (!isVisible()) return clock.stop();
    offer = update;
    clock.start(at(offer, "endTimestamp"), this, &CurrentOfferButton::showSecondsLeft);
}

void CurrentOfferButton::showSecondsLeft(int seconds) {
    setVisible(seconds > 0);
    setText(seconds > 0 ? OfferClock::formatTimeMMSS(seconds) : "");
}

}  // namespace store
