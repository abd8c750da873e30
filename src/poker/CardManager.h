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
    /// The hand is over for this seat: nothing lands there any more.
    void dropCardsFor(int seatID);
    /// What still flies never arrives.
    void destroyPokerCards();

private:
    void deal(const DealtCard& dealt, PokerSeat& seat, double delay);

    const PokerConfig& config;
    const SeatManager& seats;
    Pool<PokerCard> playerCardsPool;
    /// Where each card flies to.
    std::map<PokerCard*, int> targets;
};

}  // namespace poker
