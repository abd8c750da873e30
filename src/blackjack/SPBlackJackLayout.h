#pragma once

#include "blackjack/SPBlackJackConfig.h"

namespace blackjack {

/// Positions on a stage of 1136 by 640 points. Those of seats, cards and chips are relative to `TABLE_TOP`.
struct SPBlackJackLayout {
    static constexpr double TABLE_TOP = 46;

    /// The upper left corners; for the tray, the middle of its upper edge.
    static constexpr Point DEALER_SHOE{965, -25}, DISCARD{11, 19}, CHIP_TRAY{568, -16};
    static constexpr Point WINNINGS{100, 505};
    /// Where removed cards and chips go to, and where payouts come from.
    static constexpr Point CARDS_EXIT{150, -120}, CHIPS_EXIT{150, -100}, PAYOUT_SOURCE{150, -60};

    /// The centres of the seats, from right to left.
    static constexpr Point SEATS[MAX_SEATS]{{908, 315}, {568, 365}, {227, 315}};

    /// A seat's second hand is further up than its first.
    static Point hand(const HandKey& key) { return HANDS[key.seatID + 1][key.subhandID]; }
    /// The bets of a seat's two hands are side by side, below its first hand.
    static Point stake(const HandKey& key, bool isInsurance) {
        return hand({key.seatID, 0}) + (isInsurance ? Point{} : Point{key.subhandID == 0 ? -60.0 : 60.0, 130});
    }

    /// The upper left corners of the buttons along the lower edge. The split button is placed relative to its seat.
    static constexpr Point BUTTONS[]{{397, 499}, {545, 499}, {692, 499}, {840, 499}, {988, 499}};
    static constexpr Point SPLIT_BUTTON{0, 35};

    /// A dealt card starts beside the shoe and follows a curve. The bends are the x coordinates of the curve's control
    /// points: the dealer's first, then the seats'.
    static constexpr Point DEAL_START{926, 55};
    static constexpr double DEAL_BENDS[]{650, 720, 500, 290};

private:
    static constexpr Point HANDS[][2]{
        {{545, 70}, {}}, {{863, 220}, {863, 155}}, {{522, 270}, {522, 205}}, {{181, 220}, {181, 155}}};
};

}  // namespace blackjack
