#pragma once

#include <functional>
#include <span>
#include <vector>

#include "localserver/House.h"
#include "localserver/Request.h"

namespace localserver {

/// One line of a service's catalogue.
struct Route {
    std::string_view method;
    /// With a slash at its end it stands for all below it.
    std::string_view path;
    /// Without one of them the request is refused, since a real server couldn't answer it either.
    std::vector<std::string_view> fields;
    std::function<Reply(const Request&)> answer;
};

using Service = std::vector<Route>;

// Each has a file of its own in services/, and a place in the list in LocalServer.cpp.
Service configuration(House& house);
Service contentNetwork(House& house);
Service deviceCheck(House& house);
Service accounts(House& house);
Service customers(House& house);
Service lobby(House& house);
Service promotions(House& house);
Service store(House& house);
Service rewards(House& house);
Service progress(House& house);
Service games(House& house);
Service guestGames(House& house);
Service phoneKits(House& house);
Service tournaments(House& house);
Service friends(House& house);
Service gifts(House& house);
Service pokerTables(House& house);

/// The reply of whatever the request is for.
Reply answer(std::span<const Route> routes, const Request& request);

/// Answers for the player whose session the request names, or tells the app that the session is gone.
std::function<Reply(const Request&)> forPlayer(House& house, std::function<Reply(Player&, const Request&)> answer);

/// What comes with each question of a signed-in player, and more.
std::vector<std::string_view> sessionAnd(std::initializer_list<std::string_view> more);

/// All that the player's app needs to enter a table.
boost::json::object wayTo(House& house, int table, const Player& player);

/// A reply of those who answer without a frame: the phone's kits and the social network.
Reply json(const boost::json::value& value);

/// Replies of the social-casino API.
Reply success(boost::json::value payload);
Reply refusal(std::string_view code, boost::json::value payload = nullptr);

}  // namespace localserver
