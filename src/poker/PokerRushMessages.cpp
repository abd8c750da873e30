#include "core/Readers.h"
#include "poker/PokerMessageHandlerJSON.h"

namespace poker {

/// Messages of fast-fold games: a player who folds moves to another table of the pool.
bool PokerMessageHandlerJSON::onRushMessage(const JSONMessageBase& message) {
    return message.dispatchTo(this, &PokerMessageHandlerJSON::onJSONGSRushInfo,
                              &PokerMessageHandlerJSON::onJSONRushSitOutAck);
}

void PokerMessageHandlerJSON::onJSONGSRushInfo(const JSONGSRushInfo& info) {
    config.isRushPoker = true;
    rushSetID = info.RushSetID.toInt();
    dispatch(PokerEvent::INIT_RUSH_TABLE);
}

// ---------------------------------------------------------------- leaving the pool

/// The player has left the table, and has some time to return to the pool.
void PokerMessageHandlerJSON::onJSONRushSitOutAck(const JSONRushSitOutAck& ack) {
    rushSessionID = ack.GameSession();
    // This message may arrive before the description of the player's seat. I AM BACK is visible only to seated players.
    if (config.isRushPoker) config.isPlayerSeated = true;
    dispatch(PokerEvent::HANDLE_RUSH_SITOUT, true);
    if (config.isRushPoker) {
        dispatch(PokerEvent::UPDATE_HAND_HISTORY);
    } else {
        config.isPlayerSeated = false;
        config.playerSeatID = PokerConfig::SEAT_UNKNOWN;
    }
    sendDisconnectMsg();
    closeSocket();
}

void PokerMessageHandlerJSON::startIdleTimer() {
    delayedCall(config.rushInactivityTimeoutSec, this, &PokerMessageHandlerJSON::onRushSitoutInactivity);
}

void PokerMessageHandlerJSON::onRushSitoutInactivity() {
    showMessageThen("You have been idle for too long, you must give up your seat.", 30,
                    &PokerMessageHandlerJSON::closeTableAndLogout);
}

// ---------------------------------------------------------------- returning to the pool

void PokerMessageHandlerJSON::sendSitInRushReq() {
    logStep(__func__);
    cancelCall(this, &PokerMessageHandlerJSON::onRushSitoutInactivity);
    if (!rushGameLaucherRest) {
        using Request = RestServiceGameRequest;
        rushGameLaucherRest = make<Request>(rushSitinURL);
        rushGameLaucherRest->on(Request::SUCCESSFUL, this, &PokerMessageHandlerJSON::onRushSitInSuccess);
        rushGameLaucherRest->on(Request::FAILED, this, &PokerMessageHandlerJSON::onRushSitInFail);
    }
    rushGameLaucherRest->sitInOnRushGameRequest(rushSessionID, rushSetID);
}

void PokerMessageHandlerJSON::onRushSitInSuccess(const std::string& text) {
    const boost::json::value reply = parsed(text);
    const boost::json::value &info = at(reply, "genericInfo"), &games = at(reply, "games");
    const bool hasTable = games.is_array() && !games.get_array().empty();
    if (!info.is_object() || at(info, "success") == boost::json::value(false) || !hasTable) return onRushFail();

    const boost::json::value& table = games.get_array().front();
    hostIP = core::textOf(at(table, "addressIp"));
    port = integerOf(at(table, "port"));
    if (hostIP.empty() || port <= 0) return onRushFail();
    GID = core::textOf(at(table, "gameId"));
    sessionID = core::textOf(at(table, "sessionId"));
    leaveOldSeat();
    // Same as after a move: until the new table accepts the player, each attempt joins it instead of reconnecting.
    playerMoveGD = text;
    joinNextTable();
}

/// There was no reply, so the player can try again.
void PokerMessageHandlerJSON::onRushSitInFail() {
    logStep(__func__);
    dispatch(PokerEvent::HANDLE_RUSH_SITOUT, true);
    startIdleTimer();
}

void PokerMessageHandlerJSON::onRushFail() {
    showClosingMessage(
        "We're very sorry but something seems to have gone wrong during your Fast TovraPoker session.\n\n"
        "This game session will be closed and your balance will be updated.\n\n"
        "Please go to the Fast TovraPoker Lobby and Play Again!",
        30);
}

}  // namespace poker
