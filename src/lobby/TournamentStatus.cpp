/*
 * Drives the countdown and button label of a tournament's row, and polls the list of players to
 * notice registrations made elsewhere. `refresh` must be called first, because it creates the list
 * request and starts both timers. The clock then repeats itself until the tournament is complete,
 * and the list is requested again after each reply or failure as long as `needsPlayerList` agrees.
 * `started` and `complete` are only ever set, never cleared.
 */
#include "lobby/TournamentStatus.h"

#include "core/Readers.h"
#include "managers/GameManagerVozudi.h"
#include "managers/TimeManagerVozudi.h"
#include "platform/event/Loop.h"
#include "services/UserInfo.h"
#include "shell/WindowManager.h"

namespace lobby {

using namespace std::chrono_literals;

namespace {

// The second pause begins when a reply or failure arrives, so slow replies stretch the interval
// between requests.
constexpr double CLOCK_SECONDS = 5, PLAYERS_SECONDS = 15;
/// How long the clock runs after the start of the tournament.
constexpr int64_t COMPLETE_MILLISECONDS = 600'000;

}  // namespace

void TournamentStatus::refresh(const GameVOPtr& record) {
    tournament = record;
    // Created once, so that later calls don't attach the handlers again.
    if (!playerList) {
        playerList = make<RestServiceTournamentLobby>(tournament);
        playerList->on(WebService::SUCCESSFUL, this, &TournamentStatus::onPlayers);
        playerList->on(WebService::FAILED, this, &TournamentStatus::requestPlayersLater);
    }
    updateClock();
    if (needsPlayerList()) requestPlayers();
}

int64_t TournamentStatus::startTime() const { return integerOf<int64_t>(field("tourn_start")); }

const char* TournamentStatus::buttonLabel() const {
    const std::string status = textOf(field("status"));
    if (status == "PLAYING") return isRegistered() ? OPEN : CLOSED;
    // The clock can be ahead of the record. Once the start has passed, a record that still says
    // OPEN_REG gives CLOSED, even to a registered player.
    if (status == "OPEN_REG" && !started) return isRegistered() ? UNREGISTER : REGISTER;
    return CLOSED;
}

void TournamentStatus::open() {
    const std::string id = tournament->id();
    bool isOpen = false;
    // The window is shown in every manager that has it.
    for (WindowManager* windows : WindowManager::all())
        if (windows->getWindow(id)) {
            windows->showWindow(id);
            isOpen = true;
        }
    if (!isOpen) GameManagerVozudi::getInstance().openTournament(id);
}

// ---------------------------------------------------------------- clock

std::string TournamentStatus::clockText(std::chrono::milliseconds left) {
    if (left < 1min) return "STARTS SOON!";
    if (left <= 5min) return "STARTS: < 5 min.";
    // Example: 25.5 hours are 1530 minutes, so 1 day, 25 % 24 = 1 hour and 30 minutes: "STARTS: 1
    // d. 1 hr. 30 min."
    const auto minutes = std::chrono::floor<std::chrono::minutes>(left).count();
    const auto days = minutes / (24 * 60), hours = minutes / 60 % 24;
    std::string text = "STARTS: ";
    if (days > 0) text += std::to_string(days) + " d. ";
    if (hours > 0) text += std::to_string(hours) + (hours > 1 ? " hrs. " : " hr. ");
    // Minutes directly after days are dropped: 24 hours and 10 minutes give just "1 d."
    if (days > 0 && hours == 0) return text;
    return text + std::to_string(minutes % 60) + " min.";
}

void TournamentStatus::updateClock() {
    // `refresh` can call this while a call is waiting. Without cancelling, each refresh would add
    // another timer.
    cancelCall(this, &TournamentStatus::updateClock);
    if (const int64_t now = TimeManagerVozudi::getInstance().getServerTimeInMilliseconds(); now > 0) {
        const int64_t start = startTime();
        complete = complete || now >= start + COMPLETE_MILLISECONDS;
        // The old value tells the moment of the start from later updates, so "IN PROGRESS" is sent
        // once. If the tournament is already complete at the first look, it isn't sent at all.
        const bool wasStarted = std::exchange(started, started || now >= start);
        if (!started)
            dispatch(CLOCK, clockText(std::chrono::milliseconds(start - now)));
        else if (!wasStarted && !complete)
            dispatch(CLOCK, "IN PROGRESS");
    }
    dispatch(CHANGED);
    // The timer ends here, but each later `refresh` dispatches COMPLETE again.
    if (complete)
        dispatch(COMPLETE);
    else
        delayedCall(CLOCK_SECONDS, this, &TournamentStatus::updateClock);
}

// ---------------------------------------------------------------- list of players

void TournamentStatus::requestPlayers() {
    // A request made by `refresh` takes the place of the one that is waiting.
    cancelCall(this, &TournamentStatus::requestPlayers);
    playerList->getPlayerListRequest();
}

void TournamentStatus::requestPlayersLater() {
    // If the answer is no, polling stops until the next `refresh`.
    if (needsPlayerList()) delayedCall(PLAYERS_SECONDS, this, &TournamentStatus::requestPlayers);
}

/// The list can be older than the player's last registration or unregistration. Therefore, only a player who is new in
/// it counts as registered, and a player who is missing may still be registered. An eliminated player stays in the list
/// but has no table to open.
void TournamentStatus::onPlayers(const std::string& text) {
    const auto& user = UserInfo::getInstance();
    const boost::json::value reply = parsed(text);
    if (user.sessionID.empty()) {
        setRegistered(false);
    } else if (const auto* rows = at(reply, "rows").if_array(); rows && !user.nickName.empty()) {
        // After a re-entry, the player is in several rows.
        bool isIn = false, isOut = false;
        for (const auto& row : *rows) {
            if (textOf(at(row, "value", "player_name")) != user.nickName) continue;
            const bool isEliminated = textOf(at(row, "value", "status")) == "FINISHED";
            isIn |= !isEliminated;
            isOut |= isEliminated;
        }
        const bool wasListed = std::exchange(isListed, isIn);
        // Only a change counts. Newly listed: false to true, registered. Eliminated: true to false
        // with a FINISHED row, not registered. Gone without any row: `isListed` becomes false, but
        // the registration stays. Still listed after unregistering: no change, so an old list
        // can't undo it.
        if (isListed != wasListed && (isIn || isOut)) setRegistered(isIn);
    }
    requestPlayersLater();
}

}  // namespace lobby
