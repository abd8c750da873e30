#pragma once

#include "services/VozudiService.h"

namespace services {

/// The payment fields of a tournament registration. A ticket replaces the chip type.
WebService::Fields payment(const std::string& chipType, const std::string& password, int ticketId);

/// Registers for tournaments and checks for invitations. Replies are not evaluated for player or session data.
class VozudiServiceTournaments : public VozudiService {
public:
    void callCheckWaitList();
    void callCheckInvitations(const std::vector<std::string>& sessionTokens,
                              const std::vector<std::string>& launchConfigIds);
    void registerForTournament(const std::string& launchConfigId, const std::string& tournamentType,
                               const std::string& chipType = "", const std::string& password = "", int ticketId = -1);
    void unregisterForTournament(const std::string& launchConfigId, const std::string& tournamentType);
    /// Checks whether the player's location is allowed. Testers can simulate another IP address.
    void checkEligibility();

protected:
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override {
        WebService::onReply(reply, text);
    }

private:
    void logAndPost(const std::string& operation, const std::string& path, const Fields& fields);
};

}  // namespace services
