/*
 * Defines the messages of the craps table as C++ structs that mirror JSON objects. A bet is placed
 * with a pattern, a place and an amount, and an acknowledgement returns the new balance or a
 * failure names the bet that was refused. Undoing and clearing work on bets already placed. After
 * a roll, the dice and the point arrive in one message, and bets that won, lost or pushed are
 * reported by pattern and place, with a separate total. RawText is used where a missing field has
 * a meaning of its own.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// A bet consists of a `Pattern`, such as "CRAPS_HARD_WAY", and a `Place`: the number of the box, or 0 if it has none.

struct JSONCrapsGSTableInfo : JSONMessageBase {
    MESSAGE(JSONCrapsGSTableInfo, "IPCrapsGSTableInfo")
    String RollID{*this, "RollID"};
    String Denoms{*this, "Denoms"};  // chip values in whole units, comma-separated; empty for all
    String TableState{*this, "TableState"};
    String CrapsType{*this, "CrapsType"};
    Number LastNumber{*this, "LastNumber"};
    Chips MaxBet{*this, "MaxBet"};
    Chips MinBet{*this, "MinBet"};
};

struct JSONCrapsPatterns : JSONMessageBase {
    MESSAGE(JSONCrapsPatterns, "IPCrapsPatterns")
    List Patterns{*this, "Patterns"};
};

// Has no fields: the type name is the whole message, and unlike the blackjack request it brings no
// limits. MinBet and MaxBet are in the table info.
struct JSONCrapsBetReq : JSONMessageBase {
    MESSAGE(JSONCrapsBetReq, "IPCrapsBetReq")
};

// A hard-way bet on eight, for example, has the Pattern "CRAPS_HARD_WAY" and the Place 8.
struct JSONCrapsBet : JSONMessageBase {
    MESSAGE(JSONCrapsBet, "IPCrapsBet")
    String Pattern{*this, "Pattern"};
    Chips Amount{*this, "Amount"};
    Number Place{*this, "Place"};
};

// Doesn't name the bet. The sender has to remember which pattern and place it is waiting for.
struct JSONCrapsBetAck : JSONMessageBase {
    MESSAGE(JSONCrapsBetAck, "IPCrapsBetAck")
    Chips Balance{*this, "Balance"};
    Chips BetChips{*this, "BetChips"};
    Chips Amount{*this, "Amount"};
};

struct JSONCrapsBetFail : JSONMessageBase {
    MESSAGE(JSONCrapsBetFail, "IPCrapsBetFail")
    String ErrorMsg{*this, "ErrorMsg"};
    String ErrorCode{*this, "ErrorCode"};
    String Pattern{*this, "Pattern"};
    Number Place{*this, "Place"};
};

// Names no bet, so the sender learns from the Pattern and Place of the acknowledgement which one
// was taken back.
struct JSONCrapsBetUndo : JSONMessageBase {
    MESSAGE(JSONCrapsBetUndo, "IPCrapsBetUndo")
};

struct JSONCrapsBetUndoAck : JSONMessageBase {
    MESSAGE(JSONCrapsBetUndoAck, "IPCrapsBetUndoAck")
    RawText Pattern{*this, "Pattern"};  // missing if there was no bet to undo
    // Check Pattern first: 0 is also the valid place of a bet without a box, so this field can't
    // show that nothing was undone.
    Number Place{*this, "Place"};
    Chips Amount{*this, "Amount"};
    Chips Balance{*this, "Balance"};
};

struct JSONCrapsBetsClear : JSONMessageBase {
    MESSAGE(JSONCrapsBetsClear, "IPCrapsBetsClear")
};

// Carries no balance, unlike the acknowledgement of an undo.
struct JSONCrapsBetClearAck : JSONMessageBase {
    MESSAGE(JSONCrapsBetClearAck, "IPCrapsBetClearAck")
};

struct JSONCrapsRoll : JSONMessageBase {
    MESSAGE(JSONCrapsRoll, "IPCrapsRoll")
    String SpinName{*this, "RollName"};
    // The key differs from the member name: the JSON field is "RollResult", and SpinName is
    // "RollName" in the same way.
    Number SpinResult{*this, "RollResult"};
};

struct JSONCrapsRollInfo : JSONMessageBase {
    MESSAGE(JSONCrapsRollInfo, "IPCrapsRollInfo")
    Number Dice1{*this, "Dice1"};
    Number Dice2{*this, "Dice2"};
    Number Point{*this, "Point"};  // -1 if there is no point
    Number ComePoint{*this, "ComePoint"};
    RawText ResultName{*this, "ResultName"};  // missing if the point is unchanged
    RawText ResultTicker{*this, "ResultTicker"};
};

// Has the same four fields as JSONCrapsBetLost and JSONCrapsBetPushed, so one piece of code can
// settle all three.
struct JSONCrapsBetWon : JSONMessageBase {
    MESSAGE(JSONCrapsBetWon, "IPCrapsBetWon")
    RawText Pattern{*this, "Pattern"};
    Number Place{*this, "Place"};
    Chips Won{*this, "Won"};
    Chips Balance{*this, "Balance"};
};

struct JSONCrapsBetLost : JSONMessageBase {
    MESSAGE(JSONCrapsBetLost, "IPCrapsBetLost")
    RawText Pattern{*this, "Pattern"};
    Number Place{*this, "Place"};
    Chips Won{*this, "Won"};
    Chips Balance{*this, "Balance"};
};

struct JSONCrapsBetPushed : JSONMessageBase {
    MESSAGE(JSONCrapsBetPushed, "IPCrapsBetPushed")
    Chips Balance{*this, "Balance"};
    Chips Won{*this, "Won"};
    RawText Pattern{*this, "Pattern"};
    Number Place{*this, "Place"};
};

struct JSONCrapsWinningsTotal : JSONMessageBase {
    MESSAGE(JSONCrapsWinningsTotal, "IPCrapsWinningsTotal")
    Chips TotalWon{*this, "TotalWon"};
    Chips Balance{*this, "Balance"};
};

struct JSONCrapsRollFail : JSONMessageBase {
    MESSAGE(JSONCrapsRollFail, "IPCrapsRollFail")
    struct Bet : JSONMsg {
        using JSONMsg::JSONMsg;
        String Pattern{*this, "Pattern"};
        // RawText keeps a missing place distinct from place 0. With "CRAPS_HARD_WAY" and 8, one
        // bet goes; with the pattern alone, the hard ways on every number go.
        RawText Place{*this, "Place"};
    };

    String ErrorMsg{*this, "ErrorMsg"};
    // The last argument is the key that wraps each entry, so an element of the list looks like
    // {"Bet": {"Pattern": …, "Place": …}}.
    ListOf<Bet> Bets{*this, "Bets", "Bet"};  // to be removed; without a place, all bets of the pattern
    Chips Balance{*this, "Balance"};
};

struct JSONCrapsTimeout : JSONMessageBase {
    MESSAGE(JSONCrapsTimeout, "IPCrapsTimeout")
    RawText Message{*this, "Message"};
};

struct JSONCrapsStandBy : JSONMessageBase {
    MESSAGE(JSONCrapsStandBy, "IPCrapsStandBy")
    Flag TurnOn{*this, "TurnOn"};
};

/// A second class for "IPCrapsBetLost". Received messages are of class `JSONCrapsBetLost`.
struct JSONCrapsLost : JSONMessageBase {
    // Passes the name of the other class instead of its own, since both share one type name.
    MESSAGE_NAMED(JSONCrapsLost, "IPCrapsBetLost", "JSONCrapsBetLost")
    Chips Balance{*this, "Balance"};
    RawText Pattern{*this, "Pattern"};
    Number Place{*this, "Place"};
};

// Sends several bets in one message, as a list instead of the single pattern, place and amount of
// JSONCrapsBet.
struct JSONCrapsMultiBet : JSONMessageBase {
    MESSAGE(JSONCrapsMultiBet, "IPCrapsMultiBet")
    List Bets{*this, "Bets"};

protected:
    std::string toString() const override { return "[JSONCrapsMultiBet Bet Count:]"; }
};

struct JSONCrapsActiveBets : JSONMessageBase {
    using JSONMessageBase::JSONMessageBase;
};

using CrapsMessages =
    Messages<JSONCrapsGSTableInfo, JSONCrapsPatterns, JSONCrapsBetReq, JSONCrapsBetAck, JSONCrapsBetFail,
             JSONCrapsBetUndo, JSONCrapsBetUndoAck, JSONCrapsBetClearAck, JSONCrapsRollInfo, JSONCrapsBetWon,
             JSONCrapsBetLost, JSONCrapsBetPushed, JSONCrapsWinningsTotal, JSONCrapsRollFail, JSONCrapsTimeout>;

}  // namespace connection
