#pragma once

#include "poker/PokerCard.h"

namespace poker {

/// The cards of one seat. The seat covers their lower part until they are shown.
class PokerHand : public Sprite {
public:
    enum State { HAND_NONE, HAND_ACTIVE, HAND_FOLDED, HAND_MUCKED };

    explicit PokerHand(const PokerConfig& config);

    void addCard(int index, int value, int seatID);
    /// Does nothing if the hand isn't in play.
    void showHand();
    void hideHand() { cardHolder->setVisible(false); }
    bool isShown() const { return cardHolder->isVisible(); }

    /// Turns a card face up, and moves it away from the centre. Each further call moves it further.
    void showHoleCards(int index, int value);
    /// Highlights a card that is part of the winning hand.
    void showWinHoleCard(int index);
    void dimCards();
    void foldHand();
    void clearHand();

    // Null if there is none.
    PokerCard* getCardByIndex(int index) const;
    PokerCard* getCardByValue(int value) const;

    State state = HAND_NONE;

private:
    double studCardX(int index) const;

    const PokerConfig& config;
    const PokerLayout& layout;
    const bool isStud;
    const std::shared_ptr<Sprite> cardHolder;
    std::vector<std::shared_ptr<PokerCard>> cards;
    bool hasWon = false;
};

}  // namespace poker
