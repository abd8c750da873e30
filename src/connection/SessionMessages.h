/*
 * Declares the messages around a table's connection, and the chat types used by `JSONChat`. A
 * connection is opened or resumed by a request that identifies the user and the session, and the
 * answer is an acknowledgement or a failure. The same kind of data can have another key or type in
 * another message, so values can't be copied between them blindly. `SessionMessages` lists every
 * message declared here; `GameChat` isn't one and only holds constants.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// Opening, resuming and closing a table's connection; chat; texts from the server.

struct JSONAuthenticate : JSONMessageBase {
    MESSAGE(JSONAuthenticate, "IPAuthenticate")
    String Text{*this, "Text"};
};

struct JSONChat : JSONMessageBase {
    MESSAGE(JSONChat, "IPChat")
    String Source{*this, "Source"};
    String Text{*this, "Text"};
    Number Type{*this, "Type"};  // a `GameChat::Type`
};

/// The server closes the table. `TimeSpent` is the time at the seat, set only if there is a `ReasonCode`.
struct JSONCloseView : JSONMessageBase {
    MESSAGE(JSONCloseView, "IPCloseView")
    String Reason{*this, "Reason"};
    // A text here, but a number in `JSONConnectGameReq` and `JSONReconnectReqV2`, so it needs a
    // conversion before a comparison.
    String GID{*this, "GID"};
    String ReasonCode{*this, "ReasonCode"};
    Number TimeSpent{*this, "TimeSpent"};
};

// Only gives a number of seconds. `JSONConnAlertCancel` withdraws the alert.
struct JSONConnAlert : JSONMessageBase {
    MESSAGE(JSONConnAlert, "IPConnAlert")
    Number Seconds{*this, "Seconds"};
};

// Has no fields, so it can't say which alert is meant. It applies to whichever one is current.
struct JSONConnAlertCancel : JSONMessageBase {
    MESSAGE(JSONConnAlertCancel, "IPConnAlertCancel")
};

// Both identifiers are texts here, while `JSONReconnectAck` declares `ProxyPID` as a number.
struct JSONConnectGameAck : JSONMessageBase {
    MESSAGE(JSONConnectGameAck, "IPConnectGameAck")
    String ServerPID{*this, "ServerPID"};
    String ProxyPID{*this, "ProxyPID"};
};

// Has a numeric `Action` beside the text, so the receiver can choose its reaction without reading
// the text.
struct JSONConnectGameFail : JSONMessageBase {
    MESSAGE(JSONConnectGameFail, "IPConnectGameFail")
    String Msg{*this, "Msg"};
    Number Action{*this, "Action"};
};

// Opens a game. `JSONReconnectReqV2` resumes one with the same identifiers, but sends a password
// instead of the version.
struct JSONConnectGameReq : JSONMessageBase {
    MESSAGE(JSONConnectGameReq, "IPConnectGameReq")
    Number GID{*this, "GID"};
    String ClientIP{*this, "ClientIP"};
    String GatewayIP{*this, "GatewayIP"};
    String SessionID{*this, "SessionID"};
    String User{*this, "User"};
    String Version{*this, "Version"};
};

// Every field is a text. The addresses have the keys "IPAddress" and "IPGateway" here, but
// "ClientIP" and "GatewayIP" in `JSONConnectGameReq`.
struct JSONConnectSiteReqV3 : JSONMessageBase {
    MESSAGE(JSONConnectSiteReqV3, "IPConnectSiteReqV3")
    String UserName{*this, "UserName"};
    String IPAddress{*this, "IPAddress"};
    String IPGateway{*this, "IPGateway"};
    String ClientVersion{*this, "ClientVersion"};
    String ClientID{*this, "ClientID"};
    String DeviceAlias{*this, "DeviceAlias"};
    String SnareVersion{*this, "SnareVersion"};
    String BeginBox{*this, "BeginBox"};
    String UBArmor{*this, "UBArmor"};
    String TokenReg{*this, "TokenReg"};
    String TokenFile{*this, "TokenFile"};
    String Nuids{*this, "Nuids"};
};

// `ServerDown` tells a stopped server from other causes without reading `Reason`.
struct JSONConnectionDropped : JSONMessageBase {
    MESSAGE(JSONConnectionDropped, "IPConnectionDropped")
    String Reason{*this, "Reason"};
    Flag ServerDown{*this, "ServerDown"};
};

struct JSONDialog : JSONMessageBase {
    MESSAGE(JSONDialog, "IPDialog")
    String Msg{*this, "Msg"};
};

struct JSONDisconnect : JSONMessageBase {
    MESSAGE(JSONDisconnect, "IPDisconnect")
    Flag Normal{*this, "Normal"};
};

// `Internal` is a text here but a flag in `JSONGameStatusQuery`, so the value of the query can't
// be compared with it directly.
struct JSONGameStatusFail : JSONMessageBase {
    MESSAGE(JSONGameStatusFail, "IPGameStatusFail")
    String Internal{*this, "Internal"};
};

struct JSONGameStatusQuery : JSONMessageBase {
    MESSAGE(JSONGameStatusQuery, "IPGameStatusQuery")
    Flag Internal{*this, "Internal"};
};

// The status is a single text without separate fields, so anything more specific has to be read
// out of it.
struct JSONGameStatusResult : JSONMessageBase {
    MESSAGE(JSONGameStatusResult, "IPGameStatusResult")
    String Text{*this, "Text"};
};

// Refers to the sound by number, so the app must have its own table of sounds.
struct JSONPlaySound : JSONMessageBase {
    MESSAGE(JSONPlaySound, "IPPlaySound")
    Number Sound{*this, "Sound"};
};

// The member `SessionID` is bound to the key "ServerPID". Only the key matters on the wire, so it
// must not be changed to match the member.
struct JSONReconnectAck : JSONMessageBase {
    MESSAGE(JSONReconnectAck, "IPReconnectAck")
    String SessionID{*this, "ServerPID"};
    Number ProxyPID{*this, "ProxyPID"};
};

struct JSONReconnectFail : JSONMessageBase {
    MESSAGE(JSONReconnectFail, "IPReconnectFail")
    String Text{*this, "Text"};
};

// Identifies the game by `GID`, while `JSONReconnectSiteReqV2` uses `CardRoomID`.
struct JSONReconnectReqV2 : JSONMessageBase {
    MESSAGE(JSONReconnectReqV2, "IPReconnectReqV2")
    String User{*this, "User"};
    Number GID{*this, "GID"};
    String Password{*this, "Password"};
    String SessionID{*this, "SessionID"};
    String ClientIP{*this, "ClientIP"};
    String GatewayIP{*this, "GatewayIP"};
};

// The client's address has the key "IP" here, not "ClientIP" as in `JSONReconnectReqV2`.
struct JSONReconnectSiteReqV2 : JSONMessageBase {
    MESSAGE(JSONReconnectSiteReqV2, "IPReconnectSiteReqV2")
    String IP{*this, "IP"};
    String Password{*this, "Password"};
    Number CardRoomID{*this, "CardRoomID"};
    String SessionID{*this, "SessionID"};
    String User{*this, "User"};
    String GatewayIP{*this, "GatewayIP"};
};

// Names the seat, which the requests to reconnect don't.
struct JSONRejoinGameV2 : JSONMessageBase {
    MESSAGE(JSONRejoinGameV2, "IPRejoinGameV2")
    Number Seat{*this, "Seat"};
    String StrGD{*this, "StrGD"};
};

struct JSONServerDown : JSONMessageBase {
    MESSAGE(JSONServerDown, "IPServerDown")
    String Msg{*this, "Msg"};
};

struct JSONTextFilter : JSONMessageBase {
    MESSAGE(JSONTextFilter, "IPTextFilter")
    Number Type{*this, "Type"};
    // The key starts with a small letter, unlike the other keys in these messages.
    Flag enabled{*this, "enabled"};
};

/// The types of chat messages, mostly by sender.
struct GameChat {
    // The values are sent as numbers in `JSONChat`, so their order is part of the protocol:
    // `CHAT_PLAYER` is 0 and `BROADCAST_MESSAGE` is 8. A type inserted in the middle would change
    // the meaning of those after it.
    enum Type {
        CHAT_PLAYER,
        CHAT_DEALER,
        CHAT_TOURNEYDIRECTOR,
        CHAT_ADMIN,
        CHAT_PITBOSS,
        CHAT_OBSERVER,
        CHAT_DEALERCOMMENTARY,
        CHAT_UNKOWN_TYPE,
        /// Data for the other players' apps.
        BROADCAST_MESSAGE,
    };
    static constexpr std::string_view BMSG_VOZUDI_INFO_REQ = "SIR";
    static constexpr std::string_view BMSG_VOZUDI_INFO_UPDATE = "SIU";
    static constexpr std::string_view BMSG_BUYING_VG = "BVG";
};

using SessionMessages =
    Messages<JSONAuthenticate, JSONChat, JSONCloseView, JSONConnAlert, JSONConnAlertCancel, JSONConnectGameAck,
             JSONConnectGameFail, JSONConnectGameReq, JSONConnectSiteReqV3, JSONConnectionDropped, JSONDialog,
             JSONDisconnect, JSONGameStatusFail, JSONGameStatusQuery, JSONGameStatusResult, JSONPlaySound,
             JSONReconnectAck, JSONReconnectFail, JSONReconnectReqV2, JSONReconnectSiteReqV2, JSONRejoinGameV2,
             JSONServerDown, JSONTextFilter>;

}  // namespace connection
