#pragma once

#include "core/ChipType.h"
#include "poker/PokerCodes.h"

namespace poker {

// Records that the message handler creates from the server's messages, and passes to the views by value. Amounts that
// the server didn't send are empty.

/// The codes of the actions in a turn. A record is one of the actions that the server offers.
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

        // Never used in messages: kinds of buttons, and blinds on a seat's label.
        PA_BetMin = 100,
        PA_BetOther,
        PA_RaiseMin,
        PA_RaiseOther,
        PA_SmallBlind,
        PA_BigBlind,
        PA_Ante,
    };

    /// The text on the seat's label, for example "ALL-IN". Empty for an action that isn't shown there.
    static std::string_view getPlayerActionDisplayString(int code);
    /// For the log. The number of the code if it has no text.
    static std::string getPlayerActionString(int code);
    static std::string getPlayerActionStringShort(int code);

    std::string toString() const { return getPlayerActionString(type); }
    std::string debugString() const;
    void clean() { min = max = pot = increment = std::nullopt; }

    int type = PA_Fold;
    /// An action with only one amount has it in `max`.
    std::optional<ChipType> min, max;
    /// The size of the pot, and the step between two amounts. Empty if the player can't choose the amount.
    std::optional<ChipType> pot, increment;
};

/// The codes of the actions that a player can choose before the turn. A record is one of these options.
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

    /// For the log, for example "check, else fold".
    static std::string getInTurnOptionDisplayString(int code);
    /// For example "CHECK/FOLD".
    std::string toString() const;
    void clean() { amount1 = amount2 = std::nullopt; }

    int type = NONE;
    bool disabled = true;
    /// This option is currently chosen.
    bool isDefault = false;
    /// `amount2` isn't shown anywhere.
    std::optional<ChipType> amount1, amount2;
};

/// One pot: the net amount that is paid out, the gross amount, and the rake.
class Pot {
public:
    const std::optional<ChipType>& potNetChips() const { return net; }
    const std::optional<ChipType>& potGrossChips() const { return gross; }
    const std::optional<ChipType>& potRakeChips() const { return rake; }
    /// An empty amount sets the value to 0 the first time, and changes nothing later.
    void setPotNetChips(const std::optional<ChipType>& amount) { assign(net, amount); }
    void setPotGrossChips(const std::optional<ChipType>& amount) { assign(gross, amount); }
    void setPotRakeChips(const std::optional<ChipType>& amount) { assign(rake, amount); }

    bool isEmpty() const;
    void clean() { net = gross = rake = std::nullopt; }
    std::string debugString() const;

private:
    static void assign(std::optional<ChipType>& own, const std::optional<ChipType>& amount);

    std::optional<ChipType> net, gross, rake;
};

/// What a seat wins from one pot. 0 is the main pot, the others are side pots.
struct PotWinners {
    int pot = 0, seat = 0;
    std::optional<ChipType> amount;
    /// The winner's balance after the payment.
    std::optional<ChipType> balance;

    void clean() { amount = balance = std::nullopt; }
    void reset();
    std::string debugString() const;
};

/// A card of the winning hand. `seat` is −1 for the board. `cardIndex` is the index on the board or in the player's
/// hand.
struct WinningCard {
    int seat = 0, cardIndex = 0, cardValue = 0;
};

}  // namespace poker
