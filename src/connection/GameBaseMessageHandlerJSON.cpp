#include "connection/GameBaseMessageHandlerJSON.h"

#include "core/Logger.h"
#include "core/ViewportEvent.h"

namespace connection {

namespace {

// Phrases in the server's texts that determine how the app reacts.
constexpr auto ENDS_OF_TABLE = std::to_array<std::string_view>(
    {"was removed from the table", "Your session has expired. Please re-login.", "The table will be shutdown"});
constexpr auto ENDS_OF_IDLENESS = std::to_array<std::string_view>(
    {"now be closed due to inactivity", "sat out too long, you must give up your seat", "idle for too long",
     "observing the table for too long", "The player has timed out."});
constexpr std::string_view TEST_ACCOUNT = "Player is a test account";
constexpr std::string_view JOIN_ANEW = "re-established";

constexpr int SECONDS_FOR_ANSWER = 5;

bool holds(std::string_view text, std::string_view phrase) { return text.find(phrase) != text.npos; }

template <size_t Count>
bool holdsOneOf(std::string_view text, const std::array<std::string_view, Count>& phrases) {
    return std::ranges::any_of(phrases, [&](std::string_view phrase) { return holds(text, phrase); });
}

}  // namespace

bool GameBaseMessageHandlerJSON::onMessage(const JSONMessageBase& message) {
    using Self = GameBaseMessageHandlerJSON;
    return message.handOver(this, &Self::onJSONAuthenticate, &Self::onJSONBuyinInfoFail, &Self::onJSONChat,
                            &Self::onJSONClaimSeatAck, &Self::onJSONClaimSeatAckV2, &Self::onJSONClaimSeatFail,
                            &Self::onJSONClaimSeatFailV2, &Self::onJSONCloseView, &Self::onJSONConnectGameAck,
                            &Self::onJSONConnectGameFail, &Self::onJSONConnectionDropped, &Self::onJSONDialog,
                            &Self::onJSONEndHand, &Self::onJSONGameJoinAck, &Self::onJSONGameJoinFail,
                            &Self::onJSONPlayerEnter, &Self::onJSONPlayerLeave, &Self::onJSONPlaySound,
                            &Self::onJSONRebuyFail, &Self::onJSONRebuyInfoFail, &Self::onJSONReconnectAck,
                            &Self::onJSONReconnectFail, &Self::onJSONServerDown, &Self::onJSONTournPlayerStanding,
                            &Self::onJSONTrnPlayerMoveReq, &Self::onJSONWLClaimSeatAck, &Self::onJSONWLClaimSeatFail) ||
           BaseMessageHandlerJSON::onMessage(message);
}

// ---------------------------------------------------------------- joining the table

void GameBaseMessageHandlerJSON::onSocketConnected() {
    BaseMessageHandlerJSON::onSocketConnected();
    cancelCall(this, &GameBaseMessageHandlerJSON::onNoAnswer);
    if (isReturning() || isPlayerSeated || rejoinGameAtSeat != -1)
        sendReconnectGameRequest();
    else
        sendConnectGameRequest();
}

template <class Request>
void GameBaseMessageHandlerJSON::introduce(Request& request) const {
    request.GID = std::strtol(GID.c_str(), nullptr, 10);
    request.SessionID = sessionID;
    request.User = userName;
}

void GameBaseMessageHandlerJSON::sendConnectGameRequest() {
    Logger::log("sendConnectGameRequest");
    send<JSONConnectGameReq>([&](auto& request) {
        introduce(request);
        request.ClientIP = localIP;
        request.Version = version;
    });
}

void GameBaseMessageHandlerJSON::onJSONConnectGameAck(const JSONConnectGameAck&) { sendClaimSeatReq(seat); }

void GameBaseMessageHandlerJSON::onJSONConnectGameFail(const JSONConnectGameFail& fail) {
    Logger::log(fail.Msg(), Logger::MESSAGE_LOG);
    if (fail.Msg().empty()) return closeTable();
    showLastMessage(fail.Msg(), 30);
}

void GameBaseMessageHandlerJSON::onJSONClaimSeatAck(const JSONClaimSeatAck& ack) {
    if (const auto amount = ack.MaxToTable()) sendGameJoin(ack.Seat.toInt(), *amount);
}

void GameBaseMessageHandlerJSON::onJSONClaimSeatAckV2(const JSONClaimSeatAckV2& ack) {
    if (const auto amount = ack.MaxChips()) sendGameJoin(ack.Seat.toInt(), *amount);
}

void GameBaseMessageHandlerJSON::onJSONClaimSeatFail(const JSONClaimSeatFail& fail) {
    sendIPGameJoinCancel(fail.Seat.toInt());
    if (holds(fail.Msg(), TEST_ACCOUNT))
        showMessage(fail.Msg(), 15);
    else
        showLastMessage(fail.Msg(), 15);
}

void GameBaseMessageHandlerJSON::onJSONClaimSeatFailV2(const JSONClaimSeatFailV2& fail) {
    sendIPGameJoinCancel(-1);
    Logger::log(fail.Text(), Logger::MESSAGE_LOG);
    showLastMessage(fail.Text(), 15);
}

void GameBaseMessageHandlerJSON::onJSONWLClaimSeatAck(const JSONWLClaimSeatAck&) { sendBuyinInfoReq(); }

void GameBaseMessageHandlerJSON::onJSONWLClaimSeatFail(const JSONWLClaimSeatFail& fail) {
    Logger::log(fail.Msg(), Logger::MESSAGE_LOG);
    showMessage(fail.Msg(), 15);
}

void GameBaseMessageHandlerJSON::onJSONGameJoinAck(const JSONGameJoinAck& ack) {
    sendStandbyOff(ack.Seat.toInt());
    core::HostPage::call("PGBR.updateBalance");
}

void GameBaseMessageHandlerJSON::onJSONGameJoinFail(const JSONGameJoinFail& fail) {
    dispatch(PreloaderEvent::HIDE_PRELOADER);
    Logger::log(fail.Msg(), Logger::MESSAGE_LOG);
    if (!holds(fail.Msg(), TEST_ACCOUNT)) showLastMessage(fail.Msg(), 15);
}

void GameBaseMessageHandlerJSON::onJSONPlayerEnter(const JSONPlayerEnter& player) { userName = player.Name(); }

void GameBaseMessageHandlerJSON::onJSONEndHand(const JSONEndHand&) { sendStandbyOff(seat); }

// ---------------------------------------------------------------- reconnecting

void GameBaseMessageHandlerJSON::sendReconnectGameRequest() {
    Logger::log("sendReconnectGameRequest");
    hasGivenUp = false;
    send<JSONReconnectReqV2>([&](auto& request) { introduce(request); });
    delayedCall(SECONDS_FOR_ANSWER, this, &GameBaseMessageHandlerJSON::onNoAnswer);
}

void GameBaseMessageHandlerJSON::onNoAnswer() {
    Logger::log("onReconnectFail");
    // If the connection was closed meanwhile, the request is repeated after reconnecting.
    hasGivenUp = isConnected();
    if (hasGivenUp) tellOfLostConnection();
}

void GameBaseMessageHandlerJSON::onJSONReconnectAck(const JSONReconnectAck&) {
    cancelCall(this, &GameBaseMessageHandlerJSON::onNoAnswer);
    if (std::exchange(hasGivenUp, false) && isMessageKept()) clearDialogs();
    sendGameStatusQuery();
}

void GameBaseMessageHandlerJSON::onJSONReconnectFail(const JSONReconnectFail& fail) {
    cancelCall(this, &GameBaseMessageHandlerJSON::onNoAnswer);
    Logger::log("onJSONReconnectFail " + fail.Text());
    if (!holds(fail.Text(), JOIN_ANEW)) return showLastMessage(fail.Text(), 10);
    showMessage(fail.Text(), 10);
    sendConnectGameRequest();
}

void GameBaseMessageHandlerJSON::onSocketSecurityError() {
    BaseMessageHandlerJSON::onSocketSecurityError();
    tellOfLostConnection();
}

void GameBaseMessageHandlerJSON::tellOfLostConnection() {
    closeAfter("We lost connection to your game. Please check your connection and try again.", 30,
               &GameBaseMessageHandlerJSON::closeTable, "Oops");
}

// ---------------------------------------------------------------- leaving the table

void GameBaseMessageHandlerJSON::onJSONTrnPlayerSitDownReq(const JSONTrnPlayerSitDownReq& seating) {
    if (!seating.Name().empty()) userName = seating.Name();
    isPlayerSeated = true;
}

void GameBaseMessageHandlerJSON::onJSONTrnPlayerMoveReq(const JSONTrnPlayerMoveReq& move) {
    playerMoveGD = move.StrGD();
    closeSocket();
}

void GameBaseMessageHandlerJSON::playerLeaves() {
    sendPlayerLeave(seat);
    sendDisconnectMsg();
}

void GameBaseMessageHandlerJSON::closeTable() {
    Logger::log("GameBaseMessageHandlerJSON.closeTable " + GID);
    dispatch(CloseGameEvent::CLOSE_GAME, {CLT_NO_DIALOG, GID, timeSpentAtSeat});
}

void GameBaseMessageHandlerJSON::closeTableAndLogout() {
    Logger::log("GameBaseMessageHandlerJSON.closeTableAndLogout " + GID);
    dispatch(CloseGameEvent::CLOSE_GAME, {CLT_LOGOUT, GID, timeSpentAtSeat});
}

// ---------------------------------------------------------------- messages for the player

void GameBaseMessageHandlerJSON::closeAfter(std::string text, double timeout,
                                            void (GameBaseMessageHandlerJSON::*close)(), std::string title) {
    showMessage(std::move(text), timeout, {this, close}, std::move(title));
    keepMessage(timeout);
}

void GameBaseMessageHandlerJSON::onJSONDialog(const JSONDialog& dialog) {
    if (holdsOneOf(dialog.Msg(), ENDS_OF_TABLE))
        showLastMessage(dialog.Msg(), 30);
    else
        showMessage(dialog.Msg(), 30);
}

void GameBaseMessageHandlerJSON::onJSONCloseView(const JSONCloseView& notice) {
    const std::string code = notice.ReasonCode();
    if (!code.empty() && code != "null") timeSpentAtSeat = notice.TimeSpent.toInt();

    if (holdsOneOf(notice.Reason(), ENDS_OF_IDLENESS))
        closeAfter(notice.Reason(), 10, &GameBaseMessageHandlerJSON::closeTableAndLogout);
    else
        showLastMessage(notice.Reason(), 30);
}

void GameBaseMessageHandlerJSON::onJSONServerDown(const JSONServerDown& notice) { showLastMessage(notice.Msg(), 30); }

void GameBaseMessageHandlerJSON::onJSONTournPlayerStanding(const JSONTournPlayerStanding& standing) {
    const auto score = standing.Score();
    if (!standing.Final() || !(standing.TournamentID() > 0) || !score) return;

    const int rank = standing.Rank.toInt();
    const std::string place = rank > 0 ? std::to_string(rank) + " place" : "round " + std::to_string(-int64_t(rank));
    const std::string text = "You've finished in " + place + ". Your final score is " + score->toString();
    Logger::log(text, Logger::MESSAGE_LOG);
    showLastMessage(text, 30);
    const json::object winner{{"tournament_id", std::to_string(standing.TournamentID.toInt())},
                              {"ranking", std::to_string(rank)}};
    core::HostPage::call("navigateTo", {"/campaign/campaign/winner", winner});
}

void GameBaseMessageHandlerJSON::onJSONAuthenticate(const JSONAuthenticate& notice) { showMessage(notice.Text(), 30); }

void GameBaseMessageHandlerJSON::onJSONRebuyFail(const JSONRebuyFail& fail) { showMessage(fail.Text(), 10); }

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
    send<JSONBuyinInfoReq>([&](auto& request) {
        if (!user.empty()) request.User = user;
    });
}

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

void GameBaseMessageHandlerJSON::sendBroadcastChat(std::string text) {
    std::ranges::replace(text, '"', '\'');
    sendChat(text, GameChat::BROADCAST_MESSAGE);
}

void GameBaseMessageHandlerJSON::sendIPHandHistReq(std::string_view handID, int howMany) {
    send<JSONHandHistReq>([&](auto& request) {
        request.HandID = handID;
        request.HowMany = howMany;
    });
}

void GameBaseMessageHandlerJSON::sendRebuyInfoReq(int number) {
    Logger::log(" sendRebuyInfoReq usePlayersFullBalance? " + std::string(usePlayersFullBalance ? "true" : "false"));
    if (!usePlayersFullBalance) return sendSeat<JSONRebuyInfoReq>(number);
    Logger::log(" *** USING PLAYERS FULL BALANCE. REDIRECT TO CASHIER *** ");
    core::ViewportEvent::loadDialog("/account/cashier/index/");
    ShellRequests::instance().dispatch(ShellRequests::SHOW_CASHIER);
}

void GameBaseMessageHandlerJSON::sendRebuyReq(const ChipType& amount, int number) {
    send<JSONRebuyReq>([&](auto& request) {
        request.Seat = number;
        request.Amount = amount;
    });
}

void GameBaseMessageHandlerJSON::sendTournamentRebuyInfoReq() { send<JSONTournRebuyInfoReq>(); }

void GameBaseMessageHandlerJSON::sendTournamentRebuyReq(const ChipType& amount, bool addOn) {
    send<JSONTournRebuyReq>([&](auto& request) {
        request.AddOn = addOn;
        request.Amount = amount;
    });
}

void GameBaseMessageHandlerJSON::sendTournamentRebuyDecline() { send<JSONTournRebuyDecline>(); }

}  // namespace connection
