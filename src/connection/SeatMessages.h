/*
 * Declares the messages for claiming a seat, buying in, joining, sitting out and leaving. Most
 * steps are a request answered by an acknowledgement or a failure, which are separate structs with
 * their own wire names. Fields that mean the same can have different keys or types in two versions
 * of a message, so a handler can't treat the versions alike. `SeatMessages` lists every message
 * declared here.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// Taking a seat: the app claims the seat, the server responds with the limits of the buy-in, and the app joins with an
// amount between them or cancels. Then, and after each hand, the app sends `JSONStandbyOff` to play the next hand.
// Seats are counted from 0.

struct JSONClaimSeatReq : JSONMessageBase {
    MESSAGE(JSONClaimSeatReq, "IPClaimSeatReq")
    String IP{*this, "IP"};
    Number LimitIndex{*this, "LimitIndex"};
    Number Seat{*this, "Seat"};
};

// The keys of the limits differ from those in `JSONClaimSeatAckV2`: `MinToTable` and `MaxToTable`
// here, `MinChips` and `MaxChips` there.
struct JSONClaimSeatAck : JSONMessageBase {
    MESSAGE(JSONClaimSeatAck, "IPClaimSeatAck")
    Chips MaxToTable{*this, "MaxToTable"};
    Chips MinToTable{*this, "MinToTable"};
    Chips Default{*this, "Default"};
    Flag NeedLogin{*this, "NeedLogin"};
    Number Seat{*this, "Seat"};
};

/// If both limits are 0, the game uses the player's full balance.
struct JSONClaimSeatAckV2 : JSONMessageBase {
    MESSAGE(JSONClaimSeatAckV2, "IPClaimSeatAckV2")
    Chips DefaultChips{*this, "DefaultChips"};
    Chips MinChips{*this, "MinChips"};
    Chips MaxChips{*this, "MaxChips"};
    Number Seat{*this, "Seat"};
};

struct JSONClaimSeatFail : JSONMessageBase {
    MESSAGE(JSONClaimSeatFail, "IPClaimSeatFail")
    String Msg{*this, "Msg"};
    // The key is "NeedsLogin" here but "NeedLogin" in `JSONClaimSeatAck` and
    // `JSONClaimSeatFailV2`. Each spelling is part of the protocol.
    Number NeedsLogin{*this, "NeedsLogin"};
    Number Seat{*this, "Seat"};
};

// Unlike `JSONClaimSeatFail`, it doesn't name the seat, and its text has the key "Text" instead of
// "Msg".
struct JSONClaimSeatFailV2 : JSONMessageBase {
    MESSAGE(JSONClaimSeatFailV2, "IPClaimSeatFailV2")
    String Text{*this, "Text"};
    Number NeedLogin{*this, "NeedLogin"};
    Flag ReasonCode{*this, "ReasonCode"};
};

// Names the user instead of a seat, so the limits can be requested without naming a seat.
struct JSONBuyinInfoReq : JSONMessageBase {
    MESSAGE(JSONBuyinInfoReq, "IPBuyinInfoReq")
    String User{*this, "User"};
};

// Has the same three amounts as `JSONClaimSeatAckV2`, with the same keys, but no seat.
struct JSONBuyinInfoAck : JSONMessageBase {
    MESSAGE(JSONBuyinInfoAck, "IPBuyinInfoAck")
    Chips MinChips{*this, "MinChips"};
    Chips MaxChips{*this, "MaxChips"};
    Chips DefaultChips{*this, "DefaultChips"};
};

struct JSONBuyinInfoFail : JSONMessageBase {
    MESSAGE(JSONBuyinInfoFail, "IPBuyinInfoFail")
    String Text{*this, "Text"};
};

// The amount must lie between the limits received for the seat.
struct JSONGameJoinReq : JSONMessageBase {
    MESSAGE(JSONGameJoinReq, "IPGameJoinReq")
    Chips Amount{*this, "Amount"};
    Number Seat{*this, "Seat"};
};

// Confirms the seat only. The amount isn't repeated, so the sender must remember it if it is
// needed.
struct JSONGameJoinAck : JSONMessageBase {
    MESSAGE(JSONGameJoinAck, "IPGameJoinAck")
    Number Seat{*this, "Seat"};
};

// Doesn't name the seat, unlike the request and its acknowledgement.
struct JSONGameJoinFail : JSONMessageBase {
    MESSAGE(JSONGameJoinFail, "IPGameJoinFail")
    String Msg{*this, "Msg"};
};

struct JSONGameJoinCancel : JSONMessageBase {
    MESSAGE(JSONGameJoinCancel, "IPGameJoinCancel")
    Number Seat{*this, "Seat"};
};

struct JSONStandbyOff : JSONMessageBase {
    MESSAGE(JSONStandbyOff, "IPStandbyOff")
    Number Seat{*this, "Seat"};
};

// Describes a player together with the seat, so a table can show the newcomer from this message
// alone.
struct JSONPlayerEnter : JSONMessageBase {
    MESSAGE(JSONPlayerEnter, "IPPlayerEnter")
    String Name{*this, "Name"};
    String Origin{*this, "Origin"};
    Chips Balance{*this, "Balance"};
    Number Seat{*this, "Seat"};
    Number AvatarID{*this, "AvatarID"};
};

/// Sent by the app when the player leaves, and by the server when any player has left.
struct JSONPlayerLeave : JSONMessageBase {
    MESSAGE(JSONPlayerLeave, "IPPlayerLeave")
    String User{*this, "User"};
    // A number here and in `JSONReconnectAck`, but a text in `JSONConnectGameAck`. Convert it
    // before comparing.
    Number ProxyPID{*this, "ProxyPID"};
    Number Seat{*this, "Seat"};
};

struct JSONSitInReq : JSONMessageBase {
    MESSAGE(JSONSitInReq, "IPSitInReq")
    Number Seat{*this, "Seat"};
};

// Carries only a text. The seat is named by `JSONPlayerSitIn`.
struct JSONSitInAck : JSONMessageBase {
    MESSAGE(JSONSitInAck, "IPSitInAck")
    String Msg{*this, "Msg"};
};

struct JSONSitInFail : JSONMessageBase {
    MESSAGE(JSONSitInFail, "IPSitInFail")
    String Msg{*this, "Msg"};
};

struct JSONSitOutReq : JSONMessageBase {
    MESSAGE(JSONSitOutReq, "IPSitOutReq")
    Number Seat{*this, "Seat"};
    // A number, although `JSONAutoBet` and others use `Flag` for a choice of this kind.
    Number ExitNow{*this, "ExitNow"};
};

struct JSONPlayerSitIn : JSONMessageBase {
    MESSAGE(JSONPlayerSitIn, "IPPlayerSitIn")
    Number Seat{*this, "Seat"};
};

struct JSONPlayerSitOut : JSONMessageBase {
    MESSAGE(JSONPlayerSitOut, "IPPlayerSitOut")
    Number Seat{*this, "Seat"};
};

// Seat 3 with mode 2 means that the fourth seat joins after the button.
struct JSONAutoJoin : JSONMessageBase {
    MESSAGE(JSONAutoJoin, "IPAutoJoin")
    Number Seat{*this, "Seat"};
    Number Mode{*this, "Mode"};  // 0: now, 1: in turn, 2: after the button, 3: never
};

// Sets the choice for one seat, so it must be sent separately for each seat.
struct JSONAutoBet : JSONMessageBase {
    MESSAGE(JSONAutoBet, "IPAutoBet")
    Flag AutoBet{*this, "AutoBet"};
    Number Seat{*this, "Seat"};
};

using SeatMessages =
    Messages<JSONClaimSeatReq, JSONClaimSeatAck, JSONClaimSeatAckV2, JSONClaimSeatFail, JSONClaimSeatFailV2,
             JSONBuyinInfoReq, JSONBuyinInfoAck, JSONBuyinInfoFail, JSONGameJoinReq, JSONGameJoinAck, JSONGameJoinFail,
             JSONGameJoinCancel, JSONStandbyOff, JSONPlayerEnter, JSONPlayerLeave, JSONSitInReq, JSONSitInAck,
             JSONSitInFail, JSONSitOutReq, JSONPlayerSitIn, JSONPlayerSitOut, JSONAutoJoin, JSONAutoBet>;

}  // namespace connection
