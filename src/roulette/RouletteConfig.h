#pragma once

#include "connection/RouletteMessages.h"
#include "platform/display/AssetManager.h"
#include "roulette/BetZoneLookUp.h"
#include "table/ChipSet.h"
#include "widgets/SSFonts.h"

namespace roulette {

/// Positions on a stage of 1136 by 640 points.
struct RouletteDefaultLayout {
    struct Buttons {
        Point undo{716, 573}, doubleBets{580, 573}, spin{1050, 590}, spindisabled{895, 435};
        /// Shared by three buttons, of which only one is visible at a time: rebet, rebet and spin, clear all.
        Point rebet{852, 573};
    };

    Point wheel{328, 330}, table{575, 160}, tableButton{845, 280}, rules{112, 466};
    Buttons buttons;
    /// The values of the chips, in the order of their pictures.
    std::vector<double> chipTypes{10000, 5000, 1000, 500, 100, 25, 10, 5, 1, 0.5};
    /// Four hot numbers, then four cold ones. `bottomNumbers` are the positions of their counts.
    std::array<Point, 8> topNumbers{
        {{40, 320}, {40, 350}, {40, 380}, {40, 410}, {240, 320}, {240, 350}, {240, 380}, {240, 410}}};
    std::array<Point, 8> bottomNumbers{
        {{60, 330}, {60, 360}, {60, 390}, {60, 420}, {260, 330}, {260, 360}, {260, 390}, {260, 420}}};
};

struct RouletteVozudiLayout : RouletteDefaultLayout {
    RouletteVozudiLayout() {
        buttons.undo.x = 706;
        buttons.doubleBets.x = 565;
        buttons.spin.x = 1045;
        buttons.rebet.x = 847;
    }
};

struct FontManagerRoulette {
    static constexpr const char* FACE = "Roulette_AvantGuard";

    SSFonts fontPhoneHUD{FACE, 24}, fontPhoneControlPanel{FACE, 40}, fontPhoneBigButton{FACE, 64};
    SSFonts fontOnWheelNumber{SSFonts::HELVETICANEUEBOLD72, 72}, fontOnWheelDesc{SSFonts::ARIALBOLD24, 24};
};

/// The chips on one zone, which is identified by its type and index.
struct Bet {
    std::string type;
    int index = 0;
    ChipType chip;
};

/// A change to the bets, and the bets before it.
struct UndoStep {
    enum Action { BET, DOUBLE_BET, REBET } action;
    std::vector<Bet> before;
};

/// The settings and the state that all parts of the game share.
struct RouletteConfig {
    static constexpr const char* PLACE_BET_MESSAGE = "Place bets & press SPIN to play!";
    static constexpr const char* SPINNING_THE_WHEEL = "No more bets please...";
    static constexpr const char* DOUBLE_MESSAGE = "Doubled all bets!";
    static constexpr const char* UNDO_DOUBLE = "Undo double bet.";
    static constexpr const char* BET_REMOVED = "Removed last placed bet.";
    static constexpr const char* ALL_BETS_REMOVED = "Removed all chips.";
    static constexpr const char* CANNOT_WAGER_MORE =
        "You cannot wager more than the max bet or your available balance.\n\n"
        "Please, adjust your bet, or bring more chips to the table.";

    bool isAmerican() const { return gameType == BetZoneLookUp::AMERICAN; }
    ChipType amount(double hundredths) const { return {hundredths, currency}; }

    int gameType = BetZoneLookUp::EUROPEAN;
    std::vector<BetZone> zones;
    RouletteVozudiLayout layout;
    FontManagerRoulette fontManager;
    std::shared_ptr<AssetManager> assetMgr;
    ChipSet chips;
    /// The layer for the table's dialogs.
    std::string dialogID;

    /// Sent by the server. `demons` is a list of chip values such as "1,5,25", or empty if all chips are allowed.
    std::string currency, demons;
    ChipType minBet, maxBet;

    /// The player can't bet until both are known.
    std::optional<ChipType> balance, currentChip;
    ChipType totalBet, winAmount;
    /// True from the tap on SPIN until the table is cleared.
    bool isSpinning = false;
    /// The number of bets that the server hasn't confirmed yet.
    int betIndex = 0;
    /// The last winning number. 37 is the double zero.
    int result = 0;
    /// Set after the player has bought more chips. The rebet button is then hidden after the next undo or clearing.
    bool didRebuy = false;
    std::vector<Bet> rebetBets;
    std::vector<UndoStep> actionList;
    /// The last statistics, to be read as `JSONRLTStats`. Null if there are none yet.
    RawObject stats;
};

/// The number as shown to the player.
inline std::string numberText(int number) { return number == 37 ? "00" : std::to_string(number); }

}  // namespace roulette
