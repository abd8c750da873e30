#pragma once

#include "blackjack/BlackJackHand.h"
#include "blackjack/CardDealAnimation3d.h"
#include "blackjack/SPBlackJackAnimationQue.h"

namespace blackjack {

/// The totals of a hand; the second is 0 unless an ace counts both ways.
struct HandValue {
    HandKey hand;
    int value1, value2;
};

/// Every hand on the table. What changes them takes its place in the queue, unless it is said otherwise.
class HandManager : public Sprite {
public:
    HandManager(const SPBlackJackConfig& config, SPBlackJackAnimationQue& que) : config(config), que(que) {}

    void deal(const SPBlackJackCardModel& card);
    /// Turns up the dealer's hidden card.
    void reveal(const SPBlackJackCardModel& card);
    /// Moves the newest card of the seat's first hand into a hand of its own.
    void split(int seatID);
    void updateHandValue(const HandValue& value);
    /// A word on how it ended, if there is one; the player has half a second for it.
    void showAction(const HandKey& key, int action);
    void removeCards(const HandKey& key);
    /// The dealer looks at his hidden card.
    void peek();
    /// Of two hands of a seat, the one in play lies in front.
    void bringToFront(const HandKey& key);
    /// When another seat is played, the first one does.
    void putBackHands(int playedSeatID);

    // At once.
    void showCard(const SPBlackJackCardModel& card);
    /// That one is bright, and the others are dim.
    void activateHand(const HandKey& key);
    void clearAllHands();
    void updateCardBackColors();

private:
    static constexpr int NOBODY = -2;

    BlackJackHand* handAt(const HandKey& key) const;
    BlackJackHand& placeHand(const HandKey& key);
    bool isBehind(const HandKey& key) const;
    void swap(const HandKey& front);
    void endSwap(const HandKey& front);
    void removeHand(const HandKey& key);

    const SPBlackJackConfig& config;
    SPBlackJackAnimationQue& que;
    std::map<HandKey, std::shared_ptr<BlackJackHand>> hands;
    std::shared_ptr<CardDealAnimation3d> flight;
    /// Whose second hand lies in front.
    int swappedSeatID = NOBODY;
};

}  // namespace blackjack
