#pragma once

#include "blackjack/SPBlackJackLayout.h"
#include "platform/display/Image.h"
#include "platform/display/Sprite3D.h"

namespace blackjack {

/// A card as the server shows it.
struct SPBlackJackCardModel {
    HandKey hand;
    /// Face down it is −1.
    int cardValue = -1;
    /// In its hand, from 0.
    int index = 0;
};

/// A card on its way from the shoe into its hand, turning over in the air.
class CardDealAnimation3d : public Sprite3D {
public:
    /// It ends in the size in which it will lie there.
    CardDealAnimation3d(const SPBlackJackConfig& config, const SPBlackJackCardModel& card, const Point& end,
                        double scale);

    void beginAnimation(double seconds);
    /// From 0 to 1.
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
