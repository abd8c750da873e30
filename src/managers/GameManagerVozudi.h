#pragma once

#include "managers/TournamentInvitations.h"
#include "services/VozudiServiceTournaments.h"

namespace managers {

/// The social casino's tournaments.
class GameManagerVozudi : public TournamentInvitations {
public:
    static GameManagerVozudi& getInstance();

    /// Requests the tournaments that the player is in or waits for. With `repeat`, again every 30 minutes.
    void checkWaitListForGames(bool repeat = false);
    /// Takes the player back to a running tournament.
    void openTournament(const std::string& id);

protected:
    void callCheckInvitations(const std::vector<std::string>& tokens, const std::vector<std::string>& ids) override {
        invitations->callCheckInvitations(tokens, ids);
    }
    void requestWaitList() override;
    void stopRequests() override;
    std::string tokenIn(const boost::json::value& reply) const override;
    std::string removeRefunded(const boost::json::value& tournament) override;

private:
    GameManagerVozudi();
    void checkWaitListAgain() { checkWaitListForGames(true); }

    /// The tournament that the player waits for right now, by its id in the lists.
    std::string tournamentToOpen;
    const std::shared_ptr<VozudiServiceTournaments> invitations = make<VozudiServiceTournaments>(),
                                                    waitList = make<VozudiServiceTournaments>();
};

}  // namespace managers
