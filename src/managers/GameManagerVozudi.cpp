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
        if (core::isOne(at(reply, "result"))) onInvitations(at(reply, "payload"));
    });
    waitList->on(VozudiService::SUCCESSFUL, this, [this](const std::string& text) {
        const value reply = core::parsed(text);
        onWaitList(at(reply, "payload"));
    });
}

void GameManagerVozudi::clearInvitations() {
    TournamentInvitations::clearInvitations();
    while (!registrations.empty()) forget(*registrations.begin());
    waitList->stopRequest();
    cancelCall(this, &GameManagerVozudi::checkWaitListAgain);
}

void GameManagerVozudi::awaitToken(const std::shared_ptr<VozudiServiceTournaments>& registration,
                                   const core::GameVOPtr& tournament) {
    registration->off(this);
    registrations.insert(registration);
    const std::weak_ptr asked = registration;
    registration->on(VozudiService::SUCCESSFUL, this, [this, asked, tournament](const std::string& text) {
        const value reply = core::parsed(text);
        const std::string token = textOf(at(reply, "payload", "appSessionTokenId"));
        if (core::isOne(at(reply, "result")) && !token.empty()) addSessionID(tournament, token);
        forget(asked.lock());
    });
    registration->on(VozudiService::FAILED, this, [this, asked] { forget(asked.lock()); });
}

/// By value: the last one to hold it may be the list.
void GameManagerVozudi::forget(std::shared_ptr<VozudiServiceTournaments> registration) {
    registration->off(this);
    registrations.erase(registration);
}

void GameManagerVozudi::checkWaitListForGames(bool repeat) {
    waitList->callCheckWaitList();
    cancelCall(this, &GameManagerVozudi::checkWaitListAgain);
    if (repeat) delayedCall(INTERVAL_WAITLIST, this, &GameManagerVozudi::checkWaitListAgain);
}

std::string GameManagerVozudi::forgetRefunded(const value& tournament) {
    const std::string id = textOf(at(tournament, "tournament_id"));
    removeSessionID(id);
    return "Tournament " + id + " was refunded.\n";
}

}  // namespace managers
