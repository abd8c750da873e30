/*
 * Gathers the fonts of the craps table, which are fetched when the struct is created.
 */
#pragma once

#include "widgets/FontFactory.h"

namespace craps {

struct FontManagerCraps {
    SSFonts fontHUDLabel = FontFactory::getFont(SSFonts::ARIALBOLD18);
    SSFonts fontHUDValue = FontFactory::getFont(SSFonts::ARIALBOLD18);
    SSFonts fontHUDMessage = FontFactory::getFont(SSFonts::ARIALBOLD12);
    SSFonts fontMinMaxBet = FontFactory::getFont(SSFonts::ARIALBOLD14);
    SSFonts fontFinalResultBig = FontFactory::getFont(SSFonts::HELVETICANEUEBOLD72, 0xFFFF00);
    // The three history fonts differ only in colour, which tells the result of a roll: blue for a
    // win, red for a loss, yellow for others.
    SSFonts fontRollHistoryBlue = FontFactory::getFont(SSFonts::ARIALBOLD14, 0x00FEF9);
    SSFonts fontRollHistoryYellow = FontFactory::getFont(SSFonts::ARIALBOLD14, 0xF8FF81);
    SSFonts fontRollHistoryRed = FontFactory::getFont(SSFonts::ARIALBOLD14, 0xF80000);
};

}  // namespace craps
