/*
 * Declares the tournament messages and gathers them in TournamentMessages. A rebuy runs through
 * several of them: the info request is answered by an offer or a failure, the offer is followed by
 * JSONTournRebuyReq or JSONTournRebuyDecline, and the request ends in JSONTournRebuyAck or
 * JSONTournRebuyFail. Add-ons share these messages and are told apart by a flag. Wire names and
 * keys don't follow the C++ names everywhere, so they have to be checked one by one.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace connection {

// A tournament's details, blinds and standings; seating by the server; rebuys.

struct JSONGSTournamentInfo : JSONMessageBase {
    MESSAGE(JSONGSTournamentInfo, "IPGSTournamentInfo")
    Number TournamentID{*this, "TournamentID"};
    String TournamentName{*this, "TournamentName"};
    Flag RebuysOn{*this, "RebuysOn"};
    // Separate from RebuysOn: a tournament can have either, both or neither.
    Flag AddOnsOn{*this, "AddOnsOn"};
};

// Combines the overall state, the coming blinds and two player lists. The lists have different
// keys and types, so an entry of one can't be read as the other.
struct JSONTournStatusInfo : JSONMessageBase {
    MESSAGE(JSONTournStatusInfo, "IPTournStatusInfo")
    struct Player : JSONMsg {
        using JSONMsg::JSONMsg;
        String Name{*this, "Name"};
        Number Rank{*this, "Rank"};
        Number CustID{*this, "CustID"};
    };

    struct TopPlayer : JSONMsg {
        using JSONMsg::JSONMsg;
        // Text, while CustID in Player is a Number: convert one before matching players across the
        // lists.
        String TopCustID{*this, "TopCustID"};
        String TopName{*this, "TopName"};
        Number TopRank{*this, "TopRank"};
        Chips TopScore{*this, "TopScore"};
        Chips TopPrizeChips{*this, "TopPrizeChips"};
    };

    Number TournamentID{*this, "TournamentID"};
    String State{*this, "State"};
    Number NumActiveGames{*this, "NumActiveGames"};
    Number NumStandbyGames{*this, "NumStandbyGames"};
    Number NumPlayerLefts{*this, "NumPlayerLefts"};
    Flag InBreak{*this, "InBreak"};
    Number TimeToResume{*this, "TimeToResume"};
    Number TimeToNextBlind{*this, "TimeToNextBlind"};
    String NextBlindName{*this, "NextBlindName"};
    Number NextBlindLevel{*this, "NextBlindLevel"};
    // The coming blinds, without ante or bring-in; JSONTournUpBetting has those too.
    Chips NextSmallBlind{*this, "NextSmallBlind"};
    Chips NextBigBlind{*this, "NextBigBlind"};
    ListOf<Player> PlayersList{*this, "PlayersList", "Player"};
    // The first name is the list's and the second its entries'. The entry keys start with "Top",
    // unlike those in PlayersList.
    ListOf<TopPlayer> TopPlayers{*this, "TopPlayers", "TopPlayer"};
};

struct JSONTournUpBetting : JSONMessageBase {
    MESSAGE(JSONTournUpBetting, "IPTournUpBetting")
    Number Level{*this, "Level"};
    String BettingName{*this, "BettingName"};
    Chips SmallBlind{*this, "SmallBlind"};
    Chips BigBlind{*this, "BigBlind"};
    Chips Ante{*this, "Ante"};
    Chips BringIn{*this, "BringIn"};
};

struct JSONTournPlayerStanding : JSONMessageBase {
    MESSAGE(JSONTournPlayerStanding, "IPTournPlayerStanding")
    Flag Final{*this, "Final"};
    Number CustID{*this, "CustID"};
    Number TournamentID{*this, "TournamentID"};
    Chips Score{*this, "Score"};
    // Check the sign before showing this as a place: 3 is third place, but -4 means that the
    // player went out in round 4.
    Number Rank{*this, "Rank"};  // 0 or less if the player was eliminated: the negated round
    // Text, not Chips like Score, so it can't be used in sums as it is.
    String Prize{*this, "Prize"};
};

/// The server assigns a seat and chips to the player.
struct JSONTrnPlayerSitDownReq : JSONMessageBase {
    // The wire name lacks the "Trn" of the struct name.
    MESSAGE(JSONTrnPlayerSitDownReq, "IPPlayerSitDownReq")
    String Name{*this, "Name"};
    Number Seat{*this, "Seat"};
    // The type is qualified because the member has the same name. A plain "Chips Chips" would
    // change what Chips means inside the struct, which C++ doesn't allow.
    JSONMsg::Chips Chips{*this, "Chips"};
};

/// The server moves the player to another table. The app joins it with this token and name.
struct JSONTrnPlayerMoveReq : JSONMessageBase {
    // The wire name has "Game" where the struct has "Trn".
    MESSAGE(JSONTrnPlayerMoveReq, "IPGamePlayerMoveReq")
    String SessionToken{*this, "SessionToken"};
    String PlayerName{*this, "PlayerName"};
    // Must be split at "|" before use.
    String StrGD{*this, "StrGD"};  // description of the new table, separated by "|"
    Number Seat{*this, "Seat"};
    String Msg{*this, "Msg"};
};

struct JSONTournRebuyInfoReq : JSONMessageBase {
    MESSAGE(JSONTournRebuyInfoReq, "IPTournRebuyInfoReq")
};

// The offer: a list of rebuy choices, or an add-on whose size comes from AddOnAmount(). That is a
// method and not a field because the value is nested and has to be scaled.
struct JSONTournRebuyInfoAck : JSONMessageBase {
    MESSAGE(JSONTournRebuyInfoAck, "IPTournRebuyInfoAck")
    struct RebuyInfo : JSONMsg {
        using JSONMsg::JSONMsg;
        // The hyphen at the end belongs to the key in all three fields; without it the lookup
        // would ask for another key.
        Flag Enabled{*this, "Enabled-"};
        Chips Amount{*this, "Amount-"};
        String Display{*this, "Display-"};
    };

    ListOf<RebuyInfo> RebuyInfos{*this, "RebuyInfos", "RebuyInfo"};
    Flag AddOn{*this, "AddOn"};
    Number NumRebuysLeft{*this, "NumRebuysLeft"};
    Number TODisplay{*this, "TODisplay"};

    /// The number of chips in an add-on, in whole units. 0 for a rebuy.
    double AddOnAmount() const;
};

struct JSONTournRebuyInfoFail : JSONMessageBase {
    MESSAGE(JSONTournRebuyInfoFail, "IPTournRebuyInfoFail")
    String Text{*this, "Text"};
};

// AddOn selects what is bought, so one request serves rebuys and add-ons.
struct JSONTournRebuyReq : JSONMessageBase {
    MESSAGE(JSONTournRebuyReq, "IPTournRebuyReq")
    Flag AddOn{*this, "AddOn"};
    Chips Amount{*this, "Amount"};
};

struct JSONTournRebuyDecline : JSONMessageBase {
    MESSAGE(JSONTournRebuyDecline, "IPTournRebuyDecline")
};

struct JSONTournRebuyAck : JSONMessageBase {
    MESSAGE(JSONTournRebuyAck, "IPTournRebuyAck")
    String PlayerName{*this, "PlayerName"};
    // The key is "IsAddOn" here but "AddOn" in the request and the offer.
    Flag IsAddOn{*this, "IsAddOn"};
    Chips Balance{*this, "Balance"};
};

struct JSONTournRebuyFail : JSONMessageBase {
    MESSAGE(JSONTournRebuyFail, "IPTournRebuyFail")
    String Text{*this, "Text"};
};

struct JSONTournRebuyPeriodOver : JSONMessageBase {
    MESSAGE(JSONTournRebuyPeriodOver, "IPTournRebuyPeriodOver")
};

struct JSONTournRegReqV2 : JSONMessageBase {
    // MESSAGE_NAMED takes one more string than MESSAGE. Here both strings are the same.
    MESSAGE_NAMED(JSONTournRegReqV2, "IPTournRegReqV2", "IPTournRegReqV2")
    Number TID{*this, "TID"};
    Number BuyinID{*this, "BuyinID"};
    String Password{*this, "Password"};
};

using TournamentMessages =
    Messages<JSONGSTournamentInfo, JSONTournStatusInfo, JSONTournUpBetting, JSONTournPlayerStanding,
             JSONTrnPlayerSitDownReq, JSONTrnPlayerMoveReq, JSONTournRebuyInfoReq, JSONTournRebuyInfoAck,
             JSONTournRebuyInfoFail, JSONTournRebuyReq, JSONTournRebuyDecline, JSONTournRebuyAck, JSONTournRebuyFail,
             JSONTournRebuyPeriodOver, JSONTournRegReqV2>;

}  // namespace connection
