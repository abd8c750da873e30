#pragma once

#include "poker/PokerEvent.h"
#include "poker/SeatManager.h"

namespace poker {

/// Gifts on their way from one player to another.
class GiftManager : public Sprite {
public:
    static constexpr EventType<PlayerGoods> GIFT_ARRIVED{"GIFT_ARRIVED"};

    GiftManager(PokerConfig& config, const SeatManager& seats) : config(config), seats(seats) {}

    /// Between seats, by the server's numbers. What somebody buys for himself is there at once.
    void animateBuyGift(int buyerSeatID, int receiverSeatID, const std::string& item);

private:
    PokerConfig& config;
    const SeatManager& seats;
};

}  // namespace poker
