#pragma once

#include "core/ChipType.h"
#include "craps/CrapsLayout.h"
#include "craps/CrapsTextureManager.h"
#include "craps/FontManagerCraps.h"
#include "table/ChipSet.h"

namespace craps {

/// What a roll has done to a bet.
struct Outcome {
    const DropZone* bet;
    /// Nothing for a bet that only came back.
    std::optional<ChipType> won;
};

/// How the roll went for the player.
enum class ResultType { NO_RES, WIN, LOSS };

/// What all parts of one game know. Whoever changes it tells the others.
struct CrapsConfig : Owner {
    static constexpr const char* PLACE_YOUR_BETS = "Place your chips and press ROLL to play";
    static constexpr const char* BET_NOT_ALLOWED = "Bet not allowed.";
    static constexpr const char* CANNOT_BE_MORE_THAN_BALANCE = "Total bet cannot be more than the player's balance.";
    static constexpr const char* MAXIMUM_BET_LIMIT = "Please place a bet within the maximum bet limit.";
    static constexpr const char* CANNOT_WAGER_MIN =
        "You do not have enough funds to place a minimum bet. Please, adjust your bet, or bring more chips to the "
        "table.";
    static constexpr const char* CANNOT_WAGER_MORE =
        "You do not have enough funds to place the bet. Please, adjust your bet, or bring more chips to the table.";
    static constexpr const char* REMOVED_LAST_CHIPS = "Removed last placed chips.";
    static constexpr const char* NOTHING_TO_REMOVE = "No removable bets on table";
    static constexpr int NO_POINT = -1;

    // How it looks.
    CrapsLayout layout = CrapsVozudiLayout();
    CrapsTextureManager textureManager;
    FontManagerCraps fontManager;
    ChipSet chips;
    std::string dialogID = "GPU";

    // The table, as it told.
    ChipType minBet, maxBet;
    /// Its chips, in whole units with commas between.
    std::string demons;
    /// Every pattern that it takes bets on, if it told.
    boost::json::array allowedPatterns;

    // The player.
    /// Nothing before there is a seat.
    std::optional<ChipType> balance;
    ChipType totalBet;
    /// What a tap bets.
    std::optional<ChipType> currentChip;
    std::string statusMessage;

    // The roll.
    int dice1 = 0, dice2 = 0;
    int point = NO_POINT;
    bool isComingOut() const { return point == NO_POINT; }
    /// Nothing when neither point nor come bets move.
    std::optional<std::string> resultName;
    std::string resultTicker;
    std::vector<Outcome> wins, losses, pushedBets;
    /// All that the roll has won. Nothing until the server has told it, with which the roll is told whole.
    std::optional<ChipType> winAmount;
    ResultType result_type = ResultType::NO_RES;

    /// From the tap on ROLL until its result shows.
    bool isRolling = false;
    /// From the dice's first word until the felt is cleared.
    bool isShowingRoll = false;
    /// From the tap on ROLL until the next bets it is false.
    bool readyForBetting = true;

    /// Drops taps that follow each other too fast.
    bool preventCrazyCick() const { return isGuarded; }
    void setPreventCrazyCick(bool value) {
        isGuarded = value;
        if (value) delayedCall(0.25, this, [this] { isGuarded = false; });
    }

private:
    bool isGuarded = false;
};

}  // namespace craps
