#include "services/VozudiServiceTournaments.h"

#include <boost/algorithm/string/join.hpp>

#include "core/Logger.h"

namespace services {

using boost::algorithm::join;

void VozudiServiceTournaments::tell(const std::string& operation, const std::string& path, const Fields& fields) {
    if (verbose) core::Logger::log("VozudiServiceTournaments." + operation + "()");
    post("/tournament/" + path, fields);
}

void VozudiServiceTournaments::callCheckWaitList() { tell("callCheckWaitList", "get-customer-waitlist", session()); }

void VozudiServiceTournaments::callCheckInvitations(const std::vector<std::string>& sessionTokens,
                                                    const std::vector<std::string>& launchConfigIds) {
    Fields fields = session();
    fields.emplace_back("tokens", join(sessionTokens, ","));
    fields.emplace_back("launch_cfg_ids", join(launchConfigIds, ","));
    tell("callCheckInvitations", "check-invitations", fields);
}

void VozudiServiceTournaments::registerForTournament(const std::string& launchConfigId,
                                                     const std::string& tournamentType, const std::string& chipType,
                                                     const std::string& password, int ticketId) {
    Fields fields{session().front(), {"launch_cfg_id", launchConfigId}, {"tournament_type", tournamentType}};
    if (!password.empty()) fields.emplace_back("password", password);
    if (ticketId != -1) fields.emplace_back("ticket_id", std::to_string(ticketId));
    if (const std::string code = ticketId != -1 ? "ticket" : chipType; !code.empty())
        fields.emplace_back("buyin_chip_type_code", code);
    tell("registerForTournament", "register", fields);
}

void VozudiServiceTournaments::unregisterForTournament(const std::string& launchConfigId,
                                                       const std::string& tournamentType) {
    tell("unregisterForTournament", "unregister",
         {session().front(), {"launch_cfg_id", launchConfigId}, {"tournament_type", tournamentType}});
}

}  // namespace services
