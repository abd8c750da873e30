#include "managers/GameManagerVozudi.h"

#include "core/Readers.h"
#include "platform/event/Loop.h"

namespace managers {

using boost::json::value;
using core::at;
using core::textOf;

namespace {

constexpr double INTERVAL_INVITATIONS = 15, INTERVAL_WAITLIST = 1800;

}  // namespace

GameManagerVozudi& GameManagerVozudi::getInstance() {
    static auto* manager = new GameManagerVozudi;
    return *manager;
}

GameManagerVozudi::GameManagerVozudi() : TournamentInvitations(INTERVAL_INVITATIONS) {
    invitations->on(VozudiService::SUCCESSFUL, this, [this](const std::string& text) {
        const value reply = core::parsed(text);
        if (core::isFlagSet(at(reply, "result"))) onInvitations(at(reply, "payload"));
    });
    waitList->on(VozudiService::SUCCESSFUL, this, [this](const std::string& text) {
        const value reply = core::parsed(text);
        onWaitList(at(reply, "payload"), std::exchange(tournamentToOpen, ""));
    });
}

void GameManagerVozudi::stopRequests() {
    invitations->stopRequest();
    waitList->stopRequest();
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
    waitList->callCheckWaitList();
    cancelCall(this, &GameManagerVozudi::checkWaitListAgain);
    if (repeat) delayedCall(INTERVAL_WAITLIST, this, &GameManagerVozudi::checkWaitListAgain);
}

std::string GameManagerVozudi::removeRefunded(const value& tournament) {
    const std::string id = textOf(at(tournament, "tournament_id"));
    removeSessionID(id);
    return "Tournament " + id + " was refunded.\n";
}

}  // namespace managers
