#pragma once

#include "poker/PokerEvent.h"
#include "poker/SeatManager.h"
#include "poker/TableView.h"

namespace poker {

/// The cards on their way from the middle of the table to the seats.
class CardManager : public Sprite {
public:
    CardManager(const PokerConfig& config, const SeatManager& seats);

    void dealHand(const std::vector<DealtCard>& cards);
    /// What happens to a hand happens to all of its cards: those that still fly there land at once.
    void landCardsFor(int seatID);
    void landAllCards();
    /// What still flies never arrives.
    void destroyPokerCards();

private:
    void deal(const DealtCard& dealt, PokerSeat& seat, double delay);
    void land(PokerCard& card);

    const PokerConfig& config;
    const SeatManager& seats;
    Pool<PokerCard> playerCardsPool;
    /// What each card is, and where it flies to.
    std::map<PokerCard*, DealtCard> flights;
};

}  // namespace poker
