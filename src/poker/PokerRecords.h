#pragma once

#include <optional>

#include "core/ChipType.h"
#include "poker/PokerCodes.h"

namespace poker {

// What the server's messages become on their way to the table's view. They are values: whoever gets one may keep or
// change it. An amount that the server left out is absent.

/// What a player does in his turn, by its code; and as a record, one of the actions that the server offers.
struct PlayerAction {
    enum Code {
        PA_Fold,
        PA_Check,
        PA_Call,
        PA_Bet,
        PA_Raise,
        PA_CallAllIn,
        PA_BetAllIn,
        PA_RaiseAllIn,
        PA_Complete,
        PA_FoldAndShow,
        PA_None,
        PA_AutoFold,
        PA_AllIn,
        PA_BringIn,
        PA_BetDouble,
        PA_RaiseDouble,
        PA_BringInAllIn,
        PA_Discarded,
        PA_CheckFoldToAnyBet,
        PA_FastFold,
        PA_CheckAuto,

        // Only here, never on the wire: kinds of buttons, and what a seat's label says of its blinds.
        PA_BetMin = 100,
        PA_BetOther,
        PA_RaiseMin,
        PA_RaiseOther,
        PA_SmallBlind,
        PA_BigBlind,
        PA_Ante,
    };

    /// What stands beside the seat: "ALL-IN". Empty for what isn't told there.
    static std::string_view getPlayerActionDisplayString(int code);
    /// For the log. A code without a text is written as its number.
    static std::string getPlayerActionString(int code);
    static std::string getPlayerActionStringShort(int code);

    std::string toString() const { return getPlayerActionString(type); }
    std::string debugString() const;
    void clean() { min = max = pot = increment = std::nullopt; }

    int type = PA_Fold;
    /// The largest amount is also that of an action which has only one.
    std::optional<ChipType> min, max;
    /// As much as lies in the pot, and the step between two bets. Nothing where there is no choice.
    std::optional<ChipType> pot, increment;
};

/// What a player may choose before it is his turn, by its code; and as a record, one such choice.
struct ITOption {
    enum Code {
        NONE,
        FOLD,
        CHECKFOLD,
        CHECKCALLANY,
        RAISEANY,
        CALLANY,
        CALL,
        CHECK,
        BET,
        RAISE,
        BETALLIN,
        CALLALLIN,
        RAISEALLIN,
        BETRAISEANY,
        CHECKCALLALLIN,
        CHECKFOLDANY,
        POSTBBNEXTHAND,
        WAITFORBB,
    };

    /// For the log: "check, else fold".
    static std::string getInTurnOptionDisplayString(int code);
    /// "CHECK/FOLD"
    std::string toString() const;
    void clean() { amount1 = amount2 = std::nullopt; }

    int type = NONE;
    bool disabled = true;
    /// What is chosen already.
    bool isDefault = false;
    /// The second amount is shown nowhere.
    std::optional<ChipType> amount1, amount2;
};

/// One pot: what is paid from it, what lay in it, and what the house takes.
class Pot {
public:
    const std::optional<ChipType>& potNetChips() const { return net; }
    const std::optional<ChipType>& potGrossChips() const { return gross; }
    const std::optional<ChipType>& potRakeChips() const { return rake; }
    /// An absent amount makes the first one 0, and leaves a later one.
    void setPotNetChips(const std::optional<ChipType>& amount) { take(net, amount); }
    void setPotGrossChips(const std::optional<ChipType>& amount) { take(gross, amount); }
    void setPotRakeChips(const std::optional<ChipType>& amount) { take(rake, amount); }

    bool isEmpty() const;
    void clean() { net = gross = rake = std::nullopt; }
    std::string debugString() const;

private:
    static void take(std::optional<ChipType>& own, const std::optional<ChipType>& amount);

    std::optional<ChipType> net, gross, rake;
};

/// What a seat wins from one pot: 0 is the main pot, the side pots follow.
struct PotWinners {
    int pot = 0, seat = 0;
    std::optional<ChipType> amount;
    /// The winner's, afterwards.
    std::optional<ChipType> balance;

    void clean() { amount = balance = std::nullopt; }
    void reset();
    std::string debugString() const;
};

/// A card of the hand that wins. Seat −1 is the board, and the index its place there or in the player's hand.
struct WinningCard {
    int seat = 0, cardIndex = 0, cardValue = 0;
};

}  // namespace poker
