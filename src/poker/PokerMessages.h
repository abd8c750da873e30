/*
 * Describes the JSON messages of a poker table as C++ types, so that other code works with fields
 * and needn't spell out keys. `MESSAGE` ties a struct to its name in the protocol, which is the
 * struct's name with "IP" in place of "JSON", and each field is bound to its message and to one
 * key. The entries of typed lists derive from `JSONMsg` and have no such name, except for notes,
 * whose entries are messages themselves. The structs contain no logic: `PokerMessageHandlerJSON`
 * decides what a message changes. `PokerMessages` at the end lists every message type declared
 * here, and a new one has to be added by hand.
 */
#pragma once

#include "connection/JSONMessageFactory.h"

namespace poker {

// Messages between the server of a poker table and the app, in addition to those of all tables. Seats have the server's
// numbers. A card is a number from 0 to 51, or −1 if this app may not see it. Actions, options and blinds have the
// codes of `PlayerAction`, `ITOption` and `BlindType`.

// ---------------------------------------------------------------- blinds and antes

struct JSONAutoPostBlind : JSONMessageBase {
    MESSAGE(JSONAutoPostBlind, "IPAutoPostBlind")
    Flag AutoPost{*this, "AutoPost"};
};

// The switch for antes has the key "Status", while the one for blinds has "AutoPost". The keys
// belong to the protocol, so they can't be made alike on this side alone.
struct JSONAutoPostAnte : JSONMessageBase {
    MESSAGE(JSONAutoPostAnte, "IPAutoPostAnte")
    Flag Status{*this, "Status"};
};

// Names a seat, which the request for a blind doesn't. That one has a type and a timeout instead.
struct JSONPostAnteReq : JSONMessageBase {
    MESSAGE(JSONPostAnteReq, "IPPostAnteReq")
    Chips Amount{*this, "Amount"};
    Number Seat{*this, "Seat"};
};

/// The app posts an ante, or the server reports that a player has posted one.
struct JSONPostAnte : JSONMessageBase {
    MESSAGE(JSONPostAnte, "IPPostAnte")
    Chips Amount{*this, "Amount"};
    // The handler's `setBalance` does nothing without a balance, so a missing value has to stay
    // distinct from a balance of 0.
    Chips Balance{*this, "Balance"};
    // The handler's `sendAnte` takes this flag along with the amount, so a refusal can be
    // expressed as a message of its own, with false here.
    Flag Accept{*this, "Accept"};
    Number Seat{*this, "Seat"};
    String Name{*this, "Name"};
    Chips TotalPot{*this, "TotalPot"};
};

struct JSONPostBlindReq : JSONMessageBase {
    MESSAGE(JSONPostBlindReq, "IPPostBlindReq")
    Chips Amount{*this, "Amount"};
    Number Timeout{*this, "Timeout"};
    Number Type{*this, "Type"};
};

// `Accept`, `Amount` and `Type` are the three values that the handler's `sendBlind` takes. The
// second version below has the same fields, and adds the total pot.
struct JSONPostBlindAck : JSONMessageBase {
    MESSAGE(JSONPostBlindAck, "IPPostBlindAck")
    Chips Amount{*this, "Amount"};
    Chips Balance{*this, "Balance"};
    Flag Accept{*this, "Accept"};
    Number Seat{*this, "Seat"};
    Number Type{*this, "Type"};
};

struct JSONPostBlindV2Ack : JSONMessageBase {
    MESSAGE(JSONPostBlindV2Ack, "IPPostBlindV2Ack")
    Chips Amount{*this, "Amount"};
    Chips Balance{*this, "Balance"};
    Flag Accept{*this, "Accept"};
    Number Seat{*this, "Seat"};
    Number Type{*this, "Type"};
    Chips TotalPot{*this, "TotalPot"};
};

// ---------------------------------------------------------------- deals

struct JSONButton : JSONMessageBase {
    // Both the new and the old seat are sent, so a reader can tell where the button came from
    // without remembering it.
    MESSAGE(JSONButton, "IPButton")
    Number Seat{*this, "Seat"};
    Number HandType{*this, "HandType"};
    Number OldSeat{*this, "OldSeat"};
};

struct JSONDealCards : JSONMessageBase {
    MESSAGE(JSONDealCards, "IPDealCards")
    struct Card : JSONMsg {
        using JSONMsg::JSONMsg;
        // The seat is repeated in each entry, because one message can deal to several seats.
        Number Seat{*this, "Seat"};
        Number Index{*this, "Index"};
        Number CardValue{*this, "CardValue"};
    };
    // The third argument names the object around each entry. The card 12 as the first card of seat
    // 3 is {"Card": {"Seat": 3, "Index": 0, "CardValue": 12}}.
    ListOf<Card> Cards{*this, "Cards", "Card"};
};

/// One face-up card for each seat decides who gets the dealer button.
struct JSONDealOneCard : JSONMessageBase {
    // For example, "03120745" gives card 12 to seat 3 and card 45 to seat 7. The leading zeros are
    // needed, because only the position separates the numbers.
    MESSAGE(JSONDealOneCard, "IPDealOneCard")
    String Cards{*this, "Cards"};  // four digits for each card: two for the seat, two for the value
};

// Deals a single card. The keys differ from those of `JSONDealCards`: "CardIndex" and "Card" here,
// "Index" and "CardValue" there.
struct JSONDealPlayerCard : JSONMessageBase {
    MESSAGE(JSONDealPlayerCard, "IPDealPlayerCard")
    Number Seat{*this, "Seat"};
    Number CardIndex{*this, "CardIndex"};
    Number Card{*this, "Card"};
};

struct JSONDealTableCard : JSONMessageBase {
    MESSAGE(JSONDealTableCard, "IPDealTableCard")
    Number Index{*this, "Index"};
    Number CardValue{*this, "CardValue"};
};

// ---------------------------------------------------------------- state of the table

struct PotEntry : JSONMsg {
    using JSONMsg::JSONMsg;
    // Shared by the description of the table and by `JSONPotStatus`, so a change to these fields
    // affects both messages.
    Chips Net{*this, "Net"};
    Chips Rake{*this, "Rake"};
    Chips Gross{*this, "Gross"};
};

/// A card whose index is its position in the list.
struct CardInPlace : JSONMsg {
    using JSONMsg::JSONMsg;
    // The order of the list carries information: in 12, 30, 7 the card 30 has index 1. Leaving out
    // an entry would shift all those behind it.
    Number Value{*this, "Value"};
};

struct JSONPokerGSTableInfo : JSONMessageBase {
    MESSAGE(JSONPokerGSTableInfo, "IPPokerGSTableInfo")
    Number Button{*this, "Button"};
    Number PlayerTurn{*this, "PlayerTurn"};
    Number NumRebuysLeft{*this, "NumRebuysLeft"};
    Flag GameInProgress{*this, "GameInProgress"};
    String HandID{*this, "HandID"};
    Flag AutoPostBlinds{*this, "AutoPostBlinds"};
    ListOf<PotEntry> PotStatus{*this, "PotStatus", "PotEntry"};
    // The handler's `updateBlinds` is a template that reads `SmallBlind`, `BigBlind` and `Ante` by
    // these names, and keeps the configured amount if a field yields nothing. Renaming one breaks
    // its use with this message.
    Chips SmallBlind{*this, "SmallBlind"};
    Chips BigBlind{*this, "BigBlind"};
    Chips Ante{*this, "Ante"};
    Chips BringIn{*this, "BringIn"};
};

struct JSONGSTableCards : JSONMessageBase {
    MESSAGE(JSONGSTableCards, "IPGSTableCards")
    ListOf<CardInPlace> Cards{*this, "Cards", "Card"};
};

struct JSONGSPlayerCards : JSONMessageBase {
    MESSAGE(JSONGSPlayerCards, "IPGSPlayerCards")
    Number Seat{*this, "Seat"};
    // A card that this app may not see has to keep its place as −1, or the cards behind it would
    // get wrong indices.
    ListOf<CardInPlace> Cards{*this, "Cards", "Card"};
};

// ---------------------------------------------------------------- actions

struct JSONPlayerActionReq : JSONMessageBase {
    MESSAGE(JSONPlayerActionReq, "IPPlayerActionReq")
    struct Action : JSONMsg {
        using JSONMsg::JSONMsg;
        Number Type{*this, "Type"};
        // The limits belong to one action and not to the whole request, so two actions in the same
        // list can have different ranges.
        Chips Min{*this, "Min"};
        Chips Max{*this, "Max"};
        Chips Pot{*this, "Pot"};
        Chips Inc{*this, "Inc"};
    };
    ListOf<Action> Actions{*this, "Actions", "Action"};
    Number Timeout{*this, "Timeout"};
    Number TimeBankLeft{*this, "TimeBankLeft"};  // milliseconds
};

struct JSONPlayerActionReqV2 : JSONMessageBase {
    // Unlike in the first version, the list is untyped: the fields of its entries aren't declared,
    // and code that reads them must know the keys itself.
    MESSAGE(JSONPlayerActionReqV2, "IPPlayerActionReqV2")
    List Actions{*this, "Actions"};
    Number Timeout{*this, "Timeout"};
    Number TimeBankLeft{*this, "TimeBankLeft"};
};

struct JSONPlayerAction : JSONMessageBase {
    MESSAGE(JSONPlayerAction, "IPPlayerAction")
    Chips Amount{*this, "Amount"};
    Chips Balance{*this, "Balance"};
    Number Action{*this, "Action"};
    Number BetCount{*this, "BetCount"};
    Number Seat{*this, "Seat"};
    Number ShowCard{*this, "ShowCard"};
};

/// `Amount` is the total bet in front of the seat after the action.
struct JSONPlayerActionV2 : JSONMessageBase {
    MESSAGE(JSONPlayerActionV2, "IPPlayerActionV2")
    Chips Amount{*this, "Amount"};
    // Because the amount is a total, a raise that adds 40 to a bet of 20 has the amount 60. The
    // chips that move are the difference to the earlier bet, 60 − 20 = 40.
    Chips Balance{*this, "Balance"};
    Number Action{*this, "Action"};
    Number BetCount{*this, "BetCount"};
    Number Seat{*this, "Seat"};
    Chips TotalPot{*this, "TotalPot"};
};

// Has no fields: its name alone is the information. The same goes for the other messages here that
// consist only of `MESSAGE`.
struct JSONPlayerActionAck : JSONMessageBase {
    MESSAGE(JSONPlayerActionAck, "IPPlayerActionAck")
};

struct JSONPlayerActionFail : JSONMessageBase {
    MESSAGE(JSONPlayerActionFail, "IPPlayerActionFail")
    String Msg{*this, "Msg"};
};

struct JSONActionInfo : JSONMessageBase {
    MESSAGE(JSONActionInfo, "IPActionInfo")
    List Actions{*this, "Actions"};
};

/// The actions that the player can choose before the turn.
struct JSONInTurnOptions : JSONMessageBase {
    MESSAGE(JSONInTurnOptions, "IPInTurnOptions")
    struct Option : JSONMsg {
        using JSONMsg::JSONMsg;
        Number Type{*this, "Type"};
        Chips Amount1{*this, "Amount1"};
        Chips Amount2{*this, "Amount2"};
        // Even the text "false" therefore disables the option. A reader that parses the word would
        // come to a different result.
        Object Disabled{*this, "Disabled"};  // evaluated as a boolean: any text that isn't empty is true
    };
    ListOf<Option> Options{*this, "Options", "Option"};
    Object Default{*this, "Default"};  // one option, without the "Option" object around it
};

struct JSONAdjustBet : JSONMessageBase {
    MESSAGE(JSONAdjustBet, "IPAdjustBet")
    Number Seat{*this, "Seat"};
    Chips Balance{*this, "Balance"};
    Chips BetAmount{*this, "BetAmount"};
    Chips ReturnAmount{*this, "ReturnAmount"};
};

// The fields of `JSONAdjustBet`, plus the total pot.
struct JSONAdjustBetV2 : JSONMessageBase {
    MESSAGE(JSONAdjustBetV2, "IPAdjustBetV2")
    Number Seat{*this, "Seat"};
    Chips Balance{*this, "Balance"};
    Chips BetAmount{*this, "BetAmount"};
    Chips ReturnAmount{*this, "ReturnAmount"};
    Chips TotalPot{*this, "TotalPot"};
};

struct JSONTimeBankTimeout : JSONMessageBase {
    MESSAGE(JSONTimeBankTimeout, "IPTimeBankTimeout")
    Number Seat{*this, "Seat"};
    // For example, 15000 stands for 15 seconds.
    Number TimeBankLeft{*this, "TimeBankLeft"};  // milliseconds
};

struct JSONPlayerUseTimeBank : JSONMessageBase {
    MESSAGE(JSONPlayerUseTimeBank, "IPPlayerUseTimeBank")
};

struct JSONSONextReq : JSONMessageBase {
    MESSAGE(JSONSONextReq, "IPSONextReq")
};

struct JSONSONextAck : JSONMessageBase {
    MESSAGE(JSONSONextAck, "IPSONextAck")
};

// The key of the explanation differs between the failures: "Text" here, "Msg" in
// `JSONPlayerActionFail` and "Reason" in `JSONTipDealerFail`.
struct JSONSONextFail : JSONMessageBase {
    MESSAGE(JSONSONextFail, "IPSONextFail")
    String Text{*this, "Text"};
};

// ---------------------------------------------------------------- pots and the showdown

struct JSONPotStatus : JSONMessageBase {
    MESSAGE(JSONPotStatus, "IPPotStatus")
    ListOf<PotEntry> PotStatus{*this, "PotStatus", "PotEntry"};
};

struct JSONPotWinners : JSONMessageBase {
    MESSAGE(JSONPotWinners, "IPPotWinners")
    Chips Total{*this, "Total"};
    // Untyped, in contrast to the second version, which declares the fields of an entry.
    List Pots{*this, "Pots"};
};

struct JSONPotWinnersV2 : JSONMessageBase {
    MESSAGE(JSONPotWinnersV2, "IPPotWinnersV2")
    struct Pot : JSONMsg {
        using JSONMsg::JSONMsg;
        // An entry names both a pot and a seat, so a pot that two seats share can be sent as two
        // entries with the same `PotIndex`.
        Number PotIndex{*this, "PotIndex"};
        Number Seat{*this, "Seat"};
        Chips Amount{*this, "Amount"};
        Chips Balance{*this, "Balance"};
    };
    Chips Total{*this, "Total"};
    ListOf<Pot> Pots{*this, "Pots", "Pot"};
};

struct JSONDrawPot : JSONMessageBase {
    MESSAGE(JSONDrawPot, "IPDrawPot")
    Flag Animate{*this, "Animate"};
};

struct JSONShowCardsReq : JSONMessageBase {
    MESSAGE(JSONShowCardsReq, "IPShowCardsReq")
    Number Timeout{*this, "Timeout"};
    Flag Loser{*this, "Loser"};
    Flag Winner{*this, "Winner"};
};

// Contains nothing but the decision. The handler's `sendShowCard` shows the cards unless it is
// told otherwise.
struct JSONShowCardsAck : JSONMessageBase {
    MESSAGE(JSONShowCardsAck, "IPShowCardsAck")
    Flag Show{*this, "Show"};
};

struct JSONShowPlayerCard : JSONMessageBase {
    MESSAGE(JSONShowPlayerCard, "IPShowPlayerCard")
    Number Seat{*this, "Seat"};
    Number CardIndex{*this, "CardIndex"};
    Number CardValue{*this, "CardValue"};
    // A number, although the other yes-or-no fields around it are flags, so it isn't read in the
    // same way.
    Number Fold{*this, "Fold"};
};

struct JSONMuckCards : JSONMessageBase {
    MESSAGE(JSONMuckCards, "IPMuckCards")
    Number Seat{*this, "Seat"};
};

struct JSONAutoMuck : JSONMessageBase {
    MESSAGE(JSONAutoMuck, "IPAutoMuck")
    Flag AutoMuck{*this, "AutoMuck"};
};

struct JSONWinningHand : JSONMessageBase {
    MESSAGE(JSONWinningHand, "IPWinningHand")
    struct Card : JSONMsg {
        using JSONMsg::JSONMsg;
        // −1 has two meanings in this message: here it stands for the board, but as a `Value` it
        // would be a card that this app may not see. Check the seat before using it to look up a
        // player.
        Number Seat{*this, "Seat"};  // −1 for the board
        Number Index{*this, "Index"};
        Number Value{*this, "Value"};
    };
    ListOf<Card> Cards{*this, "Cards", "Card"};
};

struct JSONNotableHandInfo : JSONMessageBase {
    MESSAGE(JSONNotableHandInfo, "IPNotableHandInfo")
    String NotableHandType{*this, "NotableHandType"};
    List Cards{*this, "Cards"};
    String HandDesc{*this, "HandDesc"};
    Number HandOdds{*this, "HandOdds"};
    Chips Winnings{*this, "Winnings"};
};

// ---------------------------------------------------------------- notes and tips

/// A request to change a note, and an entry in the list of notes.
struct JSONPlayerNoteCmd : JSONMessageBase {
    MESSAGE(JSONPlayerNoteCmd, "IPPlayerNoteCmd")
    String TaggedPlayerName{*this, "TaggedPlayerName"};
    // Sent as text, while the handler's `sendUpdatePlayerNote` takes a number, which has to be
    // formatted with the prefix: the colour 0 becomes "0x0". Together with an empty text, that
    // colour deletes the note.
    String Color{*this, "Color"};  // for example "0xff0000"; "0x0" for none
    String Text{*this, "Text"};
    String Command{*this, "Command"};
    String LastUpdate{*this, "LastUpdate"};
};

struct JSONPlayerNoteInfo : JSONMessageBase {
    // Both fields have the key "Notes" and thus refer to the same data, once as a plain list and
    // once as typed entries. If the key changes, it has to change in both.
    MESSAGE(JSONPlayerNoteInfo, "IPPlayerNoteInfo")
    List Notes{*this, "Notes"};
    ListOf<JSONPlayerNoteCmd> TypedNotes{*this, "Notes", "Note"};
};

// The handler's `sendTipDealerReq` can be called without an amount, so don't take this field for
// granted where the request is made.
struct JSONTipDealerReq : JSONMessageBase {
    MESSAGE(JSONTipDealerReq, "IPTipDealerReq")
    Chips Amount{*this, "Amount"};
};

struct JSONTipDealerFail : JSONMessageBase {
    MESSAGE(JSONTipDealerFail, "IPTipDealerFail")
    String Reason{*this, "Reason"};
};

struct JSONDealerTippedInfo : JSONMessageBase {
    MESSAGE(JSONDealerTippedInfo, "IPDealerTippedInfo")
    String Name{*this, "Name"};
    Number Seat{*this, "Seat"};
    Chips Amount{*this, "Amount"};
    Chips Balance{*this, "Balance"};
};

// ---------------------------------------------------------------- fast-fold

struct JSONGSRushInfo : JSONMessageBase {
    // The handler has a member `rushSetID` for a number of this kind, since it is needed beyond a
    // single message.
    MESSAGE(JSONGSRushInfo, "IPGSRushInfo")
    Number RushSetID{*this, "RushSetID"};
};

/// The player folds immediately, and moves to another table.
struct JSONRushFastFold : JSONMessageBase {
    MESSAGE(JSONRushFastFold, "IPRushFastFold")
};

struct JSONRushSitOut : JSONMessageBase {
    MESSAGE(JSONRushSitOut, "IPRushSitOut")
    String SitOutType{*this, "SitOutType"};
};

struct JSONRushSitOutAck : JSONMessageBase {
    MESSAGE(JSONRushSitOutAck, "IPRushSitOutAck")
    Number CustID{*this, "CustID"};
    String GameSession{*this, "GameSession"};
    String Reason{*this, "Reason"};
    Number Timeout{*this, "Timeout"};
};

using PokerMessages =
    Messages<JSONAutoPostBlind, JSONAutoPostAnte, JSONPostAnteReq, JSONPostAnte, JSONPostBlindReq, JSONPostBlindAck,
             JSONPostBlindV2Ack, JSONButton, JSONDealCards, JSONDealOneCard, JSONDealPlayerCard, JSONDealTableCard,
             JSONPokerGSTableInfo, JSONGSTableCards, JSONGSPlayerCards, JSONPlayerActionReq, JSONPlayerActionReqV2,
             JSONPlayerAction, JSONPlayerActionV2, JSONPlayerActionAck, JSONPlayerActionFail, JSONActionInfo,
             JSONInTurnOptions, JSONAdjustBet, JSONAdjustBetV2, JSONTimeBankTimeout, JSONPlayerUseTimeBank,
             JSONSONextReq, JSONSONextAck, JSONSONextFail, JSONPotStatus, JSONPotWinners, JSONPotWinnersV2, JSONDrawPot,
             JSONShowCardsReq, JSONShowCardsAck, JSONShowPlayerCard, JSONMuckCards, JSONAutoMuck, JSONWinningHand,
             JSONNotableHandInfo, JSONPlayerNoteCmd, JSONPlayerNoteInfo, JSONTipDealerReq, JSONTipDealerFail,
             JSONDealerTippedInfo, JSONGSRushInfo, JSONRushFastFold, JSONRushSitOut, JSONRushSitOutAck>;

}  // namespace poker
