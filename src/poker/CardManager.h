#pragma once

#include "poker/PokerEvent.h"
#include "poker/SeatManager.h"
#include "poker/TableView.h"

namespace poker {

/// The cards that are being dealt, on their way from the centre of the table to the seats.
class CardManager : public Sprite {
public:
    CardManager(const PokerConfig& config, const SeatManager& seats);

    void dealHand(const std::vector<DealtCard>& cards);
    /// Ends the animation of a seat's cards immediately. Call it before a hand is shown or folded, so that all its
    /// cards are there.
    void landCardsFor(int seatID);
    void landAllCards();
    /// Cancels the animations. The cards are not added to the hands.
    void destroyPokerCards();

private:
    void deal(const DealtCard& dealt, PokerSeat& seat, double delay);
    void land(PokerCard& card);

    const PokerConfig& config;
    const SeatManager& seats;
    Pool<PokerCard> playerCardsPool;
    /// The value and destination of each card that is moving.
    std::map<PokerCard*, DealtCard> movingCards;
};

}  // namespace poker
