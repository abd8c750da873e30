/*
 * Declares the messages of a video poker hand and gathers them in VideoPokerMessages. A hand goes
 * from the bet request and bet through the dealt cards and the discards to the result. Table rules
 * and payouts have messages of their own. Three structs replace the inherited toString() with
 * their own text.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// Cards are comma-separated numbers: 0 to 51 by suit (clubs, spades, hearts, diamonds) and then by rank from two to
// ace; 52 is the joker.

struct JSONVPGSTableInfo : JSONMessageBase {
    MESSAGE(JSONVPGSTableInfo, "IPVPGSTableInfo")
    Flag WildDeuces{*this, "WildDeuces"};
    Chips Currency{*this, "Currency"};
    String TableState{*this, "TableState"};
    String HandID{*this, "HandID"};
    Number MinBetCoins{*this, "MinBetCoins"};
    // "5,25,100" stands for coins of 0.05, 0.25 and 1.00.
    String Denoms{*this, "Denoms"};  // coin values in hundredths, comma-separated
    Number MaxBetCoins{*this, "MaxBetCoins"};
    Flag UsesJoker{*this, "UsesJoker"};

protected:
    std::string toString() const override;
};

struct JSONVPHandRankPayouts : JSONMessageBase {
    MESSAGE(JSONVPHandRankPayouts, "IPVPHandRankPayouts")
    struct Row : JSONMsg {
        using JSONMsg::JSONMsg;
        String HandRank{*this, "HandRank"};
        String HandRankName{*this, "HandRankName"};
        // The entry for n coins is at index n - 1: in "250,500,750", two coins pay 500.
        String Payouts{*this, "Payouts"};  // for one coin, two coins and so on, comma-separated
    };

    // Given without a name for the entries, unlike the lists in the table and tournament messages.
    ListOf<Row> HandRankPayouts{*this, "HandRankPayouts"};
    Number Count{*this, "Count"};

protected:
    std::string toString() const override;
};

struct JSONVPBetReq : JSONMessageBase {
    MESSAGE(JSONVPBetReq, "IPVPBetReq")
    Chips Balance{*this, "Balance"};
};

// The bet is split into a number of coins and the value of one coin, so neither field is the whole
// stake.
struct JSONVPBet : JSONMessageBase {
    MESSAGE(JSONVPBet, "IPVPBet")
    Number NumCoins{*this, "NumCoins"};
    Chips CoinValue{*this, "CoinValue"};
};

struct JSONVPBetAck : JSONMessageBase {
    MESSAGE(JSONVPBetAck, "IPVPBetAck")
    Chips Balance{*this, "Balance"};
};

// Carries the balance as well, so the display can be corrected after a refused bet.
struct JSONVPBetFail : JSONMessageBase {
    MESSAGE(JSONVPBetFail, "IPVPBetFail")
    String Msg{*this, "Msg"};
    Chips Balance{*this, "Balance"};
};

// Dividing a card by 13 gives the suit and the remainder gives the rank: 27 is suit 2, rank 1, the
// three of hearts. Test for 52 first, as the joker would give a fifth suit.
struct JSONVPDealCards : JSONMessageBase {
    MESSAGE(JSONVPDealCards, "IPVPDealCards")
    String Cards{*this, "Cards"};
};

struct JSONVPDiscardReq : JSONMessageBase {
    MESSAGE(JSONVPDiscardReq, "IPVPDiscardReq")
};

struct JSONVPDiscard : JSONMessageBase {
    // Card numbers, not positions: holding the first three of "0,13,26,5,9" means sending "5,9".
    MESSAGE(JSONVPDiscard, "IPVPDiscard")
    String Cards{*this, "Cards"};  // the discarded cards
};

// Gives payout and balance twice, in coins as text and as Chips. Don't mix the two units.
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

protected:
    // A fixed text, so TurnOn doesn't show in it.
    std::string toString() const override { return "JSONVPStandBy"; }
};

using VideoPokerMessages =
    Messages<JSONVPGSTableInfo, JSONVPHandRankPayouts, JSONVPBetReq, JSONVPBet, JSONVPBetAck, JSONVPBetFail,
             JSONVPDealCards, JSONVPDiscardReq, JSONVPDiscard, JSONVPHandResult, JSONVPStandBy>;

}  // namespace connection
