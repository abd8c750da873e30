#include "localserver/Games.h"

#include "localserver/Service.h"

namespace localserver {

namespace {

using namespace boost;

/// An error reply of the game service, which doesn't use the envelope of the social-casino API.
Reply refuse(std::string_view message) {
    return {.body = serialize(json::value{{"genericInfo", {{"status", "FAILURE"}, {"message", message}}}})};
}

/// Returns the connection data of the table with this number, or of the player's own table for this game type.
Reply requestGame(House& house, const Request& request) {
    Player* const player = house.players.findBySession(request.field("sessionId"));
    if (!player) return refuse("Your session has expired. Please re-login.");
    const int given = std::atoi(request.field("gameId").c_str());
    const int number = given ? given : house.tables.openFor(std::atoi(request.field("gameType").c_str()), *player);
    if (!house.tables.has(number)) return refuse("This game is not open at the moment.");
    const int type = house.tables.typeOf(number);
    const Game* const game = findGame(type);
    // A tournament can take place in a game that is still locked for the player.
    if (game && !given) rememberGame(*player, type);
    json::object reply = connectionData(house, number, *player);
    reply["genericInfo"] = {{"status", "SUCCESS"}, {"message", ""}};
    if (game && game->maxBet > 0) {
        reply["minBet"] = game->minBet;
        reply["maxBet"] = game->maxBet;
    }
    if (const int seat = house.tables[number].seatToRejoin(*player); seat >= 0) reply["rejoinSeatID"] = seat;
    return {.body = serialize(reply)};
}

}  // namespace

void rememberGame(Player& player, int type) {
    constexpr size_t REMEMBERED = 6;
    std::erase(player.lastPlayed, type);
    player.lastPlayed.insert(player.lastPlayed.begin(), type);
    if (player.lastPlayed.size() > REMEMBERED) player.lastPlayed.pop_back();
}

json::object connectionData(House& house, int number, const Player& player) {
    const GameTable& table = house.tables[number];
    const int type = house.tables.typeOf(number);
    const Game* const game = findGame(type);
    std::string name(table.name());
    if (name.empty()) name = game ? game->name : "Table " + std::to_string(number);
    // The video poker app shows only the text before the dash.
    if (game && game->category == "Video Poker") name += " - " + std::to_string(number);
    return {{"sessionId", player.session},
            {"name", name},
            {"addressIp", "127.0.0.1"},
            {"port", house.gamePort},
            {"gameId", number},
            {"gameTypeId", type},
            {"numSeats", table.seatCount()},
            {"chipType", table.currency()}};
}

Service games(House& house) {
    return {
        {"POST",
         "/gameservice/gamerequest",
         {"sessionId", "chipType"},
         [&house](const Request& request) { return requestGame(house, request); }},
    };
}

}  // namespace localserver
