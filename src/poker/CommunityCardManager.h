#pragma once

#include "poker/PokerCard.h"
#include "poker/PokerEvent.h"

namespace poker {

/// The board: up to five cards in the middle of the table, which belong to everybody.
class CommunityCardManager : public Sprite {
public:
    explicit CommunityCardManager(const PokerConfig& config);

    void dealCommunityCard(const BoardCard& dealt);
    /// As they lie already, for somebody who has just come.
    void showCommunityCards(const std::vector<int>& values);
    /// Those that lie open.
    std::vector<BoardCard> shownCards() const;
    void showWinningCommunityCards(const WinningCard& winner);
    void dimAllCards();
    /// Together, and off the table.
    void collectCommunityCards();
    void clearCommunityCards();

private:
    PokerCard* cardAt(int index) const;

    const PokerConfig& config;
    std::vector<std::shared_ptr<PokerCard>> cards;
};

}  // namespace poker
