#pragma once

#include "localserver/House.h"
#include "localserver/Request.h"

namespace localserver {

/// An endpoint of a web service.
struct Route {
    std::string_view method;
    /// A path with a trailing slash matches everything below it.
    std::string_view path;
    /// Required parameters. If one is missing, the request is refused with status 400.
    std::vector<std::string_view> fields;
    std::function<Reply(const Request&)> answer;
};

using Service = std::vector<Route>;

// Each service is implemented in its own file in services/ and listed in LocalServer.cpp.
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
Service vendorGames(House& house);
Service phoneKits(House& house);
Service tournaments(House& house);
Service friends(House& house);
Service gifts(House& house);
Service pokerTables(House& house);

/// Finds the request's route and returns its reply, or an error reply.
Reply answer(std::span<const Route> routes, const Request& request);

/// Wraps a function that needs the session's player. Replies with an error if the session is invalid.
std::function<Reply(const Request&)> forPlayer(House& house, std::function<Reply(Player&, const Request&)> answer);

/// The parameters that every request of a signed-in player has, and the given ones.
std::vector<std::string_view> sessionAnd(std::initializer_list<std::string_view> more);

/// The connection data that the app needs to join a table.
boost::json::object connectionData(House& house, int table, const Player& player);

/// Adds a game type to the player's last played games.
void rememberGame(Player& player, int type);

/// A plain JSON reply, for services that don't use the envelope of the social-casino API.
Reply json(const boost::json::value& value);

/// Replies in the envelope of the social-casino API.
Reply success(boost::json::value payload);
Reply refusal(std::string_view code, boost::json::value payload = nullptr);

}  // namespace localserver
