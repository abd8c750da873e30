#pragma once

#include "platform/display/Geometry.h"

namespace jackpotslot {

constexpr int LINE_COUNT = 27;

/// The positions of a title's fixed elements.
struct JackpotSlotLayout {
    Point gameLogo, symbolStart, symbolSpacing;
    Point controlPanelBg, messageTickerBg, baseBarBg;
    /// The small, medium and large jackpot.
    std::array<Point, 3> jackpotBg;
    std::array<Rectangle, 3> jackpotTxt;
    Color paylineColour = 0xFF3333;

    /// The tabs of a payline beside the reels: its number, and further out the amount that it has won.
    struct Tab {
        bool isLeft;
        double y;
        Point number() const { return {isLeft ? 138.0 : 884.0, y}; }
        Point amount() const { return {isLeft ? 96.0 : 926.0, y}; }
    };
    /// Starting with line 1.
    std::array<Tab, LINE_COUNT> paylineTabs;
};

inline const JackpotSlotLayout WRENHOLLOW_LAYOUT{
    .gameLogo = {14, 2},
    .symbolStart = {227, 138},
    .symbolSpacing = {142, 121},
    .controlPanelBg = {15, 487},
    .messageTickerBg = {148, 462},
    .baseBarBg = {0, 555},
    .jackpotBg = {{{365, 5}, {560, 2}, {775, 0}}},
    .jackpotTxt = {{{413, 33, 86, 28}, {607, 32, 116, 30}, {810, 31, 160, 32}}},
    .paylineTabs = {{{false, 260}, {true, 136},  {true, 383}, {false, 383}, {true, 159},  {false, 112}, {true, 112},
                     {false, 183}, {true, 334},  {false, 86}, {true, 432},  {false, 408}, {true, 222},  {false, 235},
                     {true, 272},  {false, 136}, {true, 359}, {false, 359}, {true, 247},  {false, 432}, {true, 408},
                     {true, 183},  {false, 334}, {true, 297}, {false, 159}, {false, 285}, {true, 86}}},
};

}  // namespace jackpotslot
