/*
 * Takes a player from an open connection to a seat at the table, and back to that seat after a
 * loss. On a first connection the chain is connect request, seat claim, join, and end of standby,
 * where each acknowledgement sends the next request. When returning, a reconnect request with a
 * reply timer replaces the chain, and its acknowledgement leads to a game status query. Failures
 * and server notices become dialogs, some of which close the table when they end. The user name,
 * the seat and the reply timeout flag carry state between these steps.
 */
#include "connection/GameBaseMessageHandlerJSON.h"

#include "core/Logger.h"
#include "core/ViewportEvent.h"

namespace connection {

namespace {

// Phrases in the server's texts that determine how the app reacts.
constexpr auto TABLE_CLOSED_PHRASES = std::to_array<std::string_view>(
    {"was removed from the table", "Your session has expired. Please re-login.", "The table will be shutdown"});
// A match in the reason of a closed view logs the player out as well, whereas the phrases above
// just close the table.
constexpr auto INACTIVITY_PHRASES = std::to_array<std::string_view>(
    {"now be closed due to inactivity", "sat out too long, you must give up your seat", "idle for too long",
     "observing the table for too long", "The player has timed out."});
// Refusals with this text don't close the table: a failed claim shows it in a plain dialog, and a
// failed join just logs it.
constexpr std::string_view TEST_ACCOUNT_PHRASE = "Player is a test account";
// In a failed reconnect, this means that the seat can't be resumed but the table can be joined
// anew.
constexpr std::string_view REJOIN_PHRASE = "re-established";

// How long a reconnect request may stay unanswered before the player is told that the connection
// is lost.
constexpr int REPLY_TIMEOUT_SECONDS = 5;

// Case-sensitive search for a part of the text. An empty phrase would match every text, so the
// lists above must not contain one.
bool containsText(std::string_view text, std::string_view phrase) { return text.find(phrase) != text.npos; }

// Count is deduced from the array, so phrases can be added to a list without changing a size
// anywhere.
template <size_t Count>
bool containsAny(std::string_view text, const std::array<std::string_view, Count>& phrases) {
    return std::ranges::any_of(phrases, [&](std::string_view phrase) { return containsText(text, phrase); });
}

}  // namespace

// A new handler takes effect here once it is added to this list. The base class is asked last, and
// because of the short-circuit it doesn't see a message that was handled here.
bool GameBaseMessageHandlerJSON::onMessage(const JSONMessageBase& message) {
    using Self = GameBaseMessageHandlerJSON;
    return message.dispatchTo(
               this, &Self::onJSONAuthenticate, &Self::onJSONBuyinInfoFail, &Self::onJSONChat,
               &Self::onJSONClaimSeatAck, &Self::onJSONClaimSeatAckV2, &Self::onJSONClaimSeatFail,
               &Self::onJSONClaimSeatFailV2, &Self::onJSONCloseView, &Self::onJSONConnectGameAck,
               &Self::onJSONConnectGameFail, &Self::onJSONConnectionDropped, &Self::onJSONDialog, &Self::onJSONEndHand,
               &Self::onJSONGameJoinAck, &Self::onJSONGameJoinFail, &Self::onJSONPlayerEnter, &Self::onJSONPlayerLeave,
               &Self::onJSONPlaySound, &Self::onJSONRebuyFail, &Self::onJSONRebuyInfoFail, &Self::onJSONReconnectAck,
               &Self::onJSONReconnectFail, &Self::onJSONServerDown, &Self::onJSONTournPlayerStanding,
               &Self::onJSONTrnPlayerMoveReq, &Self::onJSONWLClaimSeatAck, &Self::onJSONWLClaimSeatFail) ||
           BaseMessageHandlerJSON::onMessage(message);
}

// ---------------------------------------------------------------- joining the table

void GameBaseMessageHandlerJSON::onSocketConnected() {
    // The base class goes first, so that its own connection handling is done before a request is
    // sent.
    BaseMessageHandlerJSON::onSocketConnected();
    // A timer from the previous connection could otherwise fire on this one and report a loss
    // although the new request is still within its time.
    cancelCall(this, &GameBaseMessageHandlerJSON::onReplyTimeout);
    // Any one of these means that the player already has a seat to resume. A rejoinGameAtSeat of
    // -1 stands for none, since 0 is a valid number.
    if (isReturning() || isPlayerSeated || rejoinGameAtSeat != -1)
        sendReconnectGameRequest();
    else
        sendConnectGameRequest();
}

// A template because it works on different request classes, which need just the members GID,
// SessionID and User.
template <class Request>
void GameBaseMessageHandlerJSON::setIdentity(Request& request) const {
    // strtol doesn't throw: "123" gives 123, and text that doesn't start with a number gives 0.
    request.GID = std::strtol(GID.c_str(), nullptr, 10);
    request.SessionID = sessionID;
    request.User = userName;
}

void GameBaseMessageHandlerJSON::sendConnectGameRequest() {
    Logger::log("sendConnectGameRequest");
    send<JSONConnectGameReq>([&](auto& request) {
        setIdentity(request);
        request.ClientIP = localIP;
        request.Version = version;
    });
}

// Claims the seat stored in this handler. The acknowledgement itself isn't read.
void GameBaseMessageHandlerJSON::onJSONConnectGameAck(const JSONConnectGameAck&) { sendClaimSeatReq(seat); }

void GameBaseMessageHandlerJSON::onJSONConnectGameFail(const JSONConnectGameFail& fail) {
    Logger::log(fail.Msg(), Logger::MESSAGE_LOG);
    // Without a text there is nothing for the player to read, so the table closes at once instead
    // of after a dialog.
    if (fail.Msg().empty()) return closeTable();
    showClosingMessage(fail.Msg(), 30);
}

// Joins with the largest amount the server allows, on the seat it names in the reply. If the
// amount is missing, no join request is sent and the chain stops here.
void GameBaseMessageHandlerJSON::onJSONClaimSeatAck(const JSONClaimSeatAck& ack) {
    if (const auto amount = ack.MaxToTable()) sendGameJoin(ack.Seat.toInt(), *amount);
}

// The same step for the second version of the reply, where the limit is in MaxChips instead of
// MaxToTable.
void GameBaseMessageHandlerJSON::onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack) {
    if (const auto amount = ack.MaxChips()) sendGameJoin(ack.Seat.toInt(), *amount);
}

// Cancels the join for the refused seat before the player is told.
void GameBaseMessageHandlerJSON::onJSONClaimSeatFail(const JSONClaimSeatFail& fail) {
    sendIPGameJoinCancel(fail.Seat.toInt());
    if (containsText(fail.Msg(), TEST_ACCOUNT_PHRASE))
        showMessage(fail.Msg(), 15);
    else
        showClosingMessage(fail.Msg(), 15);
}

void GameBaseMessageHandlerJSON::onJSONClaimSeatFailV2(const JSONClaimSeatFailV2& fail) {
    // Sends -1 in place of a seat number, unlike the handler above, which passes on the seat from
    // the message.
    sendIPGameJoinCancel(-1);
    Logger::log(fail.Text(), Logger::MESSAGE_LOG);
    showClosingMessage(fail.Text(), 15);
}

// Unlike the other claim replies, this one doesn't join right away but asks for the buy-in
// information first.
void GameBaseMessageHandlerJSON::onJSONWLClaimSeatAck(const JSONWLClaimSeatAck&) { sendBuyinInfoReq(); }

// The dialog doesn't close the table, so the player can stay after a refused claim.
void GameBaseMessageHandlerJSON::onJSONWLClaimSeatFail(const JSONWLClaimSeatFail& fail) {
    Logger::log(fail.Msg(), Logger::MESSAGE_LOG);
    showMessage(fail.Msg(), 15);
}

// Ends standby on the seat from the reply, then has the host page update the balance it shows.
void GameBaseMessageHandlerJSON::onJSONGameJoinAck(const JSONGameJoinAck& ack) {
    sendStandbyOff(ack.Seat.toInt());
    HostPage::call("PGBR.updateBalance");
}

void GameBaseMessageHandlerJSON::onJSONGameJoinFail(const JSONGameJoinFail& fail) {
    // Done before the text is examined, so the preloader also disappears in the case that shows no
    // dialog.
    dispatch(PreloaderEvent::HIDE_PRELOADER);
    Logger::log(fail.Msg(), Logger::MESSAGE_LOG);
    if (!containsText(fail.Msg(), TEST_ACCOUNT_PHRASE)) showClosingMessage(fail.Msg(), 15);
}

// Later connect and reconnect requests identify the player by this name.
void GameBaseMessageHandlerJSON::onJSONPlayerEnter(const JSONPlayerEnter& player) { userName = player.Name(); }

// Repeated after each hand, for the stored seat, because the message has no part in choosing it
// here.
void GameBaseMessageHandlerJSON::onJSONEndHand(const JSONEndHand&) { sendStandbyOff(seat); }

// ---------------------------------------------------------------- reconnecting

void GameBaseMessageHandlerJSON::sendReconnectGameRequest() {
    Logger::log("sendReconnectGameRequest");
    // Cleared before sending, so that a timeout of an earlier request isn't taken for one of this
    // request.
    hasReplyTimedOut = false;
    send<JSONReconnectReqV2>([&](auto& request) { setIdentity(request); });
    delayedCall(REPLY_TIMEOUT_SECONDS, this, &GameBaseMessageHandlerJSON::onReplyTimeout);
}

void GameBaseMessageHandlerJSON::onReplyTimeout() {
    Logger::log("onReconnectFail");
    // If the connection was closed meanwhile, the request is repeated after reconnecting. If the server has sent a
    // closing message instead of a reply, keep that message.
    hasReplyTimedOut = isConnected() && !isMessageKept();
    // The flag records that the dialog came from this timer, which lets a late reply remove it
    // again.
    if (hasReplyTimedOut) showConnectionLost();
}

// Accepts a late reply too. If it comes after 7 seconds, the timer has shown the loss message at 5
// seconds and set the flag; the dialog is then cleared while it is still being kept, and the game
// continues. The exchange resets the flag in the same step, so a later reply doesn't clear an
// unrelated message.
void GameBaseMessageHandlerJSON::onJSONReconnectAck(const JSONReconnectAck&) {
    cancelCall(this, &GameBaseMessageHandlerJSON::onReplyTimeout);
    if (std::exchange(hasReplyTimedOut, false) && isMessageKept()) clearDialogs();
    // Asks for the current state of the game, which may have moved on while the connection was
    // down.
    sendGameStatusQuery();
}

// The timer stops first, since a refusal is a reply as well. Then the text decides: with the
// rejoin phrase, the handler starts the joining chain again on the open connection; with any other
// text, the table closes after the message.
void GameBaseMessageHandlerJSON::onJSONReconnectFail(const JSONReconnectFail& fail) {
    cancelCall(this, &GameBaseMessageHandlerJSON::onReplyTimeout);
    Logger::log("onJSONReconnectFail " + fail.Text());
    if (!containsText(fail.Text(), REJOIN_PHRASE)) return showClosingMessage(fail.Text(), 10);
    showMessage(fail.Text(), 10);
    sendConnectGameRequest();
}

void GameBaseMessageHandlerJSON::onSocketSecurityError() {
    BaseMessageHandlerJSON::onSocketSecurityError();
    showConnectionLost();
}

// Shared by the reply timeout and the security error, so both end in the same dialog.
void GameBaseMessageHandlerJSON::showConnectionLost() {
    showClosingMessage("We lost connection to your game. Please check your connection and try again.", 30, "Oops");
}

// ---------------------------------------------------------------- leaving the table

void GameBaseMessageHandlerJSON::onJSONTrnPlayerSitDownReq(const JSONTrnPlayerSitDownReq& seating) {
    // An empty name keeps the known one, which is needed to identify the player when reconnecting.
    if (!seating.Name().empty()) userName = seating.Name();
    // From now on, onSocketConnected asks to resume the seat instead of claiming one.
    isPlayerSeated = true;
}

void GameBaseMessageHandlerJSON::onJSONTrnPlayerMoveReq(const JSONTrnPlayerMoveReq& move) {
    // Stored before the socket is closed, so the data is already in place for code that reacts to
    // the closing. closeSocket also prevents a reconnect to the table that the player is leaving.
    playerMoveGD = move.StrGD();
    closeSocket();
}

// Gives up the seat first, because the disconnect message ends the exchange with the server.
void GameBaseMessageHandlerJSON::playerLeaves() {
    sendPlayerLeave(seat);
    sendDisconnectMsg();
}

// Announces the end of the game by an event and leaves the actual closing to its listeners. The
// time spent at the seat goes along, so it has to be set before.
void GameBaseMessageHandlerJSON::closeTable() {
    Logger::log("GameBaseMessageHandlerJSON.closeTable " + GID);
    dispatch(CloseGameEvent::CLOSE_GAME, {CLT_NO_DIALOG, GID, timeSpentAtSeat});
}

// Same event as closeTable; the first value tells the listeners to log the player out too.
void GameBaseMessageHandlerJSON::closeTableAndLogout() {
    Logger::log("GameBaseMessageHandlerJSON.closeTableAndLogout " + GID);
    dispatch(CloseGameEvent::CLOSE_GAME, {CLT_LOGOUT, GID, timeSpentAtSeat});
}

// ---------------------------------------------------------------- messages for the player

void GameBaseMessageHandlerJSON::showMessageThen(std::string text, double timeout,
                                                 void (GameBaseMessageHandlerJSON::*close)(), std::string title) {
    // Otherwise, a covered buy-in question could time out and close the table before the player has read the message.
    clearDialogs();
    // When the dialog ends, the given method is called on this handler. It is closeTableAndLogout
    // after inactivity, for example.
    showMessage(std::move(text), timeout, {this, close}, std::move(title));
    // Has to follow showMessage, because showing a message ends the protection of the one before.
    // The equal time keeps the text up until the table closes.
    keepMessage(timeout);
}

// The server doesn't flag a dialog that ends the game, so its text decides whether the table
// closes with it.
void GameBaseMessageHandlerJSON::onJSONDialog(const JSONDialog& dialog) {
    if (containsAny(dialog.Msg(), TABLE_CLOSED_PHRASES))
        showClosingMessage(dialog.Msg(), 30);
    else
        showMessage(dialog.Msg(), 30);
}

void GameBaseMessageHandlerJSON::onJSONCloseView(const JSONCloseView& message) {
    const std::string code = message.ReasonCode();
    // The text "null" counts as no code, just like an empty one. In both cases the earlier time is
    // kept. This comes before the dialogs, since closing the table passes the value on.
    if (!code.empty() && code != "null") timeSpentAtSeat = message.TimeSpent.toInt();

    // An inactive player gets 10 seconds and is logged out; for other reasons the message stays
    // for up to 30 seconds and just the table closes.
    if (containsAny(message.Reason(), INACTIVITY_PHRASES))
        showMessageThen(message.Reason(), 10, &GameBaseMessageHandlerJSON::closeTableAndLogout);
    else
        showClosingMessage(message.Reason(), 30);
}

void GameBaseMessageHandlerJSON::onJSONServerDown(const JSONServerDown& message) {
    showClosingMessage(message.Msg(), 30);
}

void GameBaseMessageHandlerJSON::onJSONTournPlayerStanding(const JSONTournPlayerStanding& standing) {
    const auto score = standing.Score();
    // Reacts to a final result of a real tournament with a score; interim standings are ignored.
    // The negated comparison also rejects an ID that doesn't compare as greater than 0.
    if (!standing.Final() || !(standing.TournamentID() > 0) || !score) return;

    const int rank = standing.Rank.toInt();
    // A positive rank is a place and any other value a round: 3 gives "3 place", and -2 gives
    // "round 2". The value is widened before the sign changes, because the negative of the
    // smallest int doesn't fit into an int.
    const std::string place = rank > 0 ? std::to_string(rank) + " place" : "round " + std::to_string(-int64_t(rank));
    const std::string text = "You've finished in " + place + ". Your final score is " + score->toString();
    Logger::log(text, Logger::MESSAGE_LOG);
    showClosingMessage(text, 30);
    // Both numbers are sent as strings, and the ranking keeps its sign, so a round arrives as a
    // negative number.
    const json::object winner{{"tournament_id", std::to_string(standing.TournamentID.toInt())},
                              {"ranking", std::to_string(rank)}};
    HostPage::call("navigateTo", {"/campaign/campaign/winner", winner});
}

void GameBaseMessageHandlerJSON::onJSONAuthenticate(const JSONAuthenticate& message) {
    showMessage(message.Text(), 30);
}

void GameBaseMessageHandlerJSON::onJSONRebuyFail(const JSONRebuyFail& fail) { showMessage(fail.Text(), 10); }

// Just logged, so the player sees nothing, in contrast to a failed rebuy.
void GameBaseMessageHandlerJSON::onJSONRebuyInfoFail(const JSONRebuyInfoFail& fail) {
    Logger::log(fail.Text(), Logger::MESSAGE_LOG);
}

void GameBaseMessageHandlerJSON::onJSONBuyinInfoFail(const JSONBuyinInfoFail& fail) {
    Logger::log(fail.Text(), Logger::MESSAGE_LOG);
}

void GameBaseMessageHandlerJSON::onJSONChat(const JSONChat& chat) {
    Logger::log("CHAT: " + chat.Text(), Logger::MESSAGE_LOG);
}

void GameBaseMessageHandlerJSON::onJSONPlayerLeave(const JSONPlayerLeave& player) {
    Logger::log(" onJSONPlayerLeave " + player.serverString());
}

void GameBaseMessageHandlerJSON::onJSONPlaySound(const JSONPlaySound&) {
    Logger::log("<unknown sound>", Logger::GENERAL_LOG);
}

// ---------------------------------------------------------------- requests

void GameBaseMessageHandlerJSON::sendBuyinInfoReq(std::string_view user) {
    // Without a user, the field is left untouched instead of being set to an empty name.
    send<JSONBuyinInfoReq>([&](auto& request) {
        if (!user.empty()) request.User = user;
    });
}

// This and the next five requests differ in their class alone; sendSeat fills in the seat number.
void GameBaseMessageHandlerJSON::sendClaimSeatReq(int number) { sendSeat<JSONClaimSeatReq>(number); }
void GameBaseMessageHandlerJSON::sendWLClaimSeatReq(int number) { sendSeat<JSONWLClaimSeatReq>(number); }
void GameBaseMessageHandlerJSON::sendIPGameJoinCancel(int number) { sendSeat<JSONGameJoinCancel>(number); }
void GameBaseMessageHandlerJSON::sendStandbyOff(int number) { sendSeat<JSONStandbyOff>(number); }
void GameBaseMessageHandlerJSON::sendPlayerLeave(int number) { sendSeat<JSONPlayerLeave>(number); }
void GameBaseMessageHandlerJSON::sendRebuyDecline(int number) { sendSeat<JSONRebuyDecline>(number); }

void GameBaseMessageHandlerJSON::sendGameJoin(int number, const ChipType& amount) {
    send<JSONGameJoinReq>([&](auto& request) {
        request.Amount = amount;
        request.Seat = number;
    });
}

void GameBaseMessageHandlerJSON::sendDisconnectMsg() { send<JSONDisconnect>(); }

void GameBaseMessageHandlerJSON::sendGameStatusQuery() {
    // The lambda needs no capture, as the value sent is fixed.
    send<JSONGameStatusQuery>([](auto& query) { query.Internal = false; });
}

void GameBaseMessageHandlerJSON::sendTextFilter(TextFilterType type, bool enabled) {
    send<JSONTextFilter>([&](auto& filter) {
        filter.Type = type;
        filter.enabled = enabled;
    });
}

void GameBaseMessageHandlerJSON::sendSiteConnectRequest(std::string_view user) {
    send<JSONConnectSiteReqV3>([&](auto& request) {
        request.SnareVersion = "1.0";
        request.ClientVersion = version;
        request.IPAddress = localIP;
        request.UserName = user;
    });
}

void GameBaseMessageHandlerJSON::sendChat(std::string_view text, int type) {
    send<JSONChat>([&](auto& chat) {
        chat.Text = text;
        chat.Type = type;
    });
}

// Takes the text by value, so replacing the quotes doesn't change the caller's string. The text
// say "hi" is sent as say 'hi'.
void GameBaseMessageHandlerJSON::sendBroadcastChat(std::string text) {
    std::ranges::replace(text, '"', '\'');
    sendChat(text, GameChat::BROADCAST_MESSAGE);
}

void GameBaseMessageHandlerJSON::sendIPHandHistReq(std::string_view handID, int count) {
    send<JSONHandHistReq>([&](auto& request) {
        request.HandID = handID;
        request.HowMany = count;
    });
}

void GameBaseMessageHandlerJSON::sendRebuyInfoReq(int number) {
    Logger::log(" sendRebuyInfoReq usePlayersFullBalance? " + std::string(usePlayersFullBalance ? "true" : "false"));
    // The usual case asks the server for the rebuy limits. A player whose full balance is already
    // in use is sent to the cashier instead, and no request goes out.
    if (!usePlayersFullBalance) return sendSeat<JSONRebuyInfoReq>(number);
    Logger::log(" *** USING PLAYERS FULL BALANCE. REDIRECT TO CASHIER *** ");
    // Sets the page to load before the shell is asked to show the cashier.
    ViewportEvent::loadDialog("/account/cashier/index/");
    ShellRequests::instance().dispatch(ShellRequests::SHOW_CASHIER);
}

void GameBaseMessageHandlerJSON::sendRebuyReq(const ChipType& amount, int number) {
    send<JSONRebuyReq>([&](auto& request) {
        request.Seat = number;
        request.Amount = amount;
    });
}

void GameBaseMessageHandlerJSON::sendTournamentRebuyInfoReq() { send<JSONTournRebuyInfoReq>(); }

// One request serves both purchases; addOn tells an add-on from a rebuy. No seat is sent, unlike
// in sendRebuyReq.
void GameBaseMessageHandlerJSON::sendTournamentRebuyReq(const ChipType& amount, bool addOn) {
    send<JSONTournRebuyReq>([&](auto& request) {
        request.AddOn = addOn;
        request.Amount = amount;
    });
}

void GameBaseMessageHandlerJSON::sendTournamentRebuyDecline() { send<JSONTournRebuyDecline>(); }

}  // namespace connection
