#pragma once

#include "services/VozudiService.h"

namespace services {

/// What a registration says of money: a ticket takes its place.
WebService::Fields payment(const std::string& chipType, const std::string& password, int ticketId);

/// Registers for tournaments, and asks whether one begins. Its replies tell nothing of the session.
class VozudiServiceTournaments : public VozudiService {
public:
    void callCheckWaitList();
    void callCheckInvitations(const std::vector<std::string>& sessionTokens,
                              const std::vector<std::string>& launchConfigIds);
    void registerForTournament(const std::string& launchConfigId, const std::string& tournamentType,
                               const std::string& chipType = "", const std::string& password = "", int ticketId = -1);
    void unregisterForTournament(const std::string& launchConfigId, const std::string& tournamentType);
    /// Whether the player may play where he is. Testers may seem to be elsewhere.
    void checkEligibility();

protected:
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override {
        WebService::onReply(reply, text);
    }

private:
    void tell(const std::string& operation, const std::string& path, const Fields& fields);
};

}  // namespace services
