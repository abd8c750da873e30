/*
 * Defines the message pairs for a seat's turn: for a bet, for insurance and for an action, an
 * options message holds the limits or choices and a request message holds the answer. Each member
 * ties a JSON key to the raw object that the message shares, so nothing is copied on construction
 * and every read looks the key up again. The list at the end supplies the rows by which the
 * factory finds these classes.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// The options of a seat in its turn, and the player's choice.

struct JSONBetITOptions : JSONMessageBase {
    MESSAGE(JSONBetITOptions, "IPBetITOptions")
    Flag Secret{*this, "Secret"};
    Flag IsMaxBetAI{*this, "IsMaxBetAI"};
    Flag SetButtonSelected{*this, "SetButtonSelected"};
    // `toInt` turns a missing seat into 0, so test the number for NaN where seat 0 must be told
    // apart.
    Number Seat{*this, "Seat"};
    Chips DefaultBet{*this, "DefaultBet"};
    Chips MaxBet{*this, "MaxBet"};
    Chips MinBet{*this, "MinBet"};
    Chips SplitBankBet{*this, "SplitBankBet"};
    Chips BetIncrement{*this, "BetIncrement"};
};

struct JSONBetITReq : JSONMessageBase {
    MESSAGE(JSONBetITReq, "IPBetITReq")
    Flag Secret{*this, "Secret"};
    // Stored as the object that `serverObject` returns.
    Chips Amount{*this, "Amount"};
    Number Seat{*this, "Seat"};
};

struct JSONInsuranceITOptions : JSONMessageBase {
    MESSAGE(JSONInsuranceITOptions, "IPInsuranceITOptions")
    Number Timeout{*this, "Timeout"};
    Number Seat{*this, "Seat"};
    Flag Secret{*this, "Secret"};
    Chips MaxBet{*this, "MaxBet"};
    Chips MinBet{*this, "MinBet"};
    Chips DefaultBet{*this, "DefaultBet"};
    Chips BetIncrement{*this, "BetIncrement"};
};

struct JSONInsuranceITReq : JSONMessageBase {
    MESSAGE(JSONInsuranceITReq, "IPInsuranceITReq")
    Flag TakeInsurance{*this, "TakeInsurance"};
    Flag Secret{*this, "Secret"};
    // A new request contains only its "ID"; a flag that is never assigned is left out of the text,
    // not sent as false.
    Flag Undo{*this, "Undo"};
    Chips Amount{*this, "Amount"};
    Number Seat{*this, "Seat"};
};

struct JSONActionITOptions : JSONMessageBase {
    MESSAGE(JSONActionITOptions, "IPActionITOptions")
    Number Actions{*this, "Actions"};
    Flag Secret{*this, "Secret"};
    Chips DoubleMax{*this, "DoubleMax"};
    Chips DoubleIncrement{*this, "DoubleIncrement"};
    Chips DoubleMin{*this, "DoubleMin"};
    Chips DoubleDefault{*this, "DoubleDefault"};
    Number Seat{*this, "Seat"};
};

// Unlike the bet and insurance requests, this one has no `Seat`.
struct JSONActionITReq : JSONMessageBase {
    MESSAGE(JSONActionITReq, "IPActionITReq")
    Flag Secret{*this, "Secret"};
    Chips Amount{*this, "Amount"};
    Number Action{*this, "Action"};
};

using InTurnMessages = Messages<JSONBetITOptions, JSONBetITReq, JSONInsuranceITOptions, JSONInsuranceITReq,
                                JSONActionITOptions, JSONActionITReq>;

}  // namespace connection
