/*
 * Declares the messages of a slot machine: its description, the bets, the windows, the winnings,
 * the bonus games and the jackpots. Parts of the description and of the results refer to each
 * other by number, such as `PaylineID`, `PatternID` and `ScatterID`, so the description must be
 * kept while results arrive. Amounts in coins are mostly texts or numbers, and amounts in money
 * are `Chips`, so the two can't be mixed without a conversion. `SlotMessages` lists every message
 * declared here.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// A machine is described by its table information, signs, paylines, reels, patterns, scatters and initial window. The
// result of a spin is a window, its winnings and their total.

struct JSONSlotsGSTableInfo : JSONMessageBase {
    MESSAGE(JSONSlotsGSTableInfo, "IPSlotsGSTableInfo")
    Chips Currency{*this, "Currency"};
    Flag LineSelection{*this, "LineSelection"};
    Flag AutoSpin{*this, "AutoSpin"};
    Flag ShowScore{*this, "ShowScore"};
    String SpinID{*this, "SpinID"};
    // "1,5,25" means coins of 0.01, 0.05 and 0.25. At roulette, the key of the same name holds
    // whole units instead.
    String Denoms{*this, "Denoms"};  // coin values in hundredths, comma-separated
    Flag StakeLevel{*this, "StakeLevel"};
    // Together with `WinHeight` it gives the size of the window: 5 reels with 3 visible rows show
    // 15 signs.
    Number ReelsNum{*this, "ReelsNum"};
    Flag IsTournament{*this, "IsTournament"};
    String TableState{*this, "TableState"};
    Number MinBetCoins{*this, "MinBetCoins"};
    Number WinHeight{*this, "WinHeight"};  // number of visible rows
    Number MaxBetCoins{*this, "MaxBetCoins"};
    Number ReelSize{*this, "ReelSize"};
    String Alignment{*this, "Alignment"};
    Number TimeLimit{*this, "TimeLimit"};  // of a tournament, in seconds
    Chips PrizePoolTotal{*this, "PrizePoolTotal"};
    Chips StartCredit{*this, "StartCredit"};
};

// The number of signs is sent as `Count` beside the list, so the two are separate values and the
// list has its own size.
struct JSONSlotsSigns : JSONMessageBase {
    MESSAGE(JSONSlotsSigns, "IPSlotsSigns")
    ListOf<std::string> Signs{*this, "Signs", "Sign"};
    Number Count{*this, "Count"};
};

// Each payline is one text in the list. Bets refer to paylines by numbers from 1, so payline 1 is
// the entry at index 0.
struct JSONSlotsPaylines : JSONMessageBase {
    MESSAGE(JSONSlotsPaylines, "IPSlotsPaylines")
    ListOf<std::string> Paylines{*this, "Paylines", "Payline"};
    Number Count{*this, "Count"};
};

// Describes a single reel, so a machine with 5 reels needs five of these messages. `Index` tells
// them apart, so they needn't be matched by their order of arrival.
struct JSONSlotsReel : JSONMessageBase {
    MESSAGE(JSONSlotsReel, "IPSlotsReel")
    String Reel{*this, "Reel"};
    Number Index{*this, "Index"};
};

// `JSONSlotsPatternWinning` refers to a pattern by `PatternID` and doesn't repeat its description.
struct JSONSlotsPatterns : JSONMessageBase {
    MESSAGE(JSONSlotsPatterns, "IPSlotsPatterns")
    ListOf<std::string> Patterns{*this, "Patterns", "Pattern"};
    Number Count{*this, "Count"};
};

// Scatters are listed apart from patterns and have their own identifier, `ScatterID`, in the
// results.
struct JSONSlotsScatters : JSONMessageBase {
    MESSAGE(JSONSlotsScatters, "IPSlotsScatters")
    ListOf<std::string> Scatters{*this, "Scatters", "Scatter"};
    Number Count{*this, "Count"};
};

// The identifiers are read as doubles, so they must be converted to integers before they are used
// as an index.
struct JSONSlotsWindow : JSONMessageBase {
    MESSAGE(JSONSlotsWindow, "IPSlotsWindow")
    ListOf<double> SignIDs{*this, "SignIDs", "SignID"};
    Number AutoSpinsLeft{*this, "AutoSpinsLeft"};
    Number Count{*this, "Count"};
    Number FreeSpinsLeft{*this, "FreeSpinsLeft"};
};

// Has no fields. The stake itself is described by `JSONSlotsBet`.
struct JSONSlotsBetReq : JSONMessageBase {
    MESSAGE(JSONSlotsBetReq, "IPSlotsBetReq")
};

// "1,3" bets on the first and the third payline. The number of coins and their value are sent
// separately, so the receiver has to calculate the stake.
struct JSONSlotsBet : JSONMessageBase {
    MESSAGE(JSONSlotsBet, "IPSlotsBet")
    String Paylines{*this, "Paylines"};  // payline numbers from 1, comma-separated
    Number NumCoins{*this, "NumCoins"};
    Chips CoinValue{*this, "CoinValue"};
};

// Gives the balance twice, as a text in coins and as an amount of chips. Neither has to be derived
// from the other.
struct JSONSlotsBetAck : JSONMessageBase {
    MESSAGE(JSONSlotsBetAck, "IPSlotsBetAck")
    String CoinBalance{*this, "CoinBalance"};
    Chips ChipBalance{*this, "ChipBalance"};
};

struct JSONSlotsBetFail : JSONMessageBase {
    MESSAGE(JSONSlotsBetFail, "IPSlotsBetFail")
    String Msg{*this, "Msg"};
};

// Describes the win on one payline. The sums are in `JSONSlotsWinningsTotal`, so they needn't be
// added up from these messages.
struct JSONSlotsPatternWinning : JSONMessageBase {
    MESSAGE(JSONSlotsPatternWinning, "IPSlotsPatternWinning")
    Number NumCoins{*this, "NumCoins"};
    Number Shift{*this, "Shift"};  // position on the payline where the pattern starts
    Number Multiplier{*this, "Multiplier"};
    Number PatternID{*this, "PatternID"};
    Number PaylineID{*this, "PaylineID"};
};

/// The options are comma-separated counts and multipliers. The player picks one of each.
struct JSONSlotsScatterWinning : JSONMessageBase {
    MESSAGE(JSONSlotsScatterWinning, "IPSlotsScatterWinning")
    Number NumCoins{*this, "NumCoins"};
    Number BonusGameID{*this, "BonusGameID"};
    Number NumFreeSpins{*this, "NumFreeSpins"};
    Number NumScatterSigns{*this, "NumScatterSigns"};
    Number ScatterID{*this, "ScatterID"};
    Number Multiplier{*this, "Multiplier"};
    Number SpinsMult{*this, "SpinsMult"};
    // With counts "10,15" and multipliers "2,3" there are four possible choices, such as 15 spins
    // with multiplier 2.
    String FreeSpinCountOptions{*this, "FreeSpinCountOptions"};
    String FreeSpinMultOptions{*this, "FreeSpinMultOptions"};
};

// Has fields for both a scatter and a pattern, besides the identifier of the bonus game.
// `BonusScore` is a text.
struct JSONSlotsBonusGame : JSONMessageBase {
    MESSAGE(JSONSlotsBonusGame, "IPSlotsBonusGame")
    String BonusScore{*this, "BonusScore"};
    String PaylinesData{*this, "PaylinesData"};
    Number Multiplier{*this, "Multiplier"};
    Number BonusGameID{*this, "BonusGameID"};
    Number ScatterID{*this, "ScatterID"};
    Number PatternID{*this, "PatternID"};
};

struct JSONSlotsBonusGameInternal : JSONMessageBase {
    MESSAGE(JSONSlotsBonusGameInternal, "IPSlotsBonusGameInternal")
    Chips Amount{*this, "Amount"};
    String GameName{*this, "GameName"};
    // The document is embedded as a text, so it has to be parsed separately after the message
    // itself has been decoded.
    String GameFlowData{*this, "GameFlowData"};  // a JSON document
    Number ScatterID{*this, "ScatterID"};
};

// The coins, the number of lines and the multiplier are texts here, although other messages send a
// multiplier as a number.
struct JSONSlotsBonusWinnings : JSONMessageBase {
    MESSAGE(JSONSlotsBonusWinnings, "IPSlotsBonusWinnings")
    String BonusWinCoins{*this, "BonusWinCoins"};
    String InfoBonusMult{*this, "InfoBonusMult"};
    Chips BonusWinChips{*this, "BonusWinChips"};
    Chips InfoStake{*this, "InfoStake"};
    Chips InfoTotalPay{*this, "InfoTotalPay"};
    Chips InfoNonBonusPay{*this, "InfoNonBonusPay"};
    Chips ChipBalance{*this, "ChipBalance"};
    String InfoNumLines{*this, "InfoNumLines"};
    String CoinBalance{*this, "CoinBalance"};
};

struct JSONSlotsWinningsTotal : JSONMessageBase {
    MESSAGE(JSONSlotsWinningsTotal, "IPSlotsWinningsTotal")
    String TotalWinCoins{*this, "TotalWinCoins"};
    Chips TotalWinChips{*this, "TotalWinChips"};
    Chips OverallScore{*this, "OverallScore"};
    Chips ChipBalance{*this, "ChipBalance"};
    String CoinBalance{*this, "CoinBalance"};
    Number NumWins{*this, "NumWins"};
    Number CongratsLevel{*this, "CongratsLevel"};
    // The two fields ending in `SoFar` are running values for a series of free spins, so they
    // replace the previous values and must not be added to them.
    Number FreeSpinsSoFar{*this, "FreeSpinsSoFar"};
    Chips FreeSpinWinsSoFar{*this, "FreeSpinWinsSoFar"};
};

// Has the same fields as `JSONSlotsAutoBetOn` and also `TurnOn`, so this message can switch
// automatic bets off as well.
struct JSONSlotsAutoBet : JSONMessageBase {
    MESSAGE(JSONSlotsAutoBet, "IPSlotsAutoBet")
    String Paylines{*this, "Paylines"};
    Number NumCoins{*this, "NumCoins"};
    Number NumSpins{*this, "NumSpins"};
    Flag TurnOn{*this, "TurnOn"};
    Chips CoinValue{*this, "CoinValue"};
};

// Has no flag, because the name already says that automatic bets are on.
struct JSONSlotsAutoBetOn : JSONMessageBase {
    MESSAGE(JSONSlotsAutoBetOn, "IPSlotsAutoBetOn")
    String Paylines{*this, "Paylines"};
    Number NumCoins{*this, "NumCoins"};
    Number NumSpins{*this, "NumSpins"};
    Chips CoinValue{*this, "CoinValue"};
};

// Unlike `JSONRLTStandBy`, it carries a score beside the flag.
struct JSONSlotsStandBy : JSONMessageBase {
    MESSAGE(JSONSlotsStandBy, "IPSlotsStandBy")
    String BonusScore{*this, "BonusScore"};
    Flag TurnOn{*this, "TurnOn"};
};

struct JSONSlotsWheelOfFortune : JSONMessageBase {
    MESSAGE(JSONSlotsWheelOfFortune, "IPSlotsWheelOfFortune")
    ListOf<std::string> Wheels{*this, "Wheels", "Wheel"};  // the labels of each ring, comma-separated
};

/// The stop position of each ring, from 0, or -1 if the game doesn't reach the ring.
struct JSONSlotsWheelBonus : JSONMessageBase {
    MESSAGE(JSONSlotsWheelBonus, "IPSlotsWheelBonus")
    Number Wheel1{*this, "Wheel1"};
    // If the first ring has the labels "5,10,20", a `Wheel1` of 2 stops at "20". A -1 here means
    // that the game ended before the second ring, so check for it before using the value as an
    // index.
    Number Wheel2{*this, "Wheel2"};
    Number Wheel3{*this, "Wheel3"};
    Chips WinningAmount{*this, "WinningAmount"};
    String WinningDesc{*this, "WinningDesc"};
};

struct JSONSlotsJackpotUpdate : JSONMessageBase {
    MESSAGE(JSONSlotsJackpotUpdate, "IPSlotsJackpotUpdate")
    struct Jackpot : JSONMsg {
        using JSONMsg::JSONMsg;
        // An entry has no name or size of its own. Only its place in the list tells which jackpot
        // it is, so the order must be kept.
        Chips Amount{*this, "Amount"};
    };

    ListOf<Jackpot> Jackpots{*this, "Jackpots", "Jackpot"};  // small, medium, large
};

using SlotMessages =
    Messages<JSONSlotsGSTableInfo, JSONSlotsSigns, JSONSlotsPaylines, JSONSlotsReel, JSONSlotsPatterns,
             JSONSlotsScatters, JSONSlotsWindow, JSONSlotsBetReq, JSONSlotsBet, JSONSlotsBetAck, JSONSlotsBetFail,
             JSONSlotsPatternWinning, JSONSlotsScatterWinning, JSONSlotsBonusGame, JSONSlotsBonusGameInternal,
             JSONSlotsBonusWinnings, JSONSlotsWinningsTotal, JSONSlotsAutoBet, JSONSlotsAutoBetOn, JSONSlotsStandBy,
             JSONSlotsWheelOfFortune, JSONSlotsWheelBonus, JSONSlotsJackpotUpdate>;

}  // namespace connection
