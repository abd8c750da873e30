#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

struct JSONVPGSTableInfo : JSONMessageBase {
    MESSAGE(JSONVPGSTableInfo, "IPVPGSTableInfo")
    Flag WildDeuces{*this, "WildDeuces"};
    Chips Currency{*this, "Currency"};
    String TableState{*this, "TableState"};
    String HandID{*this, "HandID"};
    Number MinBetCoins{*this, "MinBetCoins"};
    String Denoms{*this, "Denoms"};
    Number MaxBetCoins{*this, "MaxBetCoins"};
    Flag UsesJoker{*this, "UsesJoker"};
};

struct JSONVPHandRankPayouts : JSONMessageBase {
    MESSAGE(JSONVPHandRankPayouts, "IPVPHandRankPayouts")
    List HandRankPayouts{*this, "HandRankPayouts"};
    Number Count{*this, "Count"};
};

struct JSONVPBetReq : JSONMessageBase {
    MESSAGE(JSONVPBetReq, "IPVPBetReq")
    Chips Balance{*this, "Balance"};
};

struct JSONVPBet : JSONMessageBase {
    MESSAGE(JSONVPBet, "IPVPBet")
    Number NumCoins{*this, "NumCoins"};
    Chips CoinValue{*this, "CoinValue"};
};

struct JSONVPBetAck : JSONMessageBase {
    MESSAGE(JSONVPBetAck, "IPVPBetAck")
    Chips Balance{*this, "Balance"};
};

struct JSONVPBetFail : JSONMessageBase {
    MESSAGE(JSONVPBetFail, "IPVPBetFail")
    String Msg{*this, "Msg"};
    Chips Balance{*this, "Balance"};
};

struct JSONVPDealCards : JSONMessageBase {
    MESSAGE(JSONVPDealCards, "IPVPDealCards")
    String Cards{*this, "Cards"};
};

struct JSONVPDiscardReq : JSONMessageBase {
    MESSAGE(JSONVPDiscardReq, "IPVPDiscardReq")
};

struct JSONVPDiscard : JSONMessageBase {
    MESSAGE(JSONVPDiscard, "IPVPDiscard")
    String Cards{*this, "Cards"};
};

struct JSONVPHandResult : JSONMessageBase {
    MESSAGE(JSONVPHandResult, "IPVPHandResult")
    String HandRank{*this, "HandRank"};
    String CoinsPayout{*this, "CoinsPayout"};
    String CoinsBalance{*this, "CoinsBalance"};
    Chips ChipsPayout{*this, "ChipsPayout"};
    Chips ChipsBalance{*this, "ChipsBalance"};
};

struct JSONVPStandBy : JSONMessageBase {
    MESSAGE(JSONVPStandBy, "IPVPStandBy")
    Flag TurnOn{*this, "TurnOn"};
};

using VideoPokerMessages =
    Messages<JSONVPGSTableInfo, JSONVPHandRankPayouts, JSONVPBetReq, JSONVPBet, JSONVPBetAck, JSONVPBetFail,
             JSONVPDealCards, JSONVPDiscardReq, JSONVPDiscard, JSONVPHandResult, JSONVPStandBy>;

}  // namespace connection
