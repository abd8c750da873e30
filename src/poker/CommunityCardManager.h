#pragma once

#include "poker/PokerCard.h"
#include "poker/PokerEvent.h"

namespace poker {

/// The board: up to five community cards in the middle of the table.
class CommunityCardManager : public Sprite {
public:
    explicit CommunityCardManager(const PokerConfig& config);

    void dealCommunityCard(const BoardCard& dealt);
    /// Shows the cards without animation, for a player who joins during a hand.
    void showCommunityCards(const std::vector<int>& values);
    /// The cards that are face up.
    std::vector<BoardCard> shownCards() const;
    void showWinningCommunityCards(const WinningCard& winner);
    void dimAllCards();
    /// Stacks the cards, and moves them off the table.
    void collectCommunityCards();
    void clearCommunityCards();

private:
    PokerCard* cardAt(int index) const;

    const PokerConfig& config;
    std::vector<std::shared_ptr<PokerCard>> cards;
};

}  // namespace poker
