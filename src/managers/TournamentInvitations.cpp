/*
 * Keeps a map of registrations by tournament id and polls the server with their session tokens
 * while the map isn't empty. Registrations come from followed requests or from the wait list.
 * `checkInvitations` sends the tokens through the subclass, whose reply goes to `onInvitations`,
 * and this launches a game or shows a message. Starting games from either reply pass through
 * `launch`, which ends the registration and remembers the id, so that a later wait list doesn't
 * open the game again.
 */
#include "managers/TournamentInvitations.h"

#include "core/Readers.h"
#include "platform/event/Loop.h"
#include "widgets/ShellRequests.h"

namespace managers {

using boost::json::value;

namespace {

constexpr double MESSAGE_TIMEOUT = 3600;
/// Game types up to this one are poker games.
constexpr double LAST_POKER_TYPE = 72;

/// Adds the fields that are needed to launch a tournament.
void describe(GameVO& gameVO, const value& table, const value& launchId) {
    gameVO.data["id"] = launchId;
    gameVO.data["game_descriptor"] = table;
    gameVO.data["tournamentStartCondition"] = isFlagSet(at(table, "isSnG")) ? "sng" : "scheduled";
    const value& type = at(table, "type");
    // Type 72 is still poker, while 73 or a missing type makes a slot tournament.
    const bool isPoker = !type.is_null() && numberOf(type) <= LAST_POKER_TYPE;
    gameVO.data["launchType"] = isPoker ? "POKER" : "SLOT_TOURNAMENT";
    // Replaces the launch id set above, so for poker the record's id no longer matches the key in
    // `sessions`. That is why `launch` gets the key separately.
    if (isPoker) gameVO.data["id"] = at(table, "GID");
}

GameVOPtr recordOf(const value& row) {
    return std::make_shared<GameVO>(row.is_object() ? row.get_object() : boost::json::object());
}

void showMessage(const std::string& text, const std::string& title) {
    ShellRequests::instance().dispatch(ShellRequests::SHOW_MESSAGE_DIALOG,
                                       {.text = text, .title = title, .timeout = MESSAGE_TIMEOUT});
}

}  // namespace

void TournamentInvitations::followRegistration(WebService& request, const GameVOPtr& tournament) {
    // Removes this object's handlers from an earlier use of the same request. Otherwise, one reply
    // would be handled twice.
    request.off(this);
    // A player who was eliminated may register again.
    launched.erase(tournament->id());
    request.on(WebService::SUCCESSFUL, this, [this, tournament](const std::string& text) {
        const value reply = parsed(text);
        const std::string token = tokenIn(reply);
        if (isFlagSet(at(reply, "result")) && !token.empty()) addSessionID(tournament, token);
    });
    // The player may be registered, and only the reply with the token was lost.
    request.on(WebService::FAILED, this, [this] { requestWaitList(); });
}

// Failures aren't handled: the registration stays, and is still checked, until the server confirms
// its removal.
void TournamentInvitations::followUnregistration(WebService& request, const std::string& id) {
    request.off(this);
    request.on(WebService::SUCCESSFUL, this, [this, id](const std::string& text) {
        const value reply = parsed(text);
        if (!isFlagSet(at(reply, "result"))) return;
        removeSessionID(id);
        dispatch(UNREGISTERED, id);
    });
}

// A pending delayed check isn't cancelled. It finds no sessions and ends the loop, or, if the next
// player has registered by then, continues with the new ones.
void TournamentInvitations::clearInvitations() {
    stopRequests();
    sessions.clear();
    launched.clear();
}

void TournamentInvitations::addSessionID(const GameVOPtr& gameVO, const std::string& token) {
    // A known id gets the new token and record, so repeated wait lists don't create duplicates.
    sessions[gameVO->id()] = {token, gameVO};
    // The flag means that a delayed check is pending. Starting another would double the polling.
    if (!isCheckingInvitations) checkInvitations();
    dispatch(REGISTERED, gameVO->id());
}

GameVOPtr TournamentInvitations::getGameVO(const std::string& id) const {
    const auto session = sessions.find(id);
    return session == sessions.end() ? nullptr : session->second.gameVO;
}

void TournamentInvitations::checkInvitations() {
    isCheckingInvitations = !sessions.empty();
    if (!isCheckingInvitations) return;
    std::vector<std::string> tokens, ids;
    for (const auto& [id, session] : sessions) {
        // The loop goes on even if nothing is due, because a tournament can become due later.
        if (!isDue(*session.gameVO)) continue;
        tokens.push_back(session.token);
        // Sit-and-gos are identified only by their tokens.
        if (session.gameVO->text("tournamentStartCondition") != "sng") ids.push_back(id);
    }
    // The lists can differ in length, so they must not be matched by position. With a scheduled
    // tournament 7 and a sit-and-go 9, both due, there are two tokens but only the id 7.
    if (!tokens.empty()) callCheckInvitations(tokens, ids);
    delayedCall(interval, this, &TournamentInvitations::checkInvitations);
}

// Handles one kind of news per reply: cancellations come first, then refunds, then a starting
// game. Empty lists count as absent.
void TournamentInvitations::onInvitations(const value& reply) {
    if (const auto* cancelled = at(reply, "cancelled").if_array(); cancelled && !cancelled->empty())
        return showCancelled(*cancelled);
    if (const auto* refunded = at(reply, "refunded").if_array(); refunded && !refunded->empty())
        return showRefunded(*refunded);
    const value& table = at(reply, "game_descriptor");
    if (!table.is_object()) return;
    const auto gameVO = std::make_shared<GameVO>();
    describe(*gameVO, table, at(table, "launch_cfg_id"));
    launch(textOf(at(table, "launch_cfg_id")), table, gameVO);
}

// `id` is the launch id, by which registrations are stored. Both sets are updated before the
// event, so listeners already find the tournament unregistered.
void TournamentInvitations::launch(const std::string& id, const value& table, const GameVOPtr& gameVO) {
    launched.insert(id);
    removeSessionID(id);
    dispatch(GAME_READY_TO_LAUNCH, {table, gameVO});
}

void TournamentInvitations::showCancelled(const boost::json::array& tournaments) {
    std::string text;
    for (const value& tournament : tournaments) {
        const std::string id = textOf(at(tournament, "id"));
        text += "Tournament " + textOf(at(tournament, "name")) + " (" + id + ") was cancelled.\n";
        removeSessionID(id);
    }
    showMessage(text + refundNote(tournaments.size()), "TOURNAMENT CANCELLED");
}

void TournamentInvitations::showRefunded(const boost::json::array& tournaments) {
    std::string text;
    // The subclass finds and removes the registration here, and the line it returns goes into a
    // single message for all refunds.
    for (const value& tournament : tournaments) text += removeRefunded(tournament);
    showMessage(text + (tournaments.size() > 1 ? "\nYour registration fees have been refunded."
                                               : "\nYour registration fee has been refunded."),
                "TOURNAMENT REFUNDED");
}

void TournamentInvitations::onWaitList(const value& lists, const std::string& tournamentToOpen) {
    if (const auto* running = at(lists, "playing").if_array()) {
        boost::json::array playing = *running;
        // Sorts a copy, since `lists` is constant. With A, B, C and C to open, the order becomes
        // C, A, B: the others keep the server's order.
        std::ranges::stable_partition(
            playing, [&](const value& row) { return textOf(at(row, "launch_cfg_id")) == tournamentToOpen; });
        for (const value& row : playing) {
            const std::string id = textOf(at(row, "launch_cfg_id"));
            // Asked again for each row, because the launches in this loop can use up the remaining
            // windows.
            if (hasMaxWindows() || (launched.contains(id) && id != tournamentToOpen)) continue;
            const GameVOPtr gameVO = recordOf(row);
            const value table = at(row, "game_descriptor");
            describe(*gameVO, table, at(row, "launch_cfg_id"));
            launch(id, table, gameVO);
        }
    }
    if (const auto* invited = at(lists, "invited").if_array())
        for (const value& row : *invited) {
            const GameVOPtr gameVO = recordOf(row);
            // Must be set before `addSessionID`, which uses the record's id as the key.
            gameVO->data["id"] = at(row, "launch_cfg_id");
            addSessionID(gameVO, gameVO->text("session_token"));
        }
    if (const auto* waiting = at(lists, "waiting").if_object())
        for (const auto& [id, row] : *waiting) {
            const GameVOPtr gameVO = recordOf(row);
            gameVO->data["id"] = id;
            addSessionID(gameVO, gameVO->text("session_token"));
        }
}

}  // namespace managers
