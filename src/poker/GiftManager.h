#pragma once

#include "poker/PokerEvent.h"
#include "poker/SeatManager.h"

namespace poker {

/// Animates gifts from one player's seat to another.
class GiftManager : public Sprite {
public:
    static constexpr EventType<PlayerGoods> GIFT_ARRIVED{"GIFT_ARRIVED"};

    GiftManager(PokerConfig& config, const SeatManager& seats) : config(config), seats(seats) {}

    /// Seats have the server's numbers. A gift to oneself isn't animated.
    void animateBuyGift(int buyerSeatID, int receiverSeatID, const std::string& item);

private:
    PokerConfig& config;
    const SeatManager& seats;
};

}  // namespace poker
