#pragma once

#include "store/OfferClock.h"
#include "widgets/TextureButton.h"

namespace store {

/// Counts down beside the lobby's BUY CHIPS while there is a sale. A tap opens the sale.
class CurrentOfferButton : public TextureButton {
public:
    CurrentOfferButton();

    /// The offer as the server sent it. One whose `showButton` is false takes the button away.
    void updateOffer(const boost::json::object& offer);

private:
    void showSecondsLeft(int seconds);

    boost::json::object offer;
    OfferClock clock;
};

}  // namespace store
