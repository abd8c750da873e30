#pragma once

#include "poker/PokerConfig.h"
#include "table/PlayingCard.h"

namespace poker {

/// A card at a poker table. The deck has two or four colours, as the player has chosen.
class PokerCard : public PlayingCard {
public:
    explicit PokerCard(const PokerConfig& config, double scale = 1);

    /// The index in the hand or on the board.
    int cardIndex = 0;

    /// For cards that aren't part of the winning hand. No effect in games where a hand has more cards than count.
    void dimCard() { setDimmed(isDimmable); }
    void undimCard() { setDimmed(false); }

private:
    const bool isDimmable;
};

}  // namespace poker
