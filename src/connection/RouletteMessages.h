#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

struct JSONRLTGSTableInfo : JSONMessageBase {
    MESSAGE(JSONRLTGSTableInfo, "IPRLTGSTableInfo")
    String SpinID{*this, "SpinID"};
    String Denoms{*this, "Denoms"};
    String TableState{*this, "TableState"};
    String RltType{*this, "RltType"};
    Number LastNumber{*this, "LastNumber"};
    Chips MaxBet{*this, "MaxBet"};
    Chips MinBet{*this, "MinBet"};
};

struct JSONRLTBetReq : JSONMessageBase {
    MESSAGE(JSONRLTBetReq, "IPRLTBetReq")
};

struct JSONRLTBet : JSONMessageBase {
    MESSAGE(JSONRLTBet, "IPRLTBet")
    String BetType{*this, "BetType"};
    JSONMsg::Chips Chips{*this, "Chips"};
    Number BetIndex{*this, "BetIndex"};
};

struct JSONRLTBetAck : JSONMessageBase {
    MESSAGE(JSONRLTBetAck, "IPRLTBetAck")
    String BetType{*this, "BetType"};
    Number BetIndex{*this, "BetIndex"};
    Chips TotalBetChips{*this, "TotalBetChips"};
    Chips Balance{*this, "Balance"};
    Chips BetChips{*this, "BetChips"};
};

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
    Number SpinResult{*this, "SpinResult"};
};

struct JSONRLTWinningsTotal : JSONMessageBase {
    MESSAGE(JSONRLTWinningsTotal, "IPRLTWinningsTotal")
    Number NumWins{*this, "NumWins"};
    Chips TotalWinChips{*this, "TotalWinChips"};
    Chips ChipBalance{*this, "ChipBalance"};
};

struct JSONRLTStats : JSONMessageBase {
    MESSAGE(JSONRLTStats, "IPRLTStats")
    Number StatsSpan{*this, "StatsSpan"};
    Object HotNumbers{*this, "HotNumbers"};
    String BlackPercentage{*this, "BlackPercentage"};
    String RedPercentage{*this, "RedPercentage"};
    String OddPercentage{*this, "OddPercentage"};
    String EvenPercentage{*this, "EvenPercentage"};
    String HighPercentage{*this, "HighPercentage"};
    String LowPercentage{*this, "LowPercentage"};
    List ColdNumbers{*this, "ColdNumbers"};
};

struct JSONRLTStandBy : JSONMessageBase {
    MESSAGE(JSONRLTStandBy, "IPRLTStandBy")
    Flag TurnOn{*this, "TurnOn"};
};

struct JSONRLTBets : JSONMessageBase {
    MESSAGE(JSONRLTBets, "IPRLTBets")
    List Bets{*this, "Bets"};
};

struct JSONRLTCallBets : JSONMessageBase {
    MESSAGE(JSONRLTCallBets, "IPRLTCallBets")
    List CallBets{*this, "CallBets"};
};

struct JSONRLTWinning : JSONMessageBase {
    MESSAGE(JSONRLTWinning, "IPRLTWinning")
    String BetType{*this, "BetType"};
    Number BetIndex{*this, "BetIndex"};
    JSONMsg::Chips Chips{*this, "Chips"};
};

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
