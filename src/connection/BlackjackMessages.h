/*
 * Defines the messages of the blackjack table as C++ structs that mirror JSON objects. MESSAGE
 * ties a struct to its type name on the wire, and a field is built from the message that owns it
 * and its JSON key. Betting, playing a hand and insurance follow one pattern: a request carries
 * the limits and a timeout, the answer carries the player's choice, and an acknowledgement, update
 * or failure reports the result. Cards, hand values and turns are addressed by Seat and SubHand
 * together. The Messages list at the end collects message structs under one name for the message
 * code.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// The player's seats are 0 to 2, the dealer's is -1. A split adds a `SubHand` to a seat. `CardValue` is the index of
// the card's face in the deck, or -1 for a face-down card.

struct JSONBJGSTableInfo : JSONMessageBase {
    // The quoted type name and the quoted field keys are the protocol. Renaming a C++ member is
    // harmless to it as long as the string stays the same.
    MESSAGE(JSONBJGSTableInfo, "IPBJGSTableInfo")
    Flag IsTourneyTable{*this, "IsTourneyTable"};
    // Held as a Chips value, not as text such as a currency code.
    Chips Currency{*this, "Currency"};
    Flag IsObserverChatAllowed{*this, "IsObserverChatAllowed"};
    Number Button{*this, "Button"};
    Number TourneyNumAdvance{*this, "TourneyNumAdvance"};
    Number TourneyMaxHand{*this, "TourneyMaxHand"};
    Number PlayerTimeout{*this, "PlayerTimeout"};
    Number PlayerTurn{*this, "PlayerTurn"};
    Number TourneyMaxRound{*this, "TourneyMaxRound"};
    Number TiebreakerCurrHand{*this, "TiebreakerCurrHand"};
    Number TourneyCurrHand{*this, "TourneyCurrHand"};
    Number TiebreakerMaxHand{*this, "TiebreakerMaxHand"};
    Number TourneyCurrRound{*this, "TourneyCurrRound"};
    // Differs from the next field by one letter: this one is a flag, while TourneyElimHands is
    // text.
    Flag TourneyElimHand{*this, "TourneyElimHand"};
    String TourneyElimHands{*this, "TourneyElimHands"};
    String HandID{*this, "HandID"};
};

// State of one seat. Balance, the bets and the total arrive together, so a display can be
// refreshed from this message without adding up earlier ones.
struct JSONBJGSPlayerStatus : JSONMessageBase {
    MESSAGE(JSONBJGSPlayerStatus, "IPBJGSPlayerStatus")
    Flag Absent{*this, "Absent"};
    Flag Active{*this, "Active"};
    Number AbsentCount{*this, "AbsentCount"};
    Flag HasSecretOption{*this, "HasSecretOption"};
    Chips Balance{*this, "Balance"};
    List Bets{*this, "Bets"};
    Chips InsuranceBet{*this, "InsuranceBet"};
    String Name{*this, "Name"};
    Number NumHands{*this, "NumHands"};
    // Seat 0 is a real seat, so a test for zero can't be used to detect a missing player.
    Number Seat{*this, "Seat"};
    Flag SittingOut{*this, "SittingOut"};
    Chips TotalBet{*this, "TotalBet"};
    Number AvatarID{*this, "AvatarID"};
};

// Opens betting for one seat and brings the limits that the bet dialog needs. JSONBJBet answers it
// with the chosen Amount for the same Seat.
struct JSONBJBetReq : JSONMessageBase {
    MESSAGE(JSONBJBetReq, "IPBJBetReq")
    Flag Secret{*this, "Secret"};
    Number Seat{*this, "Seat"};
    Number Timeout{*this, "Timeout"};
    Chips MinBet{*this, "MinBet"};
    Chips MaxBet{*this, "MaxBet"};
    Chips BetIncrement{*this, "BetIncrement"};
    Chips DefaultBet{*this, "DefaultBet"};
    Chips SplitBankBet{*this, "SplitBankBet"};
};

struct JSONBJBet : JSONMessageBase {
    MESSAGE(JSONBJBet, "IPBJBet")
    Flag Secret{*this, "Secret"};
    Chips Amount{*this, "Amount"};
    Number Seat{*this, "Seat"};
};

// The acknowledgement has no Seat field, so it can't be matched to one of several seats by its
// content alone.
struct JSONBJBetAck : JSONMessageBase {
    MESSAGE(JSONBJBetAck, "IPBJBetAck")
    Flag BM{*this, "BM"};
    Chips CM{*this, "CM"};
    String SM{*this, "SM"};
    Number IM{*this, "IM"};
};

// Rejects a bet. It names no seat and doesn't repeat the limits, so these have to be kept from the
// JSONBJBetReq before it if the player is asked again.
struct JSONBJBetFail : JSONMessageBase {
    MESSAGE(JSONBJBetFail, "IPBJBetFail")
    Number Timeout{*this, "Timeout"};
    String Msg{*this, "Msg"};
    // Tells whether the player is to be asked again; Timeout belongs to that new question.
    Flag Reprompt{*this, "Reprompt"};
};

// Asks for a decision on one hand. The four Double fields matter when doubling is among the
// allowed actions, because that choice needs an amount as well.
struct JSONBJActionReq : JSONMessageBase {
    MESSAGE(JSONBJActionReq, "IPBJActionReq")
    Flag Secret{*this, "Secret"};
    Number Actions{*this, "Actions"};  // bit mask of the allowed actions
    Chips DoubleDefault{*this, "DoubleDefault"};
    Chips DoubleIncrement{*this, "DoubleIncrement"};
    Chips DoubleMax{*this, "DoubleMax"};
    Chips DoubleMin{*this, "DoubleMin"};
    Number Seat{*this, "Seat"};
    // After a split, Seat alone is ambiguous. With two hands on seat 1, this field tells which of
    // them has to act.
    Number SubHand{*this, "SubHand"};
    Number Timeout{*this, "Timeout"};
};

// The answer to JSONBJActionReq. It has a Seat but no SubHand, so it doesn't say by itself which
// hand of a split seat is meant.
struct JSONBJAction : JSONMessageBase {
    MESSAGE(JSONBJAction, "IPBJAction")
    Flag Secret{*this, "Secret"};
    Number Seat{*this, "Seat"};
    Number Action{*this, "Action"};
    Chips Amount{*this, "Amount"};
};

// Reports an action that was carried out, with the balance after it. Unlike JSONBJAction it
// includes SubHand, so the right hand of a split seat can be updated.
struct JSONBJActionUpdate : JSONMessageBase {
    MESSAGE(JSONBJActionUpdate, "IPBJActionUpdate")
    Flag Secret{*this, "Secret"};
    Chips Balance{*this, "Balance"};
    Chips Amount{*this, "Amount"};
    Number Seat{*this, "Seat"};
    Number SubHand{*this, "SubHand"};
    Number Action{*this, "Action"};
};

struct JSONBJActionFail : JSONMessageBase {
    MESSAGE(JSONBJActionFail, "IPBJActionFail")
    Number Timeout{*this, "Timeout"};
    // The key is "ErrMsg" here and in JSONBJInsuranceFail, but "Msg" in JSONBJBetFail. Code that
    // handles all three failures can't read the text under one member name.
    String ErrMsg{*this, "ErrMsg"};
    Flag Reprompt{*this, "Reprompt"};
};

// Places a card at a given position of a hand. FromSubHand and FromIndex give a second position
// besides the target in SubHand and Index.
struct JSONBJCardDisplay : JSONMessageBase {
    MESSAGE(JSONBJCardDisplay, "IPBJCardDisplay")
    Number FromSubHand{*this, "FromSubHand"};
    Number DisplayType{*this, "DisplayType"};
    Number FromIndex{*this, "FromIndex"};
    Number Index{*this, "Index"};
    Number SubHand{*this, "SubHand"};
    Number Seat{*this, "Seat"};
    // Text, although it holds an index: a face-down card arrives as "-1" and needs converting
    // before a numeric comparison.
    String CardValue{*this, "CardValue"};
};

// Has no card position, unlike JSONBJCardDisplay, so the receiver has to know how many cards the
// hand already holds.
struct JSONBJDealOneCard : JSONMessageBase {
    MESSAGE(JSONBJDealOneCard, "IPBJDealOneCard")
    Number SubHand{*this, "SubHand"};
    Number Seat{*this, "Seat"};
    String CardValue{*this, "CardValue"};
};

struct JSONBJHandValue : JSONMessageBase {
    MESSAGE(JSONBJHandValue, "IPBJHandValue")
    Number Value1{*this, "Value1"};
    Number Value2{*this, "Value2"};
    Number SubHand{*this, "SubHand"};
    // With -1 the values belong to the dealer's hand, so check this before using it as an index
    // into the player's seats.
    Number Seat{*this, "Seat"};
};

// Has the same limit fields as JSONBJBetReq except SplitBankBet.
struct JSONBJInsuranceReq : JSONMessageBase {
    MESSAGE(JSONBJInsuranceReq, "IPBJInsuranceReq")
    Flag Secret{*this, "Secret"};
    Chips MinBet{*this, "MinBet"};
    Chips BetIncrement{*this, "BetIncrement"};
    Chips DefaultBet{*this, "DefaultBet"};
    Chips MaxBet{*this, "MaxBet"};
    Number Timeout{*this, "Timeout"};
    Number Seat{*this, "Seat"};
};

struct JSONBJInsurance : JSONMessageBase {
    MESSAGE(JSONBJInsurance, "IPBJInsurance")
    Flag Secret{*this, "Secret"};
    // The decision itself. Read it before Amount, which has a meaning for an accepted insurance.
    Flag TakeInsurance{*this, "TakeInsurance"};
    Number Seat{*this, "Seat"};
    Chips Amount{*this, "Amount"};
};

// Sets a standing answer for a seat: EnableAuto switches it on or off, and TakeInsurance says what
// the answer is.
struct JSONBJAutoInsurance : JSONMessageBase {
    MESSAGE(JSONBJAutoInsurance, "IPBJAutoInsurance")
    Flag EnableAuto{*this, "EnableAuto"};
    Flag TakeInsurance{*this, "TakeInsurance"};
    Number Seat{*this, "Seat"};
};

struct JSONBJInsuranceAck : JSONMessageBase {
    MESSAGE(JSONBJInsuranceAck, "IPBJInsuranceAck")
};

struct JSONBJInsuranceFail : JSONMessageBase {
    MESSAGE(JSONBJInsuranceFail, "IPBJInsuranceFail")
    String ErrMsg{*this, "ErrMsg"};
    Number Timeout{*this, "Timeout"};
    Flag Reprompt{*this, "Reprompt"};
};

struct JSONBJPlayerTurn : JSONMessageBase {
    MESSAGE(JSONBJPlayerTurn, "IPBJPlayerTurn")
    Number SubHand{*this, "SubHand"};
    Number Seat{*this, "Seat"};
};

// Carries the old and the new seat, so a move can be shown without remembering the previous
// position.
struct JSONBJButton : JSONMessageBase {
    MESSAGE(JSONBJButton, "IPBJButton")
    Number Seat{*this, "Seat"};
    Number HandType{*this, "HandType"};
    Number OldSeat{*this, "OldSeat"};
};

// A single set of limits in three plain fields, whereas JSONBJTableLimits carries a list of
// entries.
struct JSONBJSetTableLimits : JSONMessageBase {
    MESSAGE(JSONBJSetTableLimits, "IPBJSetTableLimits")
    Chips MinBet{*this, "MinBet"};
    Chips MaxBet{*this, "MaxBet"};
    Chips BetIncrement{*this, "BetIncrement"};
};

struct JSONBJTableLimits : JSONMessageBase {
    MESSAGE(JSONBJTableLimits, "IPBJTableLimits")
    List TableLimits{*this, "TableLimits"};
    String Prefix{*this, "Prefix"};
};

struct JSONBJTableLimitsReq : JSONMessageBase {
    MESSAGE(JSONBJTableLimitsReq, "IPBJTableLimitsReq")
    Number ChipType{*this, "ChipType"};
};

struct JSONBJInfoReq : JSONMessageBase {
    MESSAGE(JSONBJInfoReq, "IPBJInfoReq")
    Number ChipType{*this, "ChipType"};
    String SessionID{*this, "SessionID"};
};

struct JSONAnimate : JSONMessageBase {
    MESSAGE(JSONAnimate, "IPAnimate")
    Number Delay{*this, "Delay"};  // seconds
    Number Seat{*this, "Seat"};
    Number Type{*this, "Type"};
};

using BlackjackMessages =
    Messages<JSONBJGSTableInfo, JSONBJGSPlayerStatus, JSONBJBetReq, JSONBJBet, JSONBJBetAck, JSONBJBetFail,
             JSONBJActionReq, JSONBJAction, JSONBJActionUpdate, JSONBJActionFail, JSONBJCardDisplay, JSONBJDealOneCard,
             JSONBJHandValue, JSONBJInsuranceReq, JSONBJInsurance, JSONBJInsuranceAck, JSONBJInsuranceFail,
             JSONBJPlayerTurn, JSONBJButton, JSONBJSetTableLimits, JSONBJTableLimits, JSONBJTableLimitsReq,
             JSONBJInfoReq, JSONAnimate>;

}  // namespace connection
