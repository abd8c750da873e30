#pragma once

#include "blackjack/BlackJackHand.h"
#include "blackjack/CardDealAnimation3d.h"
#include "blackjack/SPBlackJackAnimationQue.h"

namespace blackjack {

/// The totals of a hand. The second is 0 unless an ace can count as 1 or 11.
struct HandValue {
    HandKey hand;
    int value1, value2;
};

/// All hands on the table. Changes are queued as animations, unless noted otherwise.
class HandManager : public Sprite {
public:
    HandManager(const SPBlackJackConfig& config, SPBlackJackAnimationQue& que) : config(config), que(que) {}

    void deal(const SPBlackJackCardModel& card);
    /// Turns up a hidden card.
    void reveal(const SPBlackJackCardModel& card);
    /// Moves the newest card of the seat's first hand to its second hand.
    void split(int seatID);
    void updateHandValue(const HandValue& value);
    /// Shows the result of a hand for half a second before the queue continues. Actions without a text cause the same
    /// delay.
    void showAction(const HandKey& key, int action);
    void removeCards(const HandKey& key);
    /// Shows that the dealer looks at the hidden card.
    void peek();
    /// After a split, moves this hand to the front place of its seat.
    void bringToFront(const HandKey& key);
    /// If another seat's second hand is in front, moves its first hand back to the front.
    void restoreHandOrder(int playedSeatID);

    // The following functions have an immediate effect.
    void showCard(const SPBlackJackCardModel& card);
    /// Dims all other hands.
    void activateHand(const HandKey& key);
    void clearAllHands();
    void updateCardBackColors();

private:
    static constexpr int NO_SEAT = -2;

    BlackJackHand* handAt(const HandKey& key) const;
    BlackJackHand& findOrAddHand(const HandKey& key);
    bool isBehind(const HandKey& key) const;
    void swap(const HandKey& front);
    void endSwap(const HandKey& front);
    void removeHand(const HandKey& key);

    const SPBlackJackConfig& config;
    SPBlackJackAnimationQue& que;
    std::map<HandKey, std::shared_ptr<BlackJackHand>> hands;
    std::shared_ptr<CardDealAnimation3d> flight;
    /// The seat whose second hand is in front of its first, or `NO_SEAT`.
    int swappedSeatID = NO_SEAT;
};

}  // namespace blackjack
