#pragma once

#include <set>

#include "managers/TournamentInvitations.h"
#include "services/VozudiServiceTournaments.h"

namespace managers {

/// The social casino's tournaments.
class GameManagerVozudi : public TournamentInvitations {
public:
    static GameManagerVozudi& getInstance();

    void clearInvitations() override;
    /// The answer to a registration has the token by which the player is called. It counts, too, when the screen that
    /// has asked is gone by then.
    void awaitToken(const std::shared_ptr<VozudiServiceTournaments>& registration, const core::GameVOPtr& tournament);
    /// What the player is in or waits for already; from now on every half an hour, if wanted.
    void checkWaitListForGames(bool repeat = false);

protected:
    void callCheckInvitations(const std::vector<std::string>& tokens, const std::vector<std::string>& ids) override {
        invitations->callCheckInvitations(tokens, ids);
    }
    std::string forgetRefunded(const boost::json::value& tournament) override;

private:
    GameManagerVozudi();
    void checkWaitListAgain() { checkWaitListForGames(true); }
    void forget(std::shared_ptr<VozudiServiceTournaments> registration);

    const std::shared_ptr<VozudiServiceTournaments> invitations = make<VozudiServiceTournaments>(),
                                                    waitList = make<VozudiServiceTournaments>();
    /// Those under way.
    std::set<std::shared_ptr<VozudiServiceTournaments>> registrations;
};

}  // namespace managers
