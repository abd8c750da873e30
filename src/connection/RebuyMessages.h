/*
 * Declares the messages for adding chips at a table and for returning a balance from it. `MESSAGE`
 * ties each struct to its name on the wire, and each field binds itself to its message and to a
 * JSON key. These strings are the protocol: a C++ member can be renamed, but its key must stay.
 * `RebuyMessages` lists every struct declared here.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// Additional chips for a seated player: the app requests the limits, then an amount between them, or declines. The last
// three messages return the balance from the table to the player's account.

struct JSONRebuyInfoReq : JSONMessageBase {
    MESSAGE(JSONRebuyInfoReq, "IPRebuyInfoReq")
    Number Seat{*this, "Seat"};
};

struct JSONRebuyInfoAck : JSONMessageBase {
    MESSAGE(JSONRebuyInfoAck, "IPRebuyInfoAck")
    Chips DefaultChips{*this, "DefaultChips"};
    Chips Increment{*this, "Increment"};
    Chips MaxChips{*this, "MaxChips"};
    Chips MinChips{*this, "MinChips"};
    Number Seat{*this, "Seat"};
    Number TODisplay{*this, "TODisplay"};  // seconds until the dialog closes, at blackjack
};

struct JSONRebuyInfoFail : JSONMessageBase {
    MESSAGE(JSONRebuyInfoFail, "IPRebuyInfoFail")
    String Text{*this, "Text"};
    Number Seat{*this, "Seat"};
};

struct JSONRebuyReq : JSONMessageBase {
    MESSAGE(JSONRebuyReq, "IPRebuyReq")
    Chips Amount{*this, "Amount"};
    Number Seat{*this, "Seat"};
};

// Gives only a balance. Unlike the request, it doesn't name the seat.
struct JSONRebuyAck : JSONMessageBase {
    MESSAGE(JSONRebuyAck, "IPRebuyAck")
    Chips Balance{*this, "Balance"};
};

struct JSONRebuyFail : JSONMessageBase {
    MESSAGE(JSONRebuyFail, "IPRebuyFail")
    String Text{*this, "Text"};
};

// Adds a numeric code to the content of `JSONRebuyFail`, so that a cause can be told apart without
// reading the text.
struct JSONRebuyFailV2 : JSONMessageBase {
    MESSAGE(JSONRebuyFailV2, "IPRebuyFailV2")
    String Text{*this, "Text"};
    Number ReasonCode{*this, "ReasonCode"};
};

struct JSONRebuyDecline : JSONMessageBase {
    MESSAGE(JSONRebuyDecline, "IPRebuyDecline")
    Number Seat{*this, "Seat"};
};

// Has no seat, unlike `JSONRebuyReq`: the amount and a text are all it carries.
struct JSONReturnBalanceReq : JSONMessageBase {
    MESSAGE(JSONReturnBalanceReq, "IPReturnBalanceReq")
    Chips Amount{*this, "Amount"};
    String Text{*this, "Text"};
};

struct JSONReturnBalanceAck : JSONMessageBase {
    MESSAGE(JSONReturnBalanceAck, "IPReturnBalanceAck")
    Chips Balance{*this, "Balance"};
};

struct JSONReturnBalanceFail : JSONMessageBase {
    MESSAGE(JSONReturnBalanceFail, "IPReturnBalanceFail")
    String Text{*this, "Text"};
};

using RebuyMessages =
    Messages<JSONRebuyInfoReq, JSONRebuyInfoAck, JSONRebuyInfoFail, JSONRebuyReq, JSONRebuyAck, JSONRebuyFail,
             JSONRebuyFailV2, JSONRebuyDecline, JSONReturnBalanceReq, JSONReturnBalanceAck, JSONReturnBalanceFail>;

}  // namespace connection
