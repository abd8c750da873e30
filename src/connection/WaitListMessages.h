/*
 * Declares three families of waiting messages, told apart by the prefix in their names, and
 * gathers them in WaitListMessages. Joining is a request answered by an Ack or a Fail. When a seat
 * opens at one of several tables, JSONXWLSeatOpen announces it and JSONXWLSeatOpenResp carries the
 * decision. The families use different keys for similar things, so code for one doesn't fit
 * another unchanged.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// Waiting for a seat: at one table (WL), at any of several tables (XWL), or against an opponent (SWL).

struct JSONWLClaimSeatReq : JSONMessageBase {
    MESSAGE(JSONWLClaimSeatReq, "IPWLClaimSeatReq")
    String UserName{*this, "UserName"};
    Number ProxyPID{*this, "ProxyPID"};
    Number Seat{*this, "Seat"};
    String IP{*this, "IP"};
};

// Even a successful claim may need another step: NeedLogin tells whether a login has to follow.
struct JSONWLClaimSeatAck : JSONMessageBase {
    MESSAGE(JSONWLClaimSeatAck, "IPWLClaimSeatAck")
    Flag NeedLogin{*this, "NeedLogin"};
};

// The reason is under "Msg" here, but under "ErrorMsg" in the failures of the other two families.
struct JSONWLClaimSeatFail : JSONMessageBase {
    MESSAGE(JSONWLClaimSeatFail, "IPWLClaimSeatFail")
    String Msg{*this, "Msg"};
};

struct JSONXWLJoinReq : JSONMessageBase {
    MESSAGE(JSONXWLJoinReq, "IPXWLJoinReq")
    Flag LikeGID{*this, "LikeGID"};
    Number GID{*this, "GID"};
    Number MinToJoin{*this, "MinToJoin"};
};

// Has no fields, so it doesn't say which request it answers.
struct JSONXWLJoinAck : JSONMessageBase {
    MESSAGE(JSONXWLJoinAck, "IPXWLJoinAck")
};

struct JSONXWLJoinFail : JSONMessageBase {
    MESSAGE(JSONXWLJoinFail, "IPXWLJoinFail")
    Number Seat{*this, "Seat"};
    String ErrorMsg{*this, "ErrorMsg"};
};

// Has no GID, although the response does, so whoever answers must get that number from elsewhere.
struct JSONXWLSeatOpen : JSONMessageBase {
    MESSAGE(JSONXWLSeatOpen, "IPXWLSeatOpen")
    Number Seat{*this, "Seat"};
    Number DlgTimeout{*this, "DlgTimeout"};
    String GameDesc{*this, "GameDesc"};
    Flag SkipOptions{*this, "SkipOptions"};
};

// GID and Seat together name the place, as a seat number alone could belong to several tables.
struct JSONXWLSeatOpenResp : JSONMessageBase {
    MESSAGE(JSONXWLSeatOpenResp, "IPXWLSeatOpenResp")
    Number GID{*this, "GID"};
    Number Seat{*this, "Seat"};
    // The decision is a number and not a Flag, so it isn't limited to yes and no.
    Number WhatToDo{*this, "WhatToDo"};
};

struct JSONXWLClaimSeatReminder : JSONMessageBase {
    MESSAGE(JSONXWLClaimSeatReminder, "IPXWLClaimSeatReminder")
    Number Seat{*this, "Seat"};
    String PlayerName{*this, "PlayerName"};
    Number GID{*this, "GID"};
};

// Names the entry by GID alone. This family has no Ack or Fail for it.
struct JSONXWLRemove : JSONMessageBase {
    MESSAGE(JSONXWLRemove, "IPXWLRemove")
    Number GID{*this, "GID"};
};

// TBJMode and ConfigCode come back in both answers, so a reply can be matched to its request. The
// player names and BuyinCode don't.
struct JSONSWLJoinReq : JSONMessageBase {
    MESSAGE(JSONSWLJoinReq, "IPSWLJoinReq")
    Flag TBJMode{*this, "TBJMode"};
    Number ConfigCode{*this, "ConfigCode"};
    Number BuyinCode{*this, "BuyinCode"};
    String PlayerName{*this, "PlayerName"};
    String OppPlayerName{*this, "OppPlayerName"};
};

struct JSONSWLJoinAck : JSONMessageBase {
    MESSAGE(JSONSWLJoinAck, "IPSWLJoinAck")
    Flag TBJMode{*this, "TBJMode"};
    Number ConfigCode{*this, "ConfigCode"};
};

struct JSONSWLJoinFail : JSONMessageBase {
    MESSAGE(JSONSWLJoinFail, "IPSWLJoinFail")
    Flag TBJMode{*this, "TBJMode"};
    Number ConfigCode{*this, "ConfigCode"};
    // Joining can fail with a code as well as a text; JSONSWLRemoveFail has just the text.
    Number ErrorCode{*this, "ErrorCode"};
    String ErrorMsg{*this, "ErrorMsg"};
};

// Has no BuyinCode or opponent, so a removal can't be narrowed down by them.
struct JSONSWLRemoveReq : JSONMessageBase {
    MESSAGE(JSONSWLRemoveReq, "IPSWLRemoveReq")
    Flag TBJMode{*this, "TBJMode"};
    Number ConfigCode{*this, "ConfigCode"};
    String PlayerName{*this, "PlayerName"};
};

// Repeats the mode and configuration but not the player's name.
struct JSONSWLRemoveAck : JSONMessageBase {
    MESSAGE(JSONSWLRemoveAck, "IPSWLRemoveAck")
    Flag TBJMode{*this, "TBJMode"};
    Number ConfigCode{*this, "ConfigCode"};
};

struct JSONSWLRemoveFail : JSONMessageBase {
    MESSAGE(JSONSWLRemoveFail, "IPSWLRemoveFail")
    Flag TBJMode{*this, "TBJMode"};
    Number ConfigCode{*this, "ConfigCode"};
    String ErrorMsg{*this, "ErrorMsg"};
};

using WaitListMessages =
    Messages<JSONWLClaimSeatReq, JSONWLClaimSeatAck, JSONWLClaimSeatFail, JSONXWLJoinReq, JSONXWLJoinAck,
             JSONXWLJoinFail, JSONXWLSeatOpen, JSONXWLSeatOpenResp, JSONXWLClaimSeatReminder, JSONXWLRemove,
             JSONSWLJoinReq, JSONSWLJoinAck, JSONSWLJoinFail, JSONSWLRemoveReq, JSONSWLRemoveAck, JSONSWLRemoveFail>;

}  // namespace connection
