#pragma once

#include <boost/json/value.hpp>

#include "platform/event/EventDispatcher.h"
#include "poker/PokerRecords.h"

namespace poker {

// The data of the table's events. Seats have the server's numbers. Times are in milliseconds unless stated otherwise.
// An amount that the server didn't send is 0, unless the field is optional.

/// A player from the server's description of the table. `lastAmount` is the bet in front of the seat.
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

/// The player of this app takes a seat. The name is empty if a tournament has assigned the seat.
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

/// `status` is one of `PokerConstants::SeatStatus`.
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

/// The time that a seat has to act. For `UPDATE_TIMEBANK…` events, what is left of its time bank, in whole seconds.
struct SeatTime {
    int seatID;
    double time;
};

/// A warning that a player's time is running out, in stages from 1 to 3. `timeLeft` is −1 if there is none.
struct TurnWarning {
    int seatID;
    int stage;
    double timeLeft;
};

/// `CardValue` is 0 to 51, or −1 for a card that is face down.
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

/// `type` is a `BlindType`. `balance` is what the player has left, if the server sent it.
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

/// `actionType` is a `PlayerAction::Code`. `amount` is the total bet in front of the seat after the action.
struct SeatAction {
    int seatID, actionType;
    ChipType amount;
};

/// A message on the table or in the banner. An empty text removes the current one.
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

/// `type` is "NEXT_BREAK", "NEXT_STAKES_RAISE", "PLAYERS_LEFT", "PLAYER_RANK" or "STACKS".
struct GameStat {
    std::string type, str;
};

/// With an empty text and the colour 0, there is no note.
struct PlayerNote {
    std::string targetPlayerName;
    int colorValue = 0;
    std::string textValue;
};

struct HandHistoryEntry {
    std::string handID, handDescription;
    /// The details were shown before. If the player has closed them, they stay closed.
    bool isUpdate = false;
};

/// `buyer` has bought the gift `item` for `users`.
struct GiftPurchase {
    std::string item, buyer;
    std::vector<std::string> users;
};

/// Sent by a player's app to the others: the gift that is shown at the player's seat.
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

// The player's answers. The amount is empty for an action that has none.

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

/// The events of a poker table.
///
/// The message handler dispatches the server's messages as events on itself. The root of the table listens to them:
///
///     handler->on(PokerEvent::SET_DEALER_BUTTON, this, [this](int seatID) { table->moveDealerButton(seatID); });
///
/// The player's requests bubble from the buttons to the root, which calls the handler:
///
///     dispatchBubbling(PokerEvent::SEND_PLAYER_ACTION, {PlayerAction::PA_Call, amount});
///     on(PokerEvent::SEND_PLAYER_ACTION, this, [this](const ChosenAction& action) { … });
///
/// An event with only one value has no record for it. Most `int` values are seats.
struct PokerEvent {
    // Life cycle of the table.
    static constexpr EventType<> TABLE_READY{"TABLE_READY"};
    /// The server has sent the complete state of the table, after joining or reconnecting.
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
    /// `balance` is the bet in front of the seat. Only in this event, 0 removes the bet.
    static constexpr EventType<SeatAmount> UPDATE_SEAT_BET{"UPDATE_SEAT_BET"};
    static constexpr EventType<SeatAbsence> UPDATE_PLAYER_ABSENT{"UPDATE_PLAYER_ABSENT"};
    static constexpr EventType<SeatSitOut> HANDLE_SIT_INOUT{"HANDLE_SITIN_SITOUT"};
    /// The player has left the fast-fold pool temporarily. The value is always true.
    static constexpr EventType<bool> HANDLE_RUSH_SITOUT{"HANDLE_RUSH_SITOUT"};
    static constexpr EventType<> UPDATE_WAITLIST{"UPDATE_WAITLIST"};
    static constexpr EventType<int> TAKE_SEAT_REQUESTED{"TAKE_SEAT_REQUESTED"};
    static constexpr EventType<int> SHOW_SEAT_POPUP{"SHOW_SEAT_POPUP"};
    /// The value of these two is a screen slot, not a seat.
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
    /// The time that is left, in whole seconds.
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
    /// The last option is the one that is currently chosen.
    static constexpr EventType<std::vector<ITOption>> UPDATE_PLAYER_IT_ACTIONS{"UPDATE_IN_TURN_ACTION"};
    static constexpr EventType<SeatAction> UPDATE_PLAYER_ACTION{"UPDATE_PLAYER_ACTION"};
    static constexpr EventType<> HIDE_ALL_CONTROLS{"HIDE_ALL_CONTROLS"};
    static constexpr EventType<> HIDE_POST_OR_WAIT{"HIDE_POST_OR_WAIT"};
    static constexpr EventType<> SHOW_BUY_CHIPS{"SHOW_BUY_CHIPS"};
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

    // Messages and chat.
    static constexpr EventType<TableMessage> ON_TABLE_MESSAGE{"ON_TABLE_MESSAGE"};
    static constexpr EventType<ChatLine> CHAT_MESSAGE{"CHAT_MESSAGE"};
    static constexpr EventType<ChatRequest> SEND_CHAT{"SEND_CHAT"};
    static constexpr EventType<> CLOSE_TABLESTATUS{"CLOSE_TABLESTATUS"};
    /// The value is the number of the background.
    static constexpr EventType<int> BG_CHANGED{"BG_CHANGED"};

    // Notes, statistics and finished hands.
    static constexpr EventType<std::vector<PlayerNote>> UPDATE_PLAYER_NOTES{"UPDATE_PLAYER_NOTES"};
    static constexpr EventType<std::string> DELETE_PLAYER_NOTES{"DELETE_PLAYER_NOTES"};
    static constexpr EventType<PlayerNote> CHANGE_PLAYER_NOTE{"CHANGE_PLAYER_NOTE"};
    static constexpr EventType<PlayerNote> SEND_UPDATE_PLAYER_NOTE{"SEND_UPDATE_PLAYER_NOTE"};
    static constexpr EventType<int> NOTE_COLOR_SELECTED{"NOTE_COLOR_SELECTED"};
    /// Names and values of the statistics.
    static constexpr EventType<std::map<std::string, std::string>> UPDATE_PLAYER_STATS{"UPDATE_PLAYER_STATS"};
    static constexpr EventType<std::string> REQUEST_HAND_HISTORY{"REQUEST_HAND_HISTORY"};
    /// {"history": [{"hand", "trx"}]}
    static constexpr EventType<boost::json::value> RECEIVE_HAND_HISTORY{"RECEIVE_HAND_HISTORY"};
    static constexpr EventType<HandHistoryEntry> SHOW_HAND_HISTORY{"SHOW_HAND_HISTORY"};
    static constexpr EventType<> UPDATE_HAND_HISTORY{"UPDATE_HAND_HISTORY"};
    static constexpr EventType<BoardCard> UPDATE_HAND_HISTORY_HOLE_CARDS{"UPDATE_HAND_HISTORY_HOLE_CARDS"};
    static constexpr EventType<BoardCard> UPDATE_HAND_HISTORY_COMMUNITY{"UPDATE_HAND_HISTORY_COMMUNITY"};

    // Gifts and tips.
    static constexpr EventType<GiftPurchase> HANDLE_BUYING_VIRTUALGOODS{"HANDLE_BUYING_VIRTUALGOODS"};
    static constexpr EventType<PlayerGoods> UPDATE_VIRTUALGOODS{"UPDATE_VIRTUALGOODS"};
    static constexpr EventType<> SEND_VOZUDI_STATUS_UPDATE{"SEND_VOZUDI_STATUS_UPDATE"};
    static constexpr EventType<> DEALER_TIP_FAILED{"DEALER_TIP_FAILED"};
    static constexpr EventType<DealerTip> DEALER_TIP_SUCCESS{"DEALER_TIP_SUCCESS"};

    /// A button of the classic edition was clicked. The value is the button.
    static constexpr EventType<EventDispatcher*> BUTTON_CLICK{"BUTTON_CLICK"};

    // The player's requests to the server.
    static constexpr EventType<ChosenAction> SEND_PLAYER_ACTION{"SEND_PLAYER_ACTION"};
    /// The value is an `ITOption::Code`. `NONE` cancels the choice.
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

    // Events that this app never dispatches.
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
