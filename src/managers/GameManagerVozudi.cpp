#include "managers/GameManagerVozudi.h"

#include "core/Readers.h"
#include "platform/event/Loop.h"

namespace managers {

using boost::json::value;

namespace {

constexpr double INTERVAL_INVITATIONS = 15, INTERVAL_WAITLIST = 1800;

}  // namespace

GameManagerVozudi& GameManagerVozudi::getInstance() {
    static auto* manager = new GameManagerVozudi;
    return *manager;
}

GameManagerVozudi::GameManagerVozudi() : TournamentInvitations(INTERVAL_INVITATIONS) {
    invitations->on(VozudiService::SUCCESSFUL, this, [this](const std::string& text) {
        const value reply = parsed(text);
        if (isFlagSet(at(reply, "result"))) onInvitations(at(reply, "payload"));
    });
    waitList->on(VozudiService::SUCCESSFUL, this, [this](const std::string& text) {
        const value reply = parsed(text);
        onWaitList(at(reply, "payload"), std::exchange(tournamentToOpen, ""));
    });
    // Without a reply, the player would miss the tournaments that start during this session.
    waitList->on(VozudiService::FAILED, this,
                 [this] { delayedCall(INTERVAL_INVITATIONS, this, &GameManagerVozudi::requestWaitList); });
}

void GameManagerVozudi::stopRequests() {
    invitations->stopRequest();
    waitList->stopRequest();
    cancelCall(this, &GameManagerVozudi::requestWaitList);
    cancelCall(this, &GameManagerVozudi::checkWaitListAgain);
}

std::string GameManagerVozudi::tokenIn(const value& reply) const {
    return textOf(at(reply, "payload", "appSessionTokenId"));
}

void GameManagerVozudi::openTournament(const std::string& id) {
    checkWaitListForGames();
    tournamentToOpen = id;
}

void GameManagerVozudi::checkWaitListForGames(bool repeat) {
    tournamentToOpen.clear();
    requestWaitList();
    cancelCall(this, &GameManagerVozudi::checkWaitListAgain);
    if (repeat) delayedCall(INTERVAL_WAITLIST, this, &GameManagerVozudi::checkWaitListAgain);
}

void GameManagerVozudi::requestWaitList() {
    cancelCall(this, &GameManagerVozudi::requestWaitList);
    waitList->callCheckWaitList();
}

std::string GameManagerVozudi::removeRefunded(const value& tournament) {
    const std::string id = textOf(at(tournament, "tournament_id"));
    removeSessionID(id);
    return "Tournament " + id + " was refunded.\n";
}

}  // namespace managers
