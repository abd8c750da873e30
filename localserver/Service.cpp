#include "localserver/Service.h"

namespace localserver {

namespace {

const Route* findRoute(std::span<const Route> routes, std::string_view path) {
    const Route* wider = nullptr;
    for (const Route& route : routes) {
        if (route.path == path) return &route;
        if (route.path.ends_with('/') && path.starts_with(route.path)) wider = &route;
    }
    return wider;
}

/// Whether a page of another website sent the request, through a browser on this computer. A page could also reach this
/// server under the website's own host name, and then even read the replies.
bool isFromOtherSite(const Request& request) {
    const std::string site = request.header("sec-fetch-site"), host = request.host.substr(0, request.host.find(':'));
    const bool isOwnHost = host.empty() || host == "127.0.0.1" || host == "localhost" || host.ends_with(".localhost");
    return !isOwnHost || site == "cross-site" || site == "same-site";
}

Reply failure(int status, std::string text) { return {status, std::move(text), "text/plain"}; }

}  // namespace

Reply answer(std::span<const Route> routes, const Request& request) {
    if (isFromOtherSite(request)) return failure(403, "Other websites can't use this server");
    const Route* route = findRoute(routes, request.path);
    if (!route) return failure(404, "Nothing is at " + request.path);
    if (route->method != request.method && !(route->method == "GET" && request.method == "HEAD"))
        return failure(405, request.path + " takes " + std::string(route->method));
    for (const std::string_view field : route->fields)
        if (!request.fields.contains(field)) return failure(400, request.path + " needs " + std::string(field));
    return route->answer(request);
}

std::function<Reply(const Request&)> forPlayer(House& house, std::function<Reply(Player&, const Request&)> answer) {
    return [&house, answer = std::move(answer)](const Request& request) {
        Player* const player = house.players.findBySession(request.field("session_token"));
        if (!player) return refusal("INVALID_SESSION_TOKEN");
        const Chips before = player->balance;
        Reply reply = answer(*player, request);
        if (player->balance != before) house.tables.sendBalance(*player);
        return reply;
    };
}

std::vector<std::string_view> sessionAnd(std::initializer_list<std::string_view> more) {
    std::vector<std::string_view> fields{"session_token", "customer_id", "skin_code"};
    fields.insert(fields.end(), more);
    return fields;
}

Reply json(const boost::json::value& value) { return {.body = serialize(value)}; }

Reply success(boost::json::value payload) {
    return {.body = serialize(boost::json::value{{"result", 1}, {"code", "SUCCESS"}, {"payload", std::move(payload)}})};
}

Reply refusal(std::string_view code, boost::json::value payload) {
    return {.body = serialize(boost::json::value{{"result", 0}, {"code", code}, {"payload", std::move(payload)}})};
}

}  // namespace localserver
