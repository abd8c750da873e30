#pragma once

#include "platform/display/Sprite.h"

namespace poker {

struct PokerConfig;

/// Gifts on their way from one player to another.
class GiftManager : public Sprite {
public:
    explicit GiftManager(PokerConfig&) {}

    /// Between seats, by the server's numbers. When the gift lands, the table shows it there.
    void animateBuyGift(int /*buyerSeatID*/, int /*receiverSeatID*/, const std::string& /*item*/) {}
};

}  // namespace poker
