#include "localserver/Games.h"
#include "localserver/Service.h"
#include "localserver/poker/RingTable.h"

namespace localserver {

namespace {

using namespace boost;

RingTable* ringTable(House& house, const std::string& number) {
    const int id = std::atoi(number.c_str());
    return house.tables.has(id) ? dynamic_cast<RingTable*>(&house.tables[id]) : nullptr;
}

// ---------------------------------------------------------------- the list

json::object describe(const RingTable& table) {
    const Stakes& stakes = table.stakesNow();
    const bool isFixed = stakes.limit == Stakes::FIXED_LIMIT;
    return {{"gameName", table.name()},
            {"gameType", "HOLDEM"},
            {"gameTypeId", HOLDEM},
            {"limit", nameOf(stakes.limit)},
            {"smallBlind", stakes.small / 100},
            {"bigBlind", stakes.big / 100},
            // The bets of the first two rounds, and of the last two.
            {"lowStakes", (isFixed ? stakes.big : stakes.small) / 100},
            {"highStakes", (isFixed ? 2 * stakes.big : stakes.big) / 100},
            {"numSeats", table.seatCount()},
            {"numPlayers", table.playerCount()},
            {"currencyType", table.currency()},
            {"gameCurrency", table.currency()}};
}

Reply list(House& house, const Request& request) {
    const bool isUpdate = request.path.ends_with("/update");
    json::array rows;
    for (const Room& room : ROOMS) {
        if (request.field("category") != "HOLDEM") break;
        const auto& table = dynamic_cast<const RingTable&>(house.tables[room.number]);
        json::object row{{"id", room.number}, {"value", describe(table)}};
        if (isUpdate) row["status"] = "CHANGED";
        rows.push_back(std::move(row));
    }
    json::object reply{{"fullId", 1}, {"rows", std::move(rows)}};
    if (isUpdate) reply["deltaId"] = house.now();
    return {.body = serialize(reply)};
}

// ---------------------------------------------------------------- waiting for a seat

using Wish = json::object (*)(RingTable& table, Player& player);

/// These services know players by another field, and answer without an envelope.
std::function<Reply(const Request&)> waiting(House& house, Wish wish) {
    return [&house, wish](const Request& request) {
        Player* const player = house.players.findBySession(request.field("session_id"));
        RingTable* const table = ringTable(house, request.field("game_id"));
        json::object reply{{"genericInfo", {{"status", "FAILURE"}}}};
        if (player && table) reply = wish(*table, *player);
        return Reply{.body = serialize(reply)};
    };
}

json::object tellPlace(RingTable& table, Player& player) {
    return {{"numWaiting", table.waitingCount()}, {"position", table.placeOf(player)}};
}

json::object join(RingTable& table, Player& player) {
    table.wait(player);
    return {{"genericInfo", {{"status", "SUCCESS"}}}};
}

json::object leave(RingTable& table, Player& player) {
    table.forgo(player);
    return {{"genericInfo", {{"status", "SUCCESS"}}}};
}

json::object check(RingTable& table, Player& player) {
    const bool hasSeat = table.keepSeat(player);
    return {
        {"genericInfo", {{"status", hasSeat ? "SUCCESS" : "WAITING"}}}, {"gameId", table.id()}, {"name", table.name()}};
}

}  // namespace

/// The lobby's list of ring tables, and their wait lists.
Service pokerTables(House& house) {
    const auto tables = [&house](const Request& request) { return list(house, request); };
    return {
        {"GET", "/lobbyapi/lobbydata/games/full", {"category", "limit", "currencyType"}, tables},
        {"GET", "/lobbyapi/lobbydata/games/update", {"category", "limit", "currencyType"}, tables},
        {"GET",
         "/gameservice/game_player/get_game_waitlist_info",
         {"session_id", "game_id"},
         waiting(house, tellPlace)},
        {"POST", "/gameservice/game_player/add_to_game_waitlist", {"session_id", "game_id"}, waiting(house, join)},
        {"POST",
         "/gameservice/game_player/remove_from_game_waitlist",
         {"session_id", "game_id"},
         waiting(house, leave)},
        {"GET", "/gameservice/game_player/check_game_waitlist", {"session_id", "game_id"}, waiting(house, check)},
    };
}

}  // namespace localserver
