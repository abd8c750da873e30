#pragma once

#include "poker/PokerConfig.h"
#include "table/PlayingCard.h"

namespace poker {

/// A card at a poker table, in the deck that the player likes: on its way, on the board or in a hand.
class PokerCard : public PlayingCard {
public:
    explicit PokerCard(const PokerConfig& config, double scale = 1);

    /// Its place in the hand or on the board.
    int cardIndex = 0;

    /// Other cards win. Where a hand has more cards than count, they all stay bright.
    void dimCard() { setDimmed(isDimmable); }
    void undimCard() { setDimmed(false); }

private:
    const bool isDimmable;
};

}  // namespace poker
