/*
 * Builds the fields of the tournament requests and posts them below "/tournament/"; only the
 * location check has a path of its own. Each request carries the session token, and the queries
 * add the customer ID. Registering and unregistering also keep the client alive until the reply.
 * Replies end in `WebService::onReply`, so callers learn the result from `SUCCESSFUL` or `FAILED`.
 */
#include "services/VozudiServiceTournaments.h"

#include <boost/algorithm/string/join.hpp>

#include "core/ApplicationConfig.h"
#include "core/Logger.h"

namespace services {

using boost::algorithm::join;

WebService::Fields payment(const std::string& chipType, const std::string& password, int ticketId) {
    // Any other number counts as a ticket, even 0. Ticket 7 gives `ticket_id` 7 and the chip type
    // "ticket", whatever `chipType` says. With -1 and empty texts, `optionalField` leaves out all
    // three fields.
    const bool isTicket = ticketId != -1;
    return optionalField("password", password) + optionalField("ticket_id", isTicket ? std::to_string(ticketId) : "") +
           optionalField("buyin_chip_type_code", isTicket ? "ticket" : chipType);
}

void VozudiServiceTournaments::logAndPost(const std::string& operation, const std::string& path, const Fields& fields) {
    if (verbose) Logger::log("VozudiServiceTournaments." + operation + "()");
    post("/tournament/" + path, fields);
}

void VozudiServiceTournaments::callCheckWaitList() {
    logAndPost("callCheckWaitList", "get-customer-waitlist", session());
}

void VozudiServiceTournaments::callCheckInvitations(const std::vector<std::string>& sessionTokens,
                                                    const std::vector<std::string>& launchConfigIds) {
    logAndPost(
        "callCheckInvitations", "check-invitations",
        session() + Fields{{"tokens", join(sessionTokens, ",")}, {"launch_cfg_ids", join(launchConfigIds, ",")}});
}

void VozudiServiceTournaments::registerForTournament(const std::string& launchConfigId,
                                                     const std::string& tournamentType, const std::string& chipType,
                                                     const std::string& password, int ticketId) {
    logAndPost("registerForTournament", "register",
               Fields{token(), {"launch_cfg_id", launchConfigId}, {"tournament_type", tournamentType}} +
                   payment(chipType, password, ticketId));
    // `WebService::call` starts by clearing this self-reference, so it has to be set after the
    // request is made.
    keepUntilReply();
}

void VozudiServiceTournaments::unregisterForTournament(const std::string& launchConfigId,
                                                       const std::string& tournamentType) {
    logAndPost("unregisterForTournament", "unregister",
               {token(), {"launch_cfg_id", launchConfigId}, {"tournament_type", tournamentType}});
    keepUntilReply();
}

void VozudiServiceTournaments::checkEligibility() {
    const auto address = ApplicationConfig::instance().getValue("overrideIP");
    // Without the setting, no `_override` field is sent at all.
    post("/zqt/geolocation", session() + (address ? Fields{{"_override", *address}} : Fields()));
}

}  // namespace services
