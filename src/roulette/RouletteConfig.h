#pragma once

#include "connection/RouletteMessages.h"
#include "platform/display/AssetManager.h"
#include "roulette/BetZoneLookUp.h"
#include "table/ChipSet.h"
#include "widgets/SSFonts.h"

namespace roulette {

/// The table's places, for a stage of 1136 by 640.
struct RouletteDefaultLayout {
    struct Buttons {
        Point undo{716, 573}, doubleBets{580, 573}, spin{1050, 590}, spindisabled{895, 435};
        /// At most one of these is there: rebet, rebet and spin, clear all.
        Point rebet{852, 573};
    };

    Point wheel{328, 330}, table{575, 160}, tableButton{845, 280}, rules{112, 466};
    Buttons buttons;
    /// A chip's place here is its picture's.
    std::vector<double> chipTypes{10000, 5000, 1000, 500, 100, 25, 10, 5, 1, 0.5};
    /// Four hot numbers, and four cold ones; beside each its count.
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

/// Chips on one zone, which the server knows by its type and index.
struct Bet {
    std::string type;
    int index = 0;
    ChipType chip;
};

/// What the player has done, and what lay on the table before.
struct UndoStep {
    enum Action { BET, DOUBLE_BET, REBET } action;
    std::vector<Bet> before;
};

/// What everybody at a roulette table knows of it.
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
    /// Where its dialogs show.
    std::string dialogID;

    /// As the table has told. Its chips are a list, "1,5,25", or empty for all.
    std::string currency, demons;
    ChipType minBet, maxBet;

    /// Nobody can bet before both are known.
    std::optional<ChipType> balance, currentChip;
    ChipType totalBet, winAmount;
    /// From SPIN until the table has been cleared.
    bool isSpinning = false;
    /// So many bets wait for the server's word.
    int betIndex = 0;
    /// The number that came last: 37 is the double zero.
    int result = 0;
    /// More chips were bought: the last bets aren't offered again, once.
    bool didRebuy = false;
    std::vector<Bet> rebetBets;
    std::vector<UndoStep> actionList;
    /// The last statistics, a `JSONRLTStats`; null before.
    connection::RawObject stats;
};

/// As players read it.
inline std::string numberText(int number) { return number == 37 ? "00" : std::to_string(number); }

}  // namespace roulette
