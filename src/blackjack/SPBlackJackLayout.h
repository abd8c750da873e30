#pragma once

#include "blackjack/SPBlackJackConfig.h"

namespace blackjack {

/// Where everything lies on a stage of 1136 by 640. What lies on the felt counts from 46 points further down.
struct SPBlackJackLayout {
    static constexpr double TABLE_TOP = 46;

    /// The upper left corners, and the middle of the tray's upper edge.
    static constexpr Point DEALER_SHOE{965, -25}, DISCARD{11, 19}, CHIP_TRAY{568, -16};
    static constexpr Point WINNINGS{100, 505};
    /// Where the dealer takes cards and chips to, and where he pays from.
    static constexpr Point CARDS_LEAVE{150, -120}, CHIPS_LEAVE{150, -100}, CHIPS_COME{150, -60};

    /// From the player's right to the left, by their middles.
    static constexpr Point SEATS[MAX_SEATS]{{908, 315}, {568, 365}, {227, 315}};

    /// The dealer's first, then the seats'. A seat's second hand lies further up.
    static Point hand(const HandKey& key) { return HANDS[key.seatID + 1][key.subhandID]; }
    /// Both stakes of a split lie side by side below the seat's first hand.
    static Point stake(const HandKey& key, bool isInsurance) {
        return hand({key.seatID, 0}) + (isInsurance ? Point{} : Point{key.subhandID == 0 ? -60.0 : 60.0, 130});
    }

    /// The upper left corners of those along the lower edge; a split stands over its seat.
    static constexpr Point BUTTONS[]{{397, 499}, {545, 499}, {692, 499}, {840, 499}, {988, 499}};
    static constexpr Point SPLIT_BUTTON{0, 35};

    /// A dealt card begins beside the shoe, and turns off above the table in the direction of its hand: the dealer's
    /// first, then the seats'.
    static constexpr Point DEAL_START{926, 55};
    static constexpr double DEAL_BENDS[]{650, 720, 500, 290};

private:
    static constexpr Point HANDS[][2]{
        {{545, 70}, {}}, {{863, 220}, {863, 155}}, {{522, 270}, {522, 205}}, {{181, 220}, {181, 155}}};
};

}  // namespace blackjack
