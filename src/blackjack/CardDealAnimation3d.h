#pragma once

#include "blackjack/SPBlackJackLayout.h"
#include "platform/display/Image.h"
#include "platform/display/Sprite3D.h"

namespace blackjack {

/// A card as described by a server message.
struct SPBlackJackCardModel {
    HandKey hand;
    /// −1 if the card is face down.
    int cardValue = -1;
    /// The card's position in its hand, from 0.
    int index = 0;
};

/// A card that flies from the shoe to its hand. It turns over on the way, except for the dealer's first card.
class CardDealAnimation3d : public Sprite3D {
public:
    /// `end` and `scale` are those of the card in its hand.
    CardDealAnimation3d(const SPBlackJackConfig& config, const SPBlackJackCardModel& card, const Point& end,
                        double scale);

    void beginAnimation(double seconds);
    /// The progress of the animation, from 0 to 1.
    double animationPosition() const { return position; }
    void setAnimationPosition(double value);
    void updateCardBackColors();

private:
    const SPBlackJackConfig& config;
    const Point bend, end;
    const bool turnsOver;
    const std::shared_ptr<Image> back, face;
    double position = 0;
};

}  // namespace blackjack
