/*
 * Gives each kind of text in the slot its own font entry, all in one typeface, so that the size or
 * colour of one kind can change without affecting the others.
 */
#pragma once

#include "widgets/SSFonts.h"

namespace jackpotslot {

/// The fonts of the title: one typeface in several sizes and colours.
struct JackpotSlotMachineFontManager {
    struct Font : SSFonts {
        // An entry that gives only a size is white: fontTotalBet{14} is white, fontYouWin{112,
        // BLACK} is black.
        Font(int size, Color color = WHITE) : SSFonts("Jackpot_OswaldBold", size, color) {}
    };

    Font fontJackpotSmall{14, 0xCDFDF3}, fontJackpotMedium{16, 0xFDDCB1}, fontJackpotLarge{18, 0xE5E365};
    Font fontJackpotWonTicker{20};
    Font fontTotalBet{14}, fontMessageTicker{16}, fontLines{16}, fontBetPerLine{16}, fontAutoSpin{16};
    Font fontBetPerLineOptions{16, BLACK}, fontPaylineTabs{12}, fontDontShow{16, BLACK};
    Font fontFreeSpinsLeft{16}, fontFreeSpinsMult{16}, fontFreeSpinsTotal{16};
    Font fontYouWin{112, BLACK}, fontFreeSpinStartMult{32, BLACK}, fontFreeSpinStartSpins{112, 0x990000};
    Font fontBonusWheelStop{20}, fontBonusWinStandard{72, BLACK};
    Font fontBonusWinJackpotLabel{72, BLACK}, fontBonusWinJackpotValue{112, BLACK};
};

}  // namespace jackpotslot
