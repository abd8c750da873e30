#include "managers/GameManager.h"

#include "core/Readers.h"
#include "managers/TimeManager.h"

namespace managers {

using boost::json::value;

namespace {

constexpr double INVITATION_INTERVAL = 20;
constexpr double BEFORE_THE_START = 600'000, AFTER_THE_START = 86'400'000;

}  // namespace

GameManager& GameManager::getInstance() {
    static auto* manager = new GameManager;
    return *manager;
}

GameManager::GameManager() : TournamentInvitations(INVITATION_INTERVAL) {
    invitations->on(WebService::SUCCESSFUL, this, [this](const std::string& text) {
        const value reply = parsed(text);
        if (isFlagSet(at(reply, "result"))) onInvitations(reply);
    });
    waitList->on(WebService::SUCCESSFUL, this, [this](const std::string& text) {
        const value reply = parsed(text);
        onWaitList(at(reply, "queue"));
    });
}

bool GameManager::isDue(const GameVO& tournament) const {
    const value& start =
        tournament.has("value") ? at(tournament.data, "value", "tourn_start") : at(tournament.data, "start_time");
    if (start.is_null()) return true;
    const double sinceStart = double(TimeManager::getInstance().getServerTimeInMilliseconds()) - numberOf(start);
    return sinceStart > -BEFORE_THE_START && sinceStart < AFTER_THE_START;
}

void GameManager::removeSessionBySessionID(const std::string& token) {
    const auto session = std::ranges::find(sessions, token, [](const auto& one) { return one.second.token; });
    if (session != sessions.end()) sessions.erase(session);
}

void GameManager::stopRequests() {
    invitations->stopRequest();
    waitList->stopRequest();
}

std::string GameManager::tokenIn(const value& reply) const { return textOf(at(reply, "appSessionTokenId")); }

std::string GameManager::refundNote(size_t count) const {
    return count > 1 ? "\nYour registration fees will be refunded." : "\nYour registration fee will be refunded.";
}

std::string GameManager::removeRefunded(const value& tournament) {
    if (tournament.is_null()) return "";
    removeSessionBySessionID(textOf(at(tournament, "sessionToken")));
    const bool hadNoTime = textOf(at(tournament, "comments")) == "NOT_ENOUGH_TIME_TO_PLAY";
    return "Tournament " + textOf(at(tournament, "tournament_id")) +
           (hadNoTime ? " was refunded due to your time limits.\n" : " was refunded.\n");
}

}  // namespace managers
