/*
 * Turns the server's messages about seats, forced bets and turns into PokerEvents for the table,
 * and answers some requests without asking the player. onPlayersMessage picks a handler by message
 * type, and the handler updates shared state before it dispatches events. That state is mainly
 * `config` (whether and where the player sits, table kind, automatic posting), `names` by seat,
 * and `currentActions`, the choices last offered. Handlers that take the player's own seat away
 * must test for ownership first, because loseSeat() erases the seat number, and they offer free
 * seats last.
 */
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/SoundManager.h"
#include "core/ViewportEvent.h"
#include "poker/MessageReaders.h"
#include "poker/PokerMessageHandlerJSON.h"
#include "shell/MobileWindowManager.h"

namespace poker {

namespace {

/// The sound and the name of each stage in which the player's time runs out.
struct Warning {
    // `sound` is the key given to SoundManager; `kind` is the name passed to the viewport event
    // and to the window's tab.
    const char *sound, *kind;
};
// The order matters: onJSONPlayerTimeout reads stage 1 from index 0 and stage 2 from index 1, and
// uses index 2 for other stages.
constexpr Warning WARNINGS[] = {
    {"yourTurnWarning1", "warning1"}, {"yourTurnWarning2", "warning2"}, {"playerTimedOut", "timed_out"}};

// Copies an option from the message into a record. A missing Disabled field counts as enabled,
// although a default-constructed ITOption is disabled.
ITOption read(const JSONInTurnOptions::Option& option, bool isDefault) {
    const auto* disabled = option.Disabled();
    return {.type = option.Type.toInt(),
            .disabled = disabled && isTruthy(*disabled),
            .isDefault = isDefault,
            .amount1 = option.Amount1(),
            .amount2 = option.Amount2()};
}

}  // namespace

/// Messages about seats, blinds, antes and turns.
bool PokerMessageHandlerJSON::onPlayersMessage(const JSONMessageBase& message) {
    using Self = PokerMessageHandlerJSON;
    // The status messages and the live ones share these two helpers, so both kinds lead to the
    // same events.
    const auto dispatchSeat = [this](const EventType<int>& event, const auto& seat) { dispatch(event, seatOf(seat)); };
    const auto dispatchAbsence = [this](const auto& player) {
        dispatch(PokerEvent::UPDATE_PLAYER_ABSENT, {seatOf(player.Seat), player.Absent()});
    };
    // The second dispatchTo runs only if the first returns false. Types with an empty handler are
    // listed so that they count as handled and not as unknown; their content is ignored.
    return message.dispatchTo(
               this, &Self::onJSONGSPlayerStatus,
               [&](const JSONGSSeatOpen& seat) { dispatchSeat(PokerEvent::SET_SEAT_OPEN, seat.Seat); },
               [&](const JSONGSSeatClosed& seat) { dispatchSeat(PokerEvent::SET_SEAT_CLOSED, seat.Seat); },
               [&](const JSONGSSeatReserved& seat) { dispatchSeat(PokerEvent::SET_SEAT_RESERVED, seat.Seat); },
               &Self::onJSONSeatOpen,
               [&](const JSONSeatClosed& seat) { dispatchSeat(PokerEvent::SET_SEAT_CLOSED, seat.Seat); },
               [&](const JSONSeatReserved& seat) {
                   // At a fast-fold table this live reservation is dropped, while the one in
                   // JSONGSSeatReserved is still shown.
                   if (!config.isRushPoker) dispatchSeat(PokerEvent::SET_SEAT_RESERVED, seat.Seat);
               },
               [&](const JSONGSPlayerAbsent& player) { dispatchAbsence(player); },
               [&](const JSONPlayerAbsent& player) { dispatchAbsence(player); }, &Self::onJSONPlayerUnseated,
               &Self::onJSONPlayerSitIn, &Self::onJSONPlayerSitOut,
               [this](const JSONSitInFail&) {
                   // A failed sit-in sends the same event as onJSONPlayerSitOut, with true for
                   // sitting out, so the player's own seat is shown as still out.
                   dispatch(PokerEvent::HANDLE_SIT_INOUT, {config.playerSeatID, true});
               },
               [this](const JSONPlayerBalance& player) { setBalance(seatOf(player.Seat), player.Balance()); }) ||
           message.dispatchTo(
               this, &Self::onJSONPostAnteReq, &Self::onJSONPostAnte, &Self::onJSONPostBlindReq,
               &Self::onJSONPostBlindV2Ack, &Self::onJSONPlayerTurn, &Self::onJSONPlayerActionReq,
               [](const JSONPlayerActionReqV2&) {},
               [this](const JSONPlayerActionFail& fail) {
                   // Offers the choices again that onJSONPlayerActionReq stored. Once
                   // onJSONPlayerActionV2 has confirmed an action of the player, the list is empty
                   // and nothing comes back.
                   if (!currentActions.empty()) dispatch(PokerEvent::UPDATE_PLAYER_ACTIONS, currentActions);
                   Logger::log(fail.Msg(), Logger::MESSAGE_LOG);
               },
               [](const JSONPlayerAction&) {}, &Self::onJSONPlayerActionV2, &Self::onJSONInTurnOptions,
               &Self::onJSONPlayerTimeout,
               [this](const JSONTimeBankTimeout& bank) {
                   // The division is made in integers before the cast, so 12900 gives 12.0 and not
                   // 12.9.
                   dispatch(PokerEvent::UPDATE_TIMEBANK, {seatOf(bank.Seat), double(bank.TimeBankLeft.toInt() / 1000)});
               },
               [](const JSONAdjustBet&) {},
               [this](const JSONAdjustBetV2& bet) {
                   // value_or replaces a missing balance with ChipType(), so setBalance sends an
                   // update in either case. The handler for JSONPlayerBalance passes the optional
                   // on instead, and then a missing balance changes nothing.
                   setBalance(seatOf(bet.Seat), bet.Balance().value_or(ChipType()));
                   dispatch(PokerEvent::UPDATE_SEAT_BET, {seatOf(bet.Seat), bet.BetAmount().value_or(ChipType())});
                   dispatch(PokerEvent::UPDATE_TOTAL_POT, bet.TotalPot().value_or(ChipType()));
               },
               [](const JSONActionPingReq&) {});
}

// ---------------------------------------------------------------- seats

void PokerMessageHandlerJSON::onJSONGSPlayerStatus(const JSONGSPlayerStatus& status) {
    // Describes a seat as it stands, in one record. Missing amounts become ChipType(), so the
    // receiver of SET_PLAYER_STATUS needn't test for them.
    const SeatedPlayer player{.seat = seatOf(status.Seat),
                              .name = status.Name(),
                              .seatBalance = status.Balance().value_or(ChipType()),
                              .lastAction = status.LastAction.toInt(),
                              .lastAmount = status.LastAmount().value_or(ChipType()),
                              .sittingOut = status.SittingOut(),
                              .blind = status.Blind.toInt(),
                              .winner = status.Winner(),
                              .avatarID = status.AvatarID.toInt()};
    names[player.seat] = player.name;
    // The own seat is found by name here, because this message is what tells the client its seat
    // number. The number is stored before the events go out, so that their receivers can rely on
    // it.
    if (isOwnName(player.name)) {
        config.isPlayerSeated = isOwnSeatConfirmed = true;
        config.playerSeatID = player.seat;
        dispatch(PokerEvent::HIDE_OPEN_SEATS);
        if (!config.isTourney && !config.isSnG) dispatch(PokerEvent::SHOW_BUY_CHIPS);
        sendVozudiAvatarIDRequest(player.name);
    }
    dispatch(PokerEvent::SET_PLAYER_STATUS, player);
    dispatch(PokerEvent::HANDLE_SIT_INOUT, {player.seat, player.sittingOut});
    dispatch(PokerEvent::UPDATE_SEAT_NAME, {player.seat, player.name, player.avatarID});
}

// Seats a player who has just arrived. Here the own seat is recognised by its number, not by name,
// and the name from the message then becomes `userName`.
void PokerMessageHandlerJSON::onJSONPlayerEnter(const JSONPlayerEnter& player) {
    const int seatID = seatOf(player.Seat);
    const std::string name = names[seatID] = player.Name();
    if (isOwnSeat(seatID)) {
        // The claim is fulfilled. If it stayed set, offerFreeSeats() would show nothing after the
        // player later loses this seat.
        config.claimSeatID = PokerConfig::SEAT_UNKNOWN;
        config.isPlayerSeated = true;
        dispatch(PokerEvent::SEAT_HUMAN_PLAYER, {seatID, name});
        userName = name;
        dispatch(PokerEvent::HIDE_OPEN_SEATS);
        sendPreferences();
        if (!config.isTourney) dispatch(PokerEvent::SHOW_BUY_CHIPS);
    }
    dispatch(PokerEvent::UPDATE_SEAT_NAME, {seatID, name, player.AvatarID.toInt()});
    setBalance(seatID, player.Balance());
    dispatch(PokerEvent::UPDATE_SEAT_STATUS, {seatID, PokerConstants::SEAT_STATUS_SEATED});
    dispatch(PokerEvent::UPDATE_WAITLIST);
}

// Handles a departure, recognised by name. For the player's own, the controls go first, then the
// seat is marked open, and only then are free seats offered, so the seat just left is already open
// at that point.
void PokerMessageHandlerJSON::onJSONPlayerLeave(const JSONPlayerLeave& player) {
    const bool isOwn = isOwnName(player.User());
    if (isOwn) {
        config.isPlayerSeated = false;
        config.isRebuyPeriodOver = true;
        dispatch(PokerEvent::HIDE_ALL_CONTROLS);
        if (isCashTable()) dispatch(PokerEvent::HIDE_BUY_CHIPS);
    }
    dispatch(PokerEvent::UPDATE_SEAT_STATUS, {seatOf(player.Seat), PokerConstants::SEAT_STATUS_OPEN});
    if (isOwn) offerFreeSeats();
    dispatch(PokerEvent::UPDATE_WAITLIST);
}

/// At a fast-fold table, the seat keeps its appearance until the hand is over.
void PokerMessageHandlerJSON::onJSONPlayerUnseated(const JSONPlayerUnseated& player) {
    const int seatID = seatOf(player.Seat);
    // Must be read before loseSeat(), which resets the seat number that identifies the own seat.
    // Outside cash tables this is false, so the player's own state stays as it is there.
    const bool wasOwn = isCashTable() && isOwnSeat(seatID);
    if (wasOwn) loseSeat();
    if (!config.isRushPoker || !config.isHandInProgress)
        dispatch(PokerEvent::UPDATE_SEAT_STATUS, {seatID, PokerConstants::SEAT_STATUS_OPEN});
    if (wasOwn) offerFreeSeats();
    dispatch(PokerEvent::UPDATE_WAITLIST);
}

// Empties a seat and forgets its name. If it was the player's own, an open buy-in question is
// closed too, since it would refer to a seat that is gone. There is no test for a cash table here;
// offerFreeSeats() makes it.
void PokerMessageHandlerJSON::onJSONSeatOpen(const JSONSeatOpen& message) {
    const int seatID = seatOf(message.Seat);
    const bool wasOwn = isOwnSeat(seatID);
    names.erase(seatID);
    if (wasOwn) {
        buyinQuestion.close();
        loseSeat();
    }
    dispatch(PokerEvent::SET_SEAT_OPEN, seatID);
    if (wasOwn) offerFreeSeats();
}

// Clears what ties the player to a seat and hides the controls that need one. `claimSeatID` is
// left alone on purpose of its later use: offerFreeSeats() reads it to see whether another seat
// has been requested.
void PokerMessageHandlerJSON::loseSeat() {
    config.isPlayerSeated = isChipRequestPending = false;
    config.playerSeatID = PokerConfig::SEAT_UNKNOWN;
    config.playerSeat = nullptr;
    dispatch(PokerEvent::HIDE_ALL_CONTROLS);
    dispatch(PokerEvent::SHOW_FOLD_TO_ANY_BET, false);
    dispatch(PokerEvent::HIDE_BUY_CHIPS);
}

/// Does nothing if the player has already requested another seat.
void PokerMessageHandlerJSON::offerFreeSeats() {
    if (isCashTable() && config.claimSeatID == PokerConfig::SEAT_UNKNOWN) dispatch(PokerEvent::SHOW_OPEN_SEATS);
}

void PokerMessageHandlerJSON::onJSONPlayerSitIn(const JSONPlayerSitIn& player) {
    const int seatID = seatOf(player.Seat);
    // Fold-to-any-bet doesn't survive a change between sitting in and sitting out;
    // onJSONPlayerSitOut clears it as well.
    if (isOwnSeat(seatID)) config.foldToAnyBet = false;
    dispatch(PokerEvent::HANDLE_SIT_INOUT, {seatID, false});
    sendPreferences();
}

void PokerMessageHandlerJSON::onJSONPlayerSitOut(const JSONPlayerSitOut& player) {
    const int seatID = seatOf(player.Seat);
    if (isOwnSeat(seatID)) config.foldToAnyBet = false;
    dispatch(PokerEvent::HANDLE_SIT_INOUT, {seatID, true});
    if (isOwnSeat(seatID)) dispatch(PokerEvent::HIDE_POST_OR_WAIT);
}

// An empty balance means that the server sent none, and the seat keeps the one it shows.
void PokerMessageHandlerJSON::setBalance(int seatID, const std::optional<ChipType>& balance) {
    if (balance) dispatch(PokerEvent::UPDATE_SEAT_BALANCE, {seatID, *balance});
}

// ---------------------------------------------------------------- blinds and antes

void PokerMessageHandlerJSON::onJSONPostAnteReq(const JSONPostAnteReq& request) {
    const ChipType amount = request.Amount().value_or(ChipType());
    dispatch(PokerEvent::HIDE_POST_OR_WAIT);
    // With automatic posting or in a tournament there is nothing to decide, so the answer goes out
    // at once. Otherwise the player is asked through requestBlind(), with 0 in the place where a
    // blind request has its timeout.
    if (config.autoPost || config.isTourney) return sendAnte(true, amount);
    ViewportEvent().firePostAnteRequestEvent(windowID());
    requestBlind({amount, BlindType::ANTE, 0});
}

void PokerMessageHandlerJSON::onJSONPostBlindReq(const JSONPostBlindReq& request) {
    const ChipType amount = request.Amount().value_or(ChipType());
    const int type = request.Type.toInt();
    dispatch(PokerEvent::HIDE_POST_OR_WAIT);
    // A tournament accepts each type at once. Elsewhere automatic posting leaves out
    // BlindType::OTHER, so even with autoPost on the player is asked about that one.
    if (config.isTourney || (config.autoPost && type != BlindType::OTHER)) return sendBlind(true, amount, type);
    ViewportEvent().firePostBlindRequestEvent(windowID());
    requestBlind({amount, type, request.Timeout()});
}

// The common end of ante and blind requests that need the player's decision: it alerts the
// window's tab, then passes the request on.
void PokerMessageHandlerJSON::requestBlind(const BlindRequest& request) {
    MobileWindowManager::instance().actionRequestedTab(windowID());
    dispatch(PokerEvent::BLIND_REQUEST, request);
}

// Shows a posted ante. Balance and pot are optional: without a balance, BLIND_POSTED carries an
// empty one and the seat keeps its old value; without a pot, the total stays unchanged.
void PokerMessageHandlerJSON::onJSONPostAnte(const JSONPostAnte& ante) {
    const int seatID = seatOf(ante.Seat);
    const std::optional<ChipType> balance = ante.Balance();
    dispatch(PokerEvent::BLIND_POSTED, {seatID, ante.Amount().value_or(ChipType()), BlindType::ANTE, balance});
    setBalance(seatID, balance);
    if (isOwnSeat(seatID)) dispatch(PokerEvent::HIDE_ALL_CONTROLS);
    if (const auto pot = ante.TotalPot()) dispatch(PokerEvent::UPDATE_TOTAL_POT, *pot);
}

// Unlike for an ante, a missing balance or pot is replaced by ChipType() and sent on. After the
// player's own blind only the choice to post or wait disappears, not all the controls.
void PokerMessageHandlerJSON::onJSONPostBlindV2Ack(const JSONPostBlindV2Ack& blind) {
    const int seatID = seatOf(blind.Seat);
    const ChipType balance = blind.Balance().value_or(ChipType());
    dispatch(PokerEvent::BLIND_POSTED, {seatID, blind.Amount().value_or(ChipType()), blind.Type.toInt(), balance});
    setBalance(seatID, balance);
    if (isOwnSeat(seatID)) dispatch(PokerEvent::HIDE_POST_OR_WAIT);
    dispatch(PokerEvent::UPDATE_TOTAL_POT, blind.TotalPot().value_or(ChipType()));
}

// ---------------------------------------------------------------- turns

void PokerMessageHandlerJSON::onJSONPlayerTurn(const JSONPlayerTurn& turn) {
    const int seatID = seatOf(turn.Seat);
    dispatch(PokerEvent::HIGHLIGHT_CURRENT_PLAYER, seatID);
    dispatch(PokerEvent::SET_PLAYER_ACTION_TIMEOUT, {seatID, turn.Timeout()});
    // Seat −1 means that it is no player's turn. The two events above still go out with −1, then
    // the timers and controls are hidden.
    if (seatID != -1) return;
    dispatch(PokerEvent::HIDE_ALL_PLAYER_TIMERS);
    dispatch(PokerEvent::HIDE_ALL_CONTROLS);
}

void PokerMessageHandlerJSON::onJSONPlayerActionReq(const JSONPlayerActionReq& request) {
    dispatch(PokerEvent::HIDE_POST_OR_WAIT);
    // The list is a member because JSONPlayerActionFail needs it later. Without clearing, the
    // choices of an earlier turn would be offered along with the new ones.
    currentActions.clear();
    for (const auto& action : request.Actions)
        currentActions.push_back({action.Type.toInt(), action.Min(), action.Max(), action.Pot(), action.Inc()});
    dispatch(PokerEvent::UPDATE_PLAYER_ACTIONS, currentActions);
    dispatch(PokerEvent::SHOW_TIMEBANK, request.TimeBankLeft.toInt() / 1000);
    MobileWindowManager::instance().actionRequestedTab(windowID());
    ViewportEvent().fireActionRequestEvent(windowID());
}

// Shows an action that the server has confirmed, for any seat: action, balance, then pot. Only for
// the player's own seat does it also end the turn here, by dropping the offered actions, the
// warnings and the controls.
void PokerMessageHandlerJSON::onJSONPlayerActionV2(const JSONPlayerActionV2& message) {
    const int seatID = seatOf(message.Seat), action = message.Action.toInt();
    dispatch(PokerEvent::UPDATE_PLAYER_ACTION, {seatID, action, message.Amount().value_or(ChipType())});
    setBalance(seatID, message.Balance().value_or(ChipType()));
    dispatch(PokerEvent::UPDATE_TOTAL_POT, message.TotalPot().value_or(ChipType()));
    if (isOwnSeat(seatID)) {
        // If the server rejects a choice that came too late, the old actions must not be offered again.
        currentActions.clear();
        // Any of the sounds may still be playing, as it isn't recorded which stage was reached, so
        // each one is stopped.
        for (const Warning& warning : WARNINGS) SoundManager::getInstance().stopSound(warning.sound);
        dispatch(PokerEvent::HIDE_ALL_CONTROLS);
        if (action == PlayerAction::PA_Fold || action == PlayerAction::PA_FoldAndShow)
            dispatch(PokerEvent::HIDE_HAND_RANK);
        MobileWindowManager::instance().stopFlashingTab(windowID());
    }
    dispatch(PokerEvent::HIDE_TIMEBANK);
}

// Offers the choices for before the turn.
void PokerMessageHandlerJSON::onJSONInTurnOptions(const JSONInTurnOptions& offer) {
    // Without an object under "Default", the whole message is ignored and the options shown before
    // stay. Otherwise the default is appended after the others: three options give four records,
    // and only the last has isDefault set.
    const RawObject chosen = asObject({offer.msg(), offer.msg()->if_contains("Default")});
    if (!chosen) return;
    std::vector<ITOption> options;
    for (const auto& option : offer.Options) options.push_back(read(option, false));
    options.push_back(read(JSONInTurnOptions::Option(chosen), true));
    dispatch(PokerEvent::UPDATE_PLAYER_IT_ACTIONS, options);
}

void PokerMessageHandlerJSON::onJSONPlayerTimeout(const JSONPlayerTimeout& timeout) {
    const int seatID = seatOf(timeout.Seat), stage = timeout.Stage.toInt();
    // Zero or less becomes −1, so the receiver sees a single value for "no time left".
    const double timeLeft = timeout.TimeLeft() > 0 ? timeout.TimeLeft() : -1;
    dispatch(PokerEvent::SHOW_TIMER, {seatID, stage, timeLeft});
    // Other players' timers are shown too, but sound, viewport event and tab warning are for the
    // player's own seat only.
    if (!isOwnSeat(seatID)) return;

    const Warning& warning = stage == 1 || stage == 2 ? WARNINGS[stage - 1] : WARNINGS[2];
    SoundManager::getInstance().playSound(warning.sound, config.gameVolume);
    ViewportEvent().firePlayerTimeoutEvent(windowID(), warning.kind);
    MobileWindowManager::instance().timeoutWarningTab(windowID(), warning.kind);
}

}  // namespace poker
