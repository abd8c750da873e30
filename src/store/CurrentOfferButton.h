#pragma once

#include "store/OfferClock.h"
#include "widgets/TextureButton.h"

namespace store {

/// A countdown beside the lobby's BUY CHIPS button, visible during a sale. A tap opens the sale.
class CurrentOfferButton : public TextureButton {
public:
    CurrentOfferButton();

    /// The offer as sent by the server. If its `showButton` is false, the button is hidden.
    void updateOffer(const boost::json::object& offer);

private:
    void showSecondsLeft(int seconds);

    boost::json::object offer;
    OfferClock clock;
};

}  // namespace store
