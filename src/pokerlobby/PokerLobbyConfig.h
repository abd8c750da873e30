#pragma once

#include "core/GameVO.h"
#include "pokerclassic/PokerLobbyFontManagerClassic.h"
#include "widgets/SSFonts.h"

namespace pokerlobby {

struct PokerLobbyFontManagerGpu {
    SSFonts fontGenericInfo{SSFonts::HELVETICANEUE14, 14, BLACK};
    SSFonts fontGroupHeader{SSFonts::HELVETICANEUEBOLD16, 16};
    SSFonts fontListHeader{SSFonts::HELVETICANEUEBOLD14, 14};
    SSFonts fontListItem{SSFonts::HELVETICANEUE14, 14}, fontListItemSelected{SSFonts::HELVETICANEUE14, 14};
};

/// What a tournament's lobby knows. Its feed writes the player's standing, its first panel how the tournament stands.
struct PokerLobbyConfig {
    std::string dialogID;
    int stageWidth = 1024, stageHeight = 600;
    core::GameVOPtr gameVO;
    /// As the server names it: "ANNOUNCED", "OPEN_REG", "LATE_REG", "PLAYING", "RUNNING" and others.
    std::string status;
    /// Where the player sits, and what is chosen in the list of tables. Empty for none.
    std::string playersTable, selectedTable;

    int numEntries = 0;
    /// Players that a sit-and-go waits for; −1 when nobody says.
    int numRequired = -1;
    int64_t startChips = 0;
    double totalChips = 0, maxStack = 0, minStack = 0, avgStack = 0;

    bool isSnG = false;
    /// The player is on the list; still plays; has been thrown out, which stays so.
    bool isRegisteredLocal = false, isEntryActive = false, isEliminated = false;
    bool isLateRegistrationOpen = false, isReentryOpen = false;

    /// Between the lines of what is told of the tournament, beside their height.
    double leading = 0;
    double selectedListItemAlpha = 0.3;
    Color selectedListItemColor = WHITE, seperatorColor = WHITE;
    PokerLobbyFontManagerGpu fontsGpu;
    std::shared_ptr<pokerclassic::PokerLobbyFontManagerClassic> fontsClassic;

    bool isRunning() const { return status == "PLAYING" || status == "RUNNING"; }
};

}  // namespace pokerlobby
