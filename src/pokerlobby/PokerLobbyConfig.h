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

/// The state that the parts of a tournament's lobby share. `PokerLobbyRestServices` writes the fields about the player
/// and the stacks, `PokerLobby` those about the tournament. Both write `isRegisteredLocal`.
struct PokerLobbyConfig {
    std::string dialogID;
    int stageWidth = 1024, stageHeight = 600;
    GameVOPtr gameVO;
    /// The server's value: "ANNOUNCED", "OPEN_REG", "LATE_REG", "PLAYING", "RUNNING" and others.
    std::string status;
    /// The ids of the player's table and of the table that is selected in the list. Empty for none.
    std::string playersTable, selectedTable;

    int numEntries = 0;
    /// The number of players that a sit-and-go needs to start; −1 if unknown.
    int numRequired = -1;
    int64_t startChips = 0;
    double totalChips = 0, maxStack = 0, minStack = 0, avgStack = 0;

    bool isSnG = false;
    /// Whether the player is registered, is still playing, and was ever eliminated.
    bool isRegisteredLocal = false, isEntryActive = false, isEliminated = false;
    bool isLateRegistrationOpen = false, isReentryOpen = false;

    /// Extra space between the lines of the tournament's details.
    double leading = 0;
    double selectedListItemAlpha = 0.3;
    Color selectedListItemColor = WHITE, seperatorColor = WHITE;
    PokerLobbyFontManagerGpu fontsGpu;
    std::shared_ptr<PokerLobbyFontManagerClassic> fontsClassic;

    bool isRunning() const { return status == "PLAYING" || status == "RUNNING"; }
};

}  // namespace pokerlobby
