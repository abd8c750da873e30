#pragma once

#include "core/ChipType.h"
#include "craps/CrapsLayout.h"
#include "craps/CrapsTextureManager.h"
#include "craps/FontManagerCraps.h"
#include "table/ChipSet.h"

namespace craps {

/// The effect of a roll on a bet.
struct Outcome {
    const BetKind* bet;
    /// Empty if nothing was won.
    std::optional<ChipType> won;
};

/// The states of a roll, in their order. The player can only bet in the first one.
enum class RollState {
    BETTING,
    /// The player has tapped ROLL.
    REQUESTED,
    /// The server has sent the dice. Ends when they have stopped and the server has sent all results.
    ROLLING,
    SHOWING_RESULT,
    /// The result was removed from the table. Betting starts a moment later.
    CLEARED,
};

/// The result of a roll for the player.
enum class ResultType { NO_RES, WIN, LOSS };

/// The shared state of a game. Code that changes it must notify the other parts.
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

    // Appearance.
    CrapsLayout layout = CrapsVozudiLayout();
    CrapsTextureManager textureManager;
    FontManagerCraps fontManager;
    ChipSet chips;
    std::string dialogID = "GPU";

    // The table's settings, as sent by the server.
    ChipType minBet, maxBet;
    /// The values of the chips in whole units, separated by commas.
    std::string demons;
    /// All patterns on which bets are allowed. Empty if the server hasn't sent them.
    boost::json::array allowedPatterns;

    // The player.
    /// Empty until the player has a seat.
    std::optional<ChipType> balance;
    ChipType totalBet;
    /// The amount that a tap places.
    std::optional<ChipType> currentChip;
    std::string statusMessage;

    // The roll.
    int dice1 = 0, dice2 = 0;
    int point = NO_POINT;
    bool isComingOut() const { return point == NO_POINT; }
    /// Empty if neither the point nor the come bets change.
    std::optional<std::string> resultName;
    std::string resultTicker;
    std::vector<Outcome> wins, losses, pushedBets;
    /// The total win of the roll. It is the server's last message about the roll; empty until then.
    std::optional<ChipType> winAmount;
    ResultType result_type = ResultType::NO_RES;

    RollState rollState = RollState::BETTING;
    /// Whether the dice or the result are on the table.
    bool isShowingRoll() const { return rollState == RollState::ROLLING || rollState == RollState::SHOWING_RESULT; }
    /// From the tap on ROLL until the result is removed from the table.
    bool isRollInProgress() const { return rollState == RollState::REQUESTED || isShowingRoll(); }

    /// Used to ignore taps that follow each other too quickly.
    bool preventCrazyCick() const { return isIgnoringTaps; }
    void setPreventCrazyCick(bool value) {
        isIgnoringTaps = value;
        if (value) delayedCall(0.25, this, [this] { isIgnoringTaps = false; });
    }

private:
    bool isIgnoringTaps = false;
};

}  // namespace craps
