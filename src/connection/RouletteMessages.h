/*
 * Declares the messages of a roulette table: its settings, bets placed singly or together, the
 * spin, the winnings and the statistics. Single bets, their answers and the winning zones share
 * the pair `BetType` and `BetIndex`, so one lookup of the zone serves them all. Each field binds
 * itself to its message and to the JSON key given as a string. `RouletteMessages` lists every
 * message declared here.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// A bet is identified by the name of its zone and an index: for "Straight" the number, where 37 is the double zero; for
// "Split", "Street", "Corner", "Five", "Six", "Column" and "Dozen" the position among the zones of that name; for
// "Low", "High", "Even", "Odd", "Red" and "Black" 0.

struct JSONRLTGSTableInfo : JSONMessageBase {
    MESSAGE(JSONRLTGSTableInfo, "IPRLTGSTableInfo")
    String SpinID{*this, "SpinID"};
    String Denoms{*this, "Denoms"};  // chip values in whole units, comma-separated; empty for all
    String TableState{*this, "TableState"};
    String RltType{*this, "RltType"};
    Number LastNumber{*this, "LastNumber"};
    Chips MaxBet{*this, "MaxBet"};
    Chips MinBet{*this, "MinBet"};
};

// Has no fields, because the name alone is the whole message.
struct JSONRLTBetReq : JSONMessageBase {
    MESSAGE(JSONRLTBetReq, "IPRLTBetReq")
};

struct JSONRLTBet : JSONMessageBase {
    MESSAGE(JSONRLTBet, "IPRLTBet")
    String BetType{*this, "BetType"};
    // The type needs its qualifier, because the member of the same name hides it in this struct.
    JSONMsg::Chips Chips{*this, "Chips"};
    Number BetIndex{*this, "BetIndex"};
};

// Repeats the zone and the index, so that the answer can be matched to its bet. "Straight" with 37
// answers a bet on the double zero, "Red" with 0 a bet on red.
struct JSONRLTBetAck : JSONMessageBase {
    MESSAGE(JSONRLTBetAck, "IPRLTBetAck")
    String BetType{*this, "BetType"};
    Number BetIndex{*this, "BetIndex"};
    Chips TotalBetChips{*this, "TotalBetChips"};
    Chips Balance{*this, "Balance"};
    Chips BetChips{*this, "BetChips"};
};

// Returns the refused bet with its zone, index and amount, so the receiver needn't remember it to
// undo it.
struct JSONRLTBetFail : JSONMessageBase {
    MESSAGE(JSONRLTBetFail, "IPRLTBetFail")
    String Msg{*this, "Msg"};
    String BetType{*this, "BetType"};
    Number BetIndex{*this, "BetIndex"};
    JSONMsg::Chips Chips{*this, "Chips"};
};

struct JSONRLTSpinReq : JSONMessageBase {
    MESSAGE(JSONRLTSpinReq, "IPRLTSpinReq")
};

struct JSONRLTSpin : JSONMessageBase {
    MESSAGE(JSONRLTSpin, "IPRLTSpin")
    String SpinName{*this, "SpinName"};
    Number SpinResult{*this, "SpinResult"};  // 37 for the double zero
};

// Holds sums, while `JSONRLTWinning` describes a single zone.
struct JSONRLTWinningsTotal : JSONMessageBase {
    MESSAGE(JSONRLTWinningsTotal, "IPRLTWinningsTotal")
    Number NumWins{*this, "NumWins"};
    Chips TotalWinChips{*this, "TotalWinChips"};
    Chips ChipBalance{*this, "ChipBalance"};
};

struct JSONRLTStats : JSONMessageBase {
    MESSAGE(JSONRLTStats, "IPRLTStats")
    struct Hot : JSONMsg {
        using JSONMsg::JSONMsg;
        // A text, unlike `SpinResult`, so it must be converted before the two are compared.
        String HotNumber{*this, "HotNumber"};
        String Occurrences{*this, "Occurrences"};
    };

    // An entry of a list, not a message: it derives from `JSONMsg` directly and has no `MESSAGE`
    // name, so it can't be sent alone. The inherited constructors let it be created like any other
    // `JSONMsg`.
    struct Cold : JSONMsg {
        using JSONMsg::JSONMsg;
        String ColdNumber{*this, "ColdNumber"};
        String SpinsSinceLastOccurred{*this, "SpinsSinceLastOccurred"};
    };

    Number StatsSpan{*this, "StatsSpan"};
    // Takes two names, that of the list and that of its entries.
    ListOf<Hot> HotNumbers{*this, "HotNumbers", "HotNumber"};
    // The percentages are texts, so they need a conversion before any arithmetic.
    String BlackPercentage{*this, "BlackPercentage"};
    String RedPercentage{*this, "RedPercentage"};
    String OddPercentage{*this, "OddPercentage"};
    String EvenPercentage{*this, "EvenPercentage"};
    String HighPercentage{*this, "HighPercentage"};
    String LowPercentage{*this, "LowPercentage"};
    ListOf<Cold> ColdNumbers{*this, "ColdNumbers", "ColdNumber"};
};

struct JSONRLTStandBy : JSONMessageBase {
    MESSAGE(JSONRLTStandBy, "IPRLTStandBy")
    Flag TurnOn{*this, "TurnOn"};
};

// `List` states no type for its entries, unlike `ListOf`, so the code that uses them must know
// their form.
struct JSONRLTBets : JSONMessageBase {
    MESSAGE(JSONRLTBets, "IPRLTBets")
    List Bets{*this, "Bets"};
};

struct JSONRLTCallBets : JSONMessageBase {
    MESSAGE(JSONRLTCallBets, "IPRLTCallBets")
    List CallBets{*this, "CallBets"};
};

// Has the same fields as `JSONRLTBet`, with one zone in each message.
struct JSONRLTWinning : JSONMessageBase {
    MESSAGE(JSONRLTWinning, "IPRLTWinning")
    String BetType{*this, "BetType"};
    Number BetIndex{*this, "BetIndex"};
    JSONMsg::Chips Chips{*this, "Chips"};
};

// Combines the lists of `JSONRLTBets` and `JSONRLTCallBets` in one message. Its answers therefore
// name no zone.
struct JSONRLTSuperBet : JSONMessageBase {
    MESSAGE(JSONRLTSuperBet, "IPRLTSuperBet")
    List Bets{*this, "Bets"};
    List CallBets{*this, "CallBets"};
};

struct JSONRLTSuperBetAck : JSONMessageBase {
    MESSAGE(JSONRLTSuperBetAck, "IPRLTSuperBetAck")
    Chips Balance{*this, "Balance"};
    Chips BetChips{*this, "BetChips"};
};

// Carries the same two amounts as `JSONRLTSuperBetAck`, so both can be updated after a refusal
// too.
struct JSONRLTSuperBetFail : JSONMessageBase {
    MESSAGE(JSONRLTSuperBetFail, "IPRLTSuperBetFail")
    String Error{*this, "Error"};
    Chips Balance{*this, "Balance"};
    Chips BetChips{*this, "BetChips"};
};

struct JSONRLTAutoBet : JSONMessageBase {
    MESSAGE(JSONRLTAutoBet, "IPRLTAutoBet")
    Number NumSpins{*this, "NumSpins"};
    Flag TurnOn{*this, "TurnOn"};
};

using RouletteMessages =
    Messages<JSONRLTGSTableInfo, JSONRLTBetReq, JSONRLTBet, JSONRLTBetAck, JSONRLTBetFail, JSONRLTSpinReq, JSONRLTSpin,
             JSONRLTWinningsTotal, JSONRLTStats, JSONRLTStandBy, JSONRLTBets, JSONRLTCallBets, JSONRLTWinning,
             JSONRLTSuperBet, JSONRLTSuperBetAck, JSONRLTSuperBetFail, JSONRLTAutoBet>;

}  // namespace connection
