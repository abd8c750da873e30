#pragma once

#include "managers/TournamentInvitations.h"
#include "services/DataService.h"

namespace managers {

/// Real-money tournaments, which the back office manages.
class GameManager : public TournamentInvitations {
public:
    static GameManager& getInstance();

    void checkWaitListForGames() { requestWaitList(); }
    void removeSessionBySessionID(const std::string& token);

protected:
    /// True from 10 minutes before the start until 24 hours after it.
    bool isDue(const GameVO& tournament) const override;
    void callCheckInvitations(const std::vector<std::string>& tokens, const std::vector<std::string>& ids) override {
        invitations->callCheckInvitations(tokens, ids);
    }
    void requestWaitList() override { waitList->callCheckWaitList(); }
    void stopRequests() override;
    std::string tokenIn(const boost::json::value& reply) const override;
    std::string refundNote(size_t count) const override;
    std::string removeRefunded(const boost::json::value& tournament) override;

private:
    GameManager();

    const std::shared_ptr<DataServiceTournaments> invitations = make<DataServiceTournaments>(),
                                                  waitList = make<DataServiceTournaments>();
};

}  // namespace managers
