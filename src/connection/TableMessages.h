/*
 * Declares the table messages as structs with typed fields. MESSAGE ties a struct to its name on
 * the wire, and a member such as Seat is built from *this and a JSON key, so it works on the
 * message that contains it. The quoted key must match the protocol, while the C++ name is free to
 * differ. TableMessages gathers the structs into one type list, so a new struct has to be added
 * there to belong to the set.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// The state of a table and the course of play. After connecting, the server describes the table between "IPGSBegin" and
// "IPGSEnd", in messages with GS in their names. Later changes are sent in messages without it.

struct JSONGSBegin : JSONMessageBase {
    MESSAGE(JSONGSBegin, "IPGSBegin")
};

struct JSONGSEnd : JSONMessageBase {
    MESSAGE(JSONGSEnd, "IPGSEnd")
};

struct JSONGSTableInfo : JSONMessageBase {
    MESSAGE(JSONGSTableInfo, "IPGSTableInfo")
    Number Button{*this, "Button"};
    Number PlayerTurn{*this, "PlayerTurn"};
    // A Number, unlike yes/no values such as SittingOut, which are Flags.
    Number GameInProgress{*this, "GameInProgress"};
    // A plain List has no element type here, so the code that uses it must interpret the entries
    // itself.
    List PotStatus{*this, "PotStatus"};
    // Hand IDs are text here, in JSONNewHand and in JSONHandHistReq, so one can be passed on
    // without conversion.
    String HandID{*this, "HandID"};
};

struct JSONGSGameInfo : JSONMessageBase {
    MESSAGE(JSONGSGameInfo, "IPGSGameInfo")
    Number GameType{*this, "GameType"};
    Number Hands{*this, "Hands"};
    // Text, although Hands is a Number: convert it before comparing the two.
    String CurrentHandCount{*this, "CurrentHandCount"};
};

struct JSONGSSeatOpen : JSONMessageBase {
    MESSAGE(JSONGSSeatOpen, "IPGSSeatOpen")
    Number Seat{*this, "Seat"};
};

struct JSONGSSeatClosed : JSONMessageBase {
    MESSAGE(JSONGSSeatClosed, "IPGSSeatClosed")
    Number Seat{*this, "Seat"};
};

struct JSONGSSeatReserved : JSONMessageBase {
    MESSAGE(JSONGSSeatReserved, "IPGSSeatReserved")
    Number Seat{*this, "Seat"};
    String Name{*this, "Name"};
};

// Describes a single seat, so a table with six players needs six of these messages.
struct JSONGSPlayerStatus : JSONMessageBase {
    MESSAGE(JSONGSPlayerStatus, "IPGSPlayerStatus")
    Number Seat{*this, "Seat"};
    Chips Balance{*this, "Balance"};
    Number Blind{*this, "Blind"};
    Number LastAction{*this, "LastAction"};
    // Amounts of money or chips use the Chips type, while codes and counts such as LastAction and
    // LastBetCount are plain Numbers.
    Chips LastAmount{*this, "LastAmount"};
    Number LastBetCount{*this, "LastBetCount"};
    String Name{*this, "Name"};
    String Origin{*this, "Origin"};
    Flag SittingOut{*this, "SittingOut"};
    String Status{*this, "Status"};
    Flag Winner{*this, "Winner"};
    Number AvatarID{*this, "AvatarID"};
};

// Absent carries the new state, so the same message reports both leaving and coming back.
struct JSONGSPlayerAbsent : JSONMessageBase {
    MESSAGE(JSONGSPlayerAbsent, "IPGSPlayerAbsent")
    Number Seat{*this, "Seat"};
    Flag Absent{*this, "Absent"};
};

struct JSONSeatOpen : JSONMessageBase {
    MESSAGE(JSONSeatOpen, "IPSeatOpen")
    Number Seat{*this, "Seat"};
};

struct JSONSeatClosed : JSONMessageBase {
    MESSAGE(JSONSeatClosed, "IPSeatClosed")
    Number Seat{*this, "Seat"};
};

// Has the same fields as JSONGSSeatReserved in another order. The order doesn't matter, because
// fields are found by key.
struct JSONSeatReserved : JSONMessageBase {
    MESSAGE(JSONSeatReserved, "IPSeatReserved")
    String Name{*this, "Name"};
    Number Seat{*this, "Seat"};
};

// Test Seat for -1 before using it to look up a player.
struct JSONPlayerTurn : JSONMessageBase {
    MESSAGE(JSONPlayerTurn, "IPPlayerTurn")
    Number Seat{*this, "Seat"};  // -1 for nobody
    Number SubHand{*this, "SubHand"};
    Number Timeout{*this, "Timeout"};
};

// Stage decides the meaning, not TimeLeft: stage 2 with TimeLeft 0 is still a warning, just
// without a time, while stage 3 means that the player timed out.
struct JSONPlayerTimeout : JSONMessageBase {
    MESSAGE(JSONPlayerTimeout, "IPPlayerTimeout")
    Number Seat{*this, "Seat"};
    Number Stage{*this, "Stage"};        // 1 and 2: warnings, any other: the player timed out
    Number TimeLeft{*this, "TimeLeft"};  // 0: show no time
};

struct JSONPlayerAbsent : JSONMessageBase {
    MESSAGE(JSONPlayerAbsent, "IPPlayerAbsent")
    Number Seat{*this, "Seat"};
    Flag Absent{*this, "Absent"};
};

struct JSONPlayerUnseated : JSONMessageBase {
    MESSAGE(JSONPlayerUnseated, "IPPlayerUnseated")
    Number Seat{*this, "Seat"};
    // The key is "User" here, where the neighbouring player messages use "Name".
    String User{*this, "User"};
};

struct JSONPlayerBalance : JSONMessageBase {
    MESSAGE(JSONPlayerBalance, "IPPlayerBalance")
    Chips Balance{*this, "Balance"};
    Number Seat{*this, "Seat"};
    String Name{*this, "Name"};
};

struct JSONPlayerEliminated : JSONMessageBase {
    MESSAGE(JSONPlayerEliminated, "IPPlayerEliminated")
    Number Seat{*this, "Seat"};
    String Name{*this, "Name"};
};

// Carries no seat, unlike JSONPlayerTurn, so the receiver can't tell from this message alone whose
// turn it is.
struct JSONPlayerInTurn : JSONMessageBase {
    MESSAGE(JSONPlayerInTurn, "IPPlayerInTurn")
    Number Option{*this, "Option"};
};

// Tournament and tiebreaker hands have separate counters. A maximum is sent for the tiebreaker but
// not for the tournament.
struct JSONNewHand : JSONMessageBase {
    MESSAGE(JSONNewHand, "IPNewHand")
    String HandID{*this, "HandID"};
    Number TimeLeft{*this, "TimeLeft"};
    Number TourneyCurrHand{*this, "TourneyCurrHand"};
    Number TiebreakerCurrHand{*this, "TiebreakerCurrHand"};
    Number TourneyCurrRound{*this, "TourneyCurrRound"};
    Number TiebreakerMaxHand{*this, "TiebreakerMaxHand"};
    Number HandsLeft{*this, "HandsLeft"};  // number of spins for slots
};

// These four keys also occur in JSONTableShutdown, where three of them have other types, so the
// two messages can't share reading code.
struct JSONEndHand : JSONMessageBase {
    MESSAGE(JSONEndHand, "IPEndHand")
    String SM{*this, "SM"};
    String BM{*this, "BM"};
    String IM{*this, "IM"};
    String CM{*this, "CM"};
};

struct JSONNewGame : JSONMessageBase {
    MESSAGE(JSONNewGame, "IPNewGame")
    String ThisHand{*this, "ThisHand"};
    String CardValue{*this, "CardValue"};
};

// Easily confused with JSONRoundOver, which has its own wire name and uses the key "FinalRound"
// instead of "LastRound".
struct JSONEndRound : JSONMessageBase {
    MESSAGE(JSONEndRound, "IPEndRound")
    Flag LastRound{*this, "LastRound"};
};

struct JSONRoundOver : JSONMessageBase {
    MESSAGE(JSONRoundOver, "IPRoundOver")
    Flag FinalRound{*this, "FinalRound"};
};

// Has no fields: its arrival is the whole message.
struct JSONGameOver : JSONMessageBase {
    MESSAGE(JSONGameOver, "IPGameOver")
};

struct JSONTableTimer : JSONMessageBase {
    MESSAGE(JSONTableTimer, "IPTableTimer")
    String Text{*this, "Text"};
    Number TimeLeft{*this, "TimeLeft"};  // seconds
};

struct JSONHandStatus : JSONMessageBase {
    MESSAGE(JSONHandStatus, "IPHandStatus")
    String Hand{*this, "Hand"};  // the rank of the player's cards, for display
};

struct JSONHandHistReq : JSONMessageBase {
    MESSAGE(JSONHandHistReq, "IPHandHistReq")
    String HandID{*this, "HandID"};
    Number HowMany{*this, "HowMany"};
    Number Admin{*this, "Admin"};
};

// The history is JSON inside a JSON string, so it must be parsed a second time after the message
// itself.
struct JSONHandHistInfo : JSONMessageBase {
    MESSAGE(JSONHandHistInfo, "IPHandHistInfo")
    String HandHistory{*this, "HandHistory"};  // a JSON document
};

// Statistics come as name and value pairs, so the server can add one without a new member here.
struct JSONPlayerStatsInfo : JSONMessageBase {
    MESSAGE(JSONPlayerStatsInfo, "IPPlayerStatsInfo")
    struct Statistic : JSONMsg {
        using JSONMsg::JSONMsg;
        String FieldName{*this, "FieldName"};
        // Text even when the statistic is a number.
        String FieldValue{*this, "FieldValue"};
    };

    String PlayerName{*this, "PlayerName"};
    // "Data" and "Field" are the protocol's names; Statistic exists only in C++. Its inherited
    // constructors let an entry be built like any other JSONMsg.
    ListOf<Statistic> Data{*this, "Data", "Field"};
};

struct JSONActionPingReq : JSONMessageBase {
    MESSAGE(JSONActionPingReq, "IPActionPingReq")
    Number SeqNum{*this, "SeqNum"};
};

// Repeats the SeqNum key of the request, which lets an answer be matched to its ping.
struct JSONActionPingAck : JSONMessageBase {
    MESSAGE(JSONActionPingAck, "IPActionPingAck")
    Number SeqNum{*this, "SeqNum"};
    Flag Immediate{*this, "Immediate"};
};

using TableMessages =
    Messages<JSONGSBegin, JSONGSEnd, JSONGSTableInfo, JSONGSGameInfo, JSONGSSeatOpen, JSONGSSeatClosed,
             JSONGSSeatReserved, JSONGSPlayerStatus, JSONGSPlayerAbsent, JSONSeatOpen, JSONSeatClosed, JSONSeatReserved,
             JSONPlayerTurn, JSONPlayerTimeout, JSONPlayerAbsent, JSONPlayerUnseated, JSONPlayerBalance,
             JSONPlayerEliminated, JSONPlayerInTurn, JSONNewHand, JSONEndHand, JSONNewGame, JSONEndRound, JSONRoundOver,
             JSONGameOver, JSONTableTimer, JSONHandStatus, JSONHandHistReq, JSONHandHistInfo, JSONPlayerStatsInfo,
             JSONActionPingReq, JSONActionPingAck>;

}  // namespace connection
