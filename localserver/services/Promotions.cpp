#include "localserver/Service.h"

namespace localserver {

/// What the house tells and offers its players by itself.
Service promotions(House& house) {
    using boost::json::array;
    const auto notifications = forPlayer(
        house, [](Player& player, const Request&) { return success(std::exchange(player.notifications, {})); });
    const std::vector<std::string_view> session{"session_token", "customer_id", "skin_id", "skin_code"};
    const auto nobody = [](array none) {
        return [none](Player&, const Request&) { return success(none); };
    };
    return {
        {"POST", "/pep/check-notifications", session, notifications},
        {"POST", "/pep/check-old-notifications", session, notifications},
        {"POST", "/pep/initialise", {"session_token", "skin_id"}, forPlayer(house, nobody({}))},
        {"POST",
         "/pep/event",
         {"session_token", "skin_id", "event_uri"},
         forPlayer(house, [](Player&, const Request&) { return success({{"offers", array()}}); })},
        {"POST", "/pep/pending-offers", {"session_token", "skin_id"}, forPlayer(house, nobody({}))},
    };
}

}  // namespace localserver
