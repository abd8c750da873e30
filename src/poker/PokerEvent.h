#pragma once

#include <boost/json/value.hpp>
#include <map>
#include <string>
#include <vector>

#include "platform/event/EventDispatcher.h"
#include "poker/PokerRecords.h"

namespace poker {

// What comes with the table's events. Seats have the server's numbers, and times are milliseconds where nothing else
// stands. An amount that the server left out is 0, unless it may be absent.

/// A player as the table's description tells him. `lastAmount` lies before his seat.
struct SeatedPlayer {
    int seat = 0;
    std::string name;
    ChipType seatBalance;
    int lastAction = PlayerAction::PA_None;
    ChipType lastAmount;
    bool sittingOut = false;
    int blind = 0;
    bool winner = false;
    int avatarID = 0;
};

/// The player himself takes a seat. The name is empty when a tournament has seated him.
struct HumanPlayer {
    int seatID;
    std::string playerName;
};

struct SeatName {
    int seatID;
    std::string name;
    int avatarID;
};

struct SeatAmount {
    int seatID;
    ChipType balance;
};

/// One of `PokerConstants::SeatStatus`.
struct SeatState {
    int seatID;
    int status;
};

struct SeatAbsence {
    int seatID;
    bool absent;
};

struct SeatSitOut {
    int seatID;
    bool sittingOut;
};

/// A seat's time to act, or with `UPDATE_TIMEBANK…` the whole seconds of its time bank.
struct SeatTime {
    int seatID;
    double time;
};

/// How far a player's time has run out: stages 1, 2 and 3. `timeLeft` is −1 when there is none.
struct TurnWarning {
    int seatID;
    int stage;
    double timeLeft;
};

/// A card by its code: 0 to 51, or −1 for one whose face isn't seen.
struct DealtCard {
    int Seat, Index, CardValue;
};

struct BoardCard {
    int cardIndex, cardValue;
};

struct SeatCards {
    int seatID;
    std::vector<int> cards;
};

struct ShownCard {
    int seatID, cardIndex, cardValue;
    bool fold;
};

struct ShowCardsQuestion {
    double timeout;
    bool msgLose, msgWin;
};

/// A blind, by its `BlindType`. The balance is what the player has left, if the server told it.
struct PostedBlind {
    int seatID;
    ChipType amount;
    int type;
    std::optional<ChipType> balance;
};

struct BlindRequest {
    ChipType amount;
    int type;
    double timeout;
};

/// What a seat did, by its code in `PlayerAction`. `amount` is all that lies before the seat now.
struct SeatAction {
    int seatID, actionType;
    ChipType amount;
};

/// For the felt and the banner. They hide an empty text, and one without time.
struct TableMessage {
    std::string text;
    double timeout;
};

/// `type` is one of `connection::GameChat`.
struct ChatLine {
    std::string text;
    int type;
    std::string source;
};

/// `type` says which figure it is: "NEXT_BREAK", "NEXT_STAKES_RAISE", "PLAYERS_LEFT", "PLAYER_RANK" or "STACKS".
struct GameStat {
    std::string type, str;
};

/// A note without a text and in black is none.
struct PlayerNote {
    std::string targetPlayerName;
    int colorValue = 0;
    std::string textValue;
};

struct HandOfHistory {
    std::string handID, handDescription;
};

/// A player gives something to others, or to himself.
struct GiftPurchase {
    std::string item, buyer;
    std::vector<std::string> users;
};

/// What a player's app tells the others: which virtual good he shows.
struct PlayerGoods {
    std::string vg;
    int seatID;
    bool hide_achievements;
};

struct DealerTip {
    int seatID;
    ChipType amount;
    std::string tipper;
};

// The player's answers. An amount is absent for an action that has none.

struct ChosenAction {
    int actionType;
    std::optional<ChipType> amount;
};

struct BlindAnswer {
    bool accept;
    ChipType amount;
    int blindtype;
};

struct AnteAnswer {
    bool accept;
    ChipType amount;
};

/// `gameMode` is one of `GameJoinMode`.
struct AutoJoin {
    int gameMode, seatID;
};

struct ChatRequest {
    std::string msg;
    int type;
};

/// All that the objects of one poker table tell each other.
///
/// The message handler raises on itself what the server says, and the table's root hears it there:
///
///     handler->on(PokerEvent::SET_DEALER_BUTTON, this, [this](int seatID) { table->moveDealerButton(seatID); });
///
/// What the player wants rises from his buttons through the display tree to the root, which calls the handler:
///
///     dispatchBubbling(PokerEvent::SEND_PLAYER_ACTION, {PlayerAction::PA_Call, amount});
///     on(PokerEvent::SEND_PLAYER_ACTION, this, [this](const ChosenAction& action) { … });
///
/// An event that tells one thing comes with just that: most of those with an `int` tell a seat.
struct PokerEvent {
    // The table's life.
    static constexpr EventType<> TABLE_READY{"TABLE_READY"};
    /// The table has been told whole: after joining, and after every new line.
    static constexpr EventType<> MSG_HANDLER_READY{"MSG_HANDLER_READY"};
    static constexpr EventType<> INIT_RUSH_TABLE{"INIT_RUSH_TABLE"};
    static constexpr EventType<> MOVE_RUSH_TABLE{"MOVE_RUSH_TABLE"};
    static constexpr EventType<> TOURNAMENT_MOVE_TABLES{"TOURNAMENT_MOVE_TABLES"};
    static constexpr EventType<> END_HAND_CLEANUP{"END_HAND_CLEANUP"};
    static constexpr EventType<> END_ROUND_CLEANUP{"END_ROUND_CLEANUP"};
    static constexpr EventType<> CLOSE_CLICKED{"CLOSE_CLICKED"};
    static constexpr EventType<> AUDIO_CLICKED{"AUDIO_CLICKED"};

    // Seats and players.
    static constexpr EventType<HumanPlayer> SEAT_HUMAN_PLAYER{"SEAT_HUMAN_PLAYER"};
    static constexpr EventType<SeatedPlayer> SET_PLAYER_STATUS{"SET_PLAYER_STATUS"};
    static constexpr EventType<int> SET_SEAT_OPEN{"SET_SEAT_OPEN"};
    static constexpr EventType<int> SET_SEAT_CLOSED{"SET_SEAT_CLOSED"};
    static constexpr EventType<int> SET_SEAT_RESERVED{"SET_SEAT_RESERVED"};
    static constexpr EventType<> SET_SEAT_OPEN_CLAIM_FAIL{"SET_SEAT_OPEN_CLAIM_FAIL"};
    static constexpr EventType<> PICK_OPEN_SEAT{"PICK_OPEN_SEAT"};
    static constexpr EventType<> SHOW_OPEN_SEATS{"SHOW_OPEN_SEATS"};
    static constexpr EventType<> HIDE_OPEN_SEATS{"HIDE_OPEN_SEATS"};
    static constexpr EventType<SeatName> UPDATE_SEAT_NAME{"UPDATE_SEAT_NAME"};
    static constexpr EventType<SeatAmount> UPDATE_SEAT_BALANCE{"UPDATE_SEAT_BALANCE"};
    static constexpr EventType<SeatState> UPDATE_SEAT_STATUS{"UPDATE_SEAT_STATUS"};
    /// `balance` is what lies before the seat. Only here 0 takes it away.
    static constexpr EventType<SeatAmount> UPDATE_SEAT_BET{"UPDATE_SEAT_BET"};
    static constexpr EventType<SeatAbsence> UPDATE_PLAYER_ABSENT{"UPDATE_PLAYER_ABSENT"};
    static constexpr EventType<SeatSitOut> HANDLE_SIT_INOUT{"HANDLE_SITIN_SITOUT"};
    /// True, always: the player has left the fast-fold pool for a while.
    static constexpr EventType<bool> HANDLE_RUSH_SITOUT{"HANDLE_RUSH_SITOUT"};
    static constexpr EventType<> UPDATE_WAITLIST{"UPDATE_WAITLIST"};
    static constexpr EventType<int> TAKE_SEAT_REQUESTED{"TAKE_SEAT_REQUESTED"};
    static constexpr EventType<int> SHOW_SEAT_POPUP{"SHOW_SEAT_POPUP"};
    /// These two tell the place on the screen, not the seat.
    static constexpr EventType<int> SIT_ME_HERE{"SIT_ME_HERE"};
    static constexpr EventType<int> TAKE_NOTE_CLICKED{"TAKE_NOTE_CLICKED"};
    static constexpr EventType<std::string> TAKE_NOTE_ON_THIS_GUY{"TAKE_NOTE_ON_THIS_GUY"};

    // Turns, timers and the time bank.
    static constexpr EventType<int> SET_CURRENT_PLAYER_TURN{"SET_CURRENT_PLAYER_TURN"};
    static constexpr EventType<int> HIGHLIGHT_CURRENT_PLAYER{"HIGHLIGHT_CURRENT_PLAYER"};
    static constexpr EventType<SeatTime> SET_PLAYER_ACTION_TIMEOUT{"SET_PLAYER_ACTION_TIMEOUT"};
    static constexpr EventType<> HIDE_ALL_PLAYER_TIMERS{"HIDE_ALL_PLAYER_TIMERS"};
    static constexpr EventType<TurnWarning> SHOW_TIMER{"SHOW_TIMER"};
    static constexpr EventType<int> SET_DEALER_BUTTON{"SET_DEALER_BUTTON"};
    /// With the whole seconds that are left.
    static constexpr EventType<int> SHOW_TIMEBANK{"SHOW_TIMEBANK"};
    static constexpr EventType<SeatTime> UPDATE_TIMEBANK{"UPDATE_TIMEBANK"};
    static constexpr EventType<> HIDE_TIMEBANK{"HIDE_TIMEBANK"};
    static constexpr EventType<SeatTime> UPDATE_TIMEBANK_ON_SEAT{"UPDATE_TIMEBANK_ON_SEAT"};
    static constexpr EventType<> ACTIVATE_TIMEBANK{"ACTIVATE_TIMEBANK"};

    // Cards.
    static constexpr EventType<std::vector<DealtCard>> DEAL_CARDS{"DEAL_CARDS"};
    static constexpr EventType<BoardCard> DEAL_COMMUNITY_CARD{"DEAL_COMMUTNITY_CARD"};
    static constexpr EventType<std::vector<DealtCard>> DEAL_FOR_BUTTON{"DEAL_FOR_BUTTON"};
    static constexpr EventType<SeatCards> UPDATE_PLAYER_CARDS{"UPDATE_PLAYER_CARDS"};
    static constexpr EventType<std::vector<int>> SHOW_COMMUNITY_CARDS{"SHOW_COMMUNITY_CARDS"};
    static constexpr EventType<> HIDE_COMMUNITY_CARDS{"HIDE_COMMUNITY_CARDS"};
    static constexpr EventType<ShownCard> SHOW_HOLE_CARDS{"SHOW_HOLE_CARDS"};
    static constexpr EventType<ShowCardsQuestion> ASK_TO_SHOW_HOLE_CARDS{"ASK_TO_SHOW_HOLE_CARDS"};
    static constexpr EventType<int> MUCK_CARDS{"MUCK_CARDS"};
    static constexpr EventType<std::vector<WinningCard>> SHOW_WINNING_HAND{"SHOW_WINNING_HAND"};
    static constexpr EventType<std::string> UPDATE_CURRENT_HAND_STATUS{"UPDATE_CURRENT_HAND_STATUS"};
    static constexpr EventType<> HIDE_HAND_RANK{"HIDE_HAND_RANK"};
    static constexpr EventType<std::string> SET_CURRENT_HAND_ID{"SET_CURRENT_HAND_ID"};

    // Pots, blinds and bets.
    static constexpr EventType<std::vector<Pot>> UPDATE_CURRENT_POTS{"UPDATE_CURRENT_POTS"};
    static constexpr EventType<ChipType> UPDATE_TOTAL_POT{"UPDATE_TOTAL_POT"};
    static constexpr EventType<std::vector<PotWinners>> UPDATE_WINNER_POTS{"UPDATE_WINNER_POTS"};
    static constexpr EventType<BlindRequest> BLIND_REQUEST{"BLIND_REQUEST"};
    static constexpr EventType<PostedBlind> BLIND_POSTED{"BLIND_POSTED"};
    static constexpr EventType<ChipType> UPDATE_CURRENT_BET{"UPDATE_CURRENT_BET"};
    static constexpr EventType<ChipType> BET_SLIDER_BET{"BET_SLIDER_BET"};

    // The player's controls.
    static constexpr EventType<std::vector<PlayerAction>> UPDATE_PLAYER_ACTIONS{"UPDATE_PLAYER_ACTIONS"};
    /// The last one is what is chosen already.
    static constexpr EventType<std::vector<ITOption>> UPDATE_PLAYER_IT_ACTIONS{"UPDATE_IN_TURN_ACTION"};
    static constexpr EventType<SeatAction> UPDATE_PLAYER_ACTION{"UPDATE_PLAYER_ACTION"};
    static constexpr EventType<> HIDE_ALL_CONTROLS{"HIDE_ALL_CONTROLS"};
    static constexpr EventType<> HIDE_POST_OR_WAIT{"HIDE_POST_OR_WAIT"};
    static constexpr EventType<> SHOW_BUY_CHIPS{"SHOW_BUY_CHIPS"};
    /// The player has no seat, or has it no more.
    static constexpr EventType<> HIDE_BUY_CHIPS{"HIDE_BUY_CHIPS"};
    static constexpr EventType<bool> SET_AUTOMUCK{"SET_AUTOMUCK"};
    static constexpr EventType<bool> SET_AUTOPOST{"SET_AUTOPOST"};
    static constexpr EventType<bool> SHOW_FOLD_TO_ANY_BET{"SHOW_FOLD_TO_ANY_BET"};
    static constexpr EventType<> SHOW_SIT_OUT{"SHOW_SIT_OUT"};
    static constexpr EventType<> SEND_FOLD_TO_ANY{"SEND_FOLD_TO_ANY"};

    // Tournaments.
    static constexpr EventType<TableMessage> TOURNAMENT_MESSAGE{"TOURNAMENT_MESSAGE"};
    static constexpr EventType<> TOURNAMENT_SHOW_LOBBY_BUTTON{"TOURNAMENT_SHOW_LOBBY_BUTTON"};
    static constexpr EventType<> TOURNAMENT_SHOW_FINAL_TABLE{"TOURNAMENT_SHOW_FINAL_TABLE"};
    static constexpr EventType<std::string> UPDATE_TOURNAMENT_STATS{"UPDATE_TOURNAMENT_STATS"};
    static constexpr EventType<GameStat> UPDATE_GAME_STATS{"UPDATE_GAME_STATS"};
    static constexpr EventType<> UPDATE_TABLE_LABEL{"UPDATE_TABLE_LABEL"};
    static constexpr EventType<> SHOW_REBUY_OPTIONS{"SHOW_REBUY_OPTIONS"};
    static constexpr EventType<> HIDE_REBUY_OPTIONS{"HIDE_REBUY_OPTIONS"};
    static constexpr EventType<> SHOW_ADDON_OPTIONS{"SHOW_ADDON_OPTIONS"};
    static constexpr EventType<> HIDE_ADDON_OPTIONS{"HIDE_ADDON_OPTIONS"};

    // What can be read at the table.
    static constexpr EventType<TableMessage> ON_TABLE_MESSAGE{"ON_TABLE_MESSAGE"};
    static constexpr EventType<ChatLine> CHAT_MESSAGE{"CHAT_MESSAGE"};
    static constexpr EventType<ChatRequest> SEND_CHAT{"SEND_CHAT"};
    static constexpr EventType<> CLOSE_TABLESTATUS{"CLOSE_TABLESTATUS"};
    /// With the background's number.
    static constexpr EventType<int> BG_CHANGED{"BG_CHANGED"};

    // Notes, statistics and finished hands.
    static constexpr EventType<std::vector<PlayerNote>> UPDATE_PLAYER_NOTES{"UPDATE_PLAYER_NOTES"};
    static constexpr EventType<std::string> DELETE_PLAYER_NOTES{"DELETE_PLAYER_NOTES"};
    static constexpr EventType<PlayerNote> CHANGE_PLAYER_NOTE{"CHANGE_PLAYER_NOTE"};
    static constexpr EventType<PlayerNote> SEND_UPDATE_PLAYER_NOTE{"SEND_UPDATE_PLAYER_NOTE"};
    static constexpr EventType<int> NOTE_COLOR_SELECTED{"NOTE_COLOR_SELECTED"};
    /// The figures' names and texts.
    static constexpr EventType<std::map<std::string, std::string>> UPDATE_PLAYER_STATS{"UPDATE_PLAYER_STATS"};
    static constexpr EventType<std::string> REQUEST_HAND_HISTORY{"REQUEST_HAND_HISTORY"};
    /// {"history": [{"hand", "trx"}]}
    static constexpr EventType<boost::json::value> RECEIVE_HAND_HISTORY{"RECEIVE_HAND_HISTORY"};
    static constexpr EventType<HandOfHistory> SHOW_HAND_HISTORY{"SHOW_HAND_HISTORY"};
    static constexpr EventType<> UPDATE_HAND_HISTORY{"UPDATE_HAND_HISTORY"};
    static constexpr EventType<BoardCard> UPDATE_HAND_HISTORY_HOLE_CARDS{"UPDATE_HAND_HISTORY_HOLE_CARDS"};
    static constexpr EventType<BoardCard> UPDATE_HAND_HISTORY_COMMUNITY{"UPDATE_HAND_HISTORY_COMMUNITY"};

    // Gifts and tips.
    static constexpr EventType<GiftPurchase> HANDLE_BUYING_VIRTUALGOODS{"HANDLE_BUYING_VIRTUALGOODS"};
    static constexpr EventType<PlayerGoods> UPDATE_VIRTUALGOODS{"UPDATE_VIRTUALGOODS"};
    static constexpr EventType<> SEND_VOZUDI_STATUS_UPDATE{"SEND_VOZUDI_STATUS_UPDATE"};
    static constexpr EventType<> DEALER_TIP_FAILED{"DEALER_TIP_FAILED"};
    static constexpr EventType<DealerTip> DEALER_TIP_SUCCESS{"DEALER_TIP_SUCCESS"};

    /// A button of the classic edition, with itself.
    static constexpr EventType<EventDispatcher*> BUTTON_CLICK{"BUTTON_CLICK"};

    // What the player asks of the server.
    static constexpr EventType<ChosenAction> SEND_PLAYER_ACTION{"SEND_PLAYER_ACTION"};
    /// With a code of `ITOption`: `NONE` takes the choice back.
    static constexpr EventType<int> SEND_IN_TURN_ACTION{"SEND_IN_TURN_ACTION"};
    static constexpr EventType<BlindAnswer> SEND_POST_BLIND{"SEND_POST_BLIND"};
    static constexpr EventType<AnteAnswer> SEND_POST_ANTE{"SEND_POST_ANTE"};
    static constexpr EventType<AutoJoin> SEND_AUTOJOIN{"SEND_AUTOJOIN"};
    static constexpr EventType<bool> SEND_AUTOPOST{"SEND_AUTOPOST"};
    static constexpr EventType<bool> SEND_AUTOMUCK{"SEND_AUTOMUCK"};
    static constexpr EventType<> SEND_SIT_IN_RUSH_REQUEST{"SEND_SIT_IN_RUSH_REQUEST"};
    static constexpr EventType<> SEND_SIT_IN_REQUEST{"SEND_SIT_IN_REQUEST"};
    static constexpr EventType<> SEND_SIT_OUT_REQUEST{"SEND_SIT_OUT_REQUEST"};
    static constexpr EventType<> SEND_REBUY_REQUEST{"SEND_REBUY_REQUEST"};
    static constexpr EventType<> SEND_TOURN_REBUY_REQUEST{"SEND_TOURN_REBUY_REQUEST"};
    static constexpr EventType<bool> SEND_SHOW_CARDS{"SEND_SHOW_CARDS"};
    static constexpr EventType<> SEND_QUICK_FOLD{"SEND_QUICK_FOLD"};

    // Names of the table's vocabulary that nobody raises here.
    static constexpr EventType<> CLOSE_HANDHISTORY{"CLOSE_HANDHISTORY"};
    static constexpr EventType<> PLAY_SOUND{"PLAY_SOUND"};
    static constexpr EventType<> STOP_SOUND{"STOP_SOUND"};
    static constexpr EventType<> FADE_SOUND{"FADE_SOUND"};
    static constexpr EventType<> LOOP_SOUND{"LOOP_SOUND"};
    static constexpr EventType<> AUDIO_CLICK{"AUDIO_CLICK"};
    static constexpr EventType<> CLOSE_CLICK{"CLOSE_CLICK"};
    static constexpr EventType<> BUTTON_MOUSEOUT{"BUTTON_MOUSEOUT"};
    static constexpr EventType<> BUTTON_MOUSEOVER{"BUTTON_MOUSEOVER"};
    static constexpr EventType<> TOURNAMENT_LAUNCH_OBSERVE_TABLE{"TOURNAMENT_LAUNCH_OBSERVE_TABLE"};
    static constexpr EventType<> MERGE_STACKS_TO_POT{"MERGE_STACKS_TO_POT"};
    static constexpr EventType<> SEND_TIP_DEALER_REQUEST{"SEND_TIP_DEALER_REQUEST"};
    static constexpr EventType<> SHOW_GIFTSHOP{"SHOW_GIFTSHOP"};
    static constexpr EventType<> SHOW_PLAYER_PROFILE{"SHOW_PLAYER_PROFILE"};
    static constexpr EventType<> SETTINGS_CLICKED{"SETTINGS_CLICKED"};
};

}  // namespace poker
