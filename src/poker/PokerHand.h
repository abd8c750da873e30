#pragma once

#include "poker/PokerCard.h"

namespace poker {

/// The cards of one seat. They peep out above its plate, and come forward when they are shown.
class PokerHand : public Sprite {
public:
    enum State { HAND_NONE, HAND_ACTIVE, HAND_FOLDED, HAND_MUCKED };

    explicit PokerHand(const PokerConfig& config);

    void addCard(int index, int value, int seatID);
    /// Only cards that are still in play can be seen.
    void showHand();
    void hideHand() { cardHolder->setVisible(false); }
    bool isShown() const { return cardHolder->isVisible(); }

    /// Turns a card up. Shown once more, the cards lie further apart.
    void showHoleCards(int index, int value);
    /// It belongs to the best hand.
    void showWinHoleCard(int index);
    void dimCards();
    void foldHand();
    void clearHand();

    // Null when there is none.
    PokerCard* getCardByIndex(int index) const;
    PokerCard* getCardByValue(int value) const;

    State state = HAND_NONE;

private:
    double placeInStud(int index) const;

    const PokerConfig& config;
    const PokerLayout& layout;
    const bool isStud;
    const std::shared_ptr<Sprite> cardHolder;
    std::vector<std::shared_ptr<PokerCard>> cards;
    bool hasWon = false;
};

}  // namespace poker
