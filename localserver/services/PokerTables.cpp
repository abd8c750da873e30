/*
 * Serves the lobby side of the poker tables: the lists of ring tables and fast-fold pools, entry
 * to a pool and the waiting lists. The list handlers turn fixed formats and live player counts
 * into rows, which one function wraps for both the full and the update path. The pool handlers
 * leave the seating to house.rush and convert the place they get into a status and connection
 * data. The waiting-list handlers share one wrapper, which finds the player and the table before
 * it calls the action. Errors are reported inside the reply.
 */
#include "localserver/Games.h"
#include "localserver/Service.h"
#include "localserver/poker/RingTable.h"
#include "localserver/poker/RushTable.h"

namespace localserver {

namespace {

using namespace boost;

// Returns null for an unknown number and also for a table of another kind, because a dynamic_cast
// of a pointer gives null when the type doesn't fit. The house still owns the table.
RingTable* ringTable(House& house, const std::string& number) {
    const int id = std::atoi(number.c_str());
    return house.tables.has(id) ? dynamic_cast<RingTable*>(&house.tables[id]) : nullptr;
}

// ---------------------------------------------------------------- the list

json::object describe(const RingTable& table) {
    const Stakes& stakes = table.currentStakes();
    // With blinds of 1 and 2 chips, a fixed limit gives the stakes 2 and 4, any other limit 1 and
    // 2.
    const bool isFixed = stakes.limit == Stakes::FIXED_LIMIT;
    return {{"gameName", table.name()},
            {"gameType", "HOLDEM"},
            {"gameTypeId", HOLDEM},
            {"limit", nameOf(stakes.limit)},
            {"smallBlind", stakes.small / 100},
            {"bigBlind", stakes.big / 100},
            // With fixed limits: the bets of the first two and of the last two rounds. Otherwise: the blinds.
            {"lowStakes", (isFixed ? stakes.big : stakes.small) / 100},
            {"highStakes", (isFixed ? 2 * stakes.big : stakes.big) / 100},
            {"numSeats", table.seatCount()},
            {"numPlayers", table.playerCount()},
            {"currencyType", table.currency()},
            {"gameCurrency", table.currency()}};
}

json::object describe(const RushFormat& format, int players) {
    // The buy-in limits are multiples of the big blind. As this value is already in whole chips,
    // so are they.
    const Chips big = format.stakes.big / 100;
    return {{"name", format.name},
            {"game_type", "HOLDEM"},
            {"game_type_id", HOLDEM},
            {"limit", nameOf(format.stakes.limit)},
            {"small_blind", format.stakes.small / 100},
            {"big_blind", big},
            {"num_players", players},
            {"min_buyin", RushPools::MIN_BUY_IN * big},
            {"max_buyin", RushPools::MAX_BUY_IN * big},
            {"def_buyin", RushPools::DEFAULT_BUY_IN * big},
            {"currency_type", "PLAY"},
            {"currencyType", "PLAY"}};
}

using Rows = std::vector<std::pair<int, json::object>>;

/// Sends the complete current list. Its rows have a status only if the request is for an update.
Reply listOf(const House& house, const Request& request, const Rows& values) {
    // Both paths share a handler, so only the end of the path tells them apart.
    const bool isUpdate = request.path.ends_with("/update");
    json::array rows;
    for (const auto& [id, value] : values) {
        json::object row{{"id", id}, {"value", value}};
        if (isUpdate) row["status"] = "CHANGED";
        rows.push_back(std::move(row));
    }
    json::object reply{{"fullId", 1}, {"rows", std::move(rows)}};
    if (isUpdate) reply["deltaId"] = house.now();
    return {.body = serialize(reply)};
}

Reply listTables(House& house, const Request& request) {
    Rows rows;
    // Another category gets an empty list, not an error. The cast below is to a reference and
    // would throw for another kind of table, so each number in RING_FORMATS must belong to a ring
    // table.
    if (request.field("category") == "HOLDEM")
        for (const RingFormat& format : RING_FORMATS)
            rows.emplace_back(format.number, describe(dynamic_cast<const RingTable&>(house.tables[format.number])));
    return listOf(house, request, rows);
}

Reply listPools(House& house, const Request& request) {
    Rows rows;
    // The count is asked for anew with each request, so the rows follow the players who come and
    // go.
    for (const RushFormat& format : RUSH_FORMATS)
        rows.emplace_back(format.id, describe(format, house.rush->playerCount(format)));
    return listOf(house, request, rows);
}

// ---------------------------------------------------------------- pools

json::array connectionData(House& house, const Player* player, const RushPools::Place& place) {
    // The result is an array with one entry, or an empty one if there is no player or no table.
    // The inner call passes a table number and so reaches the function of the same name in
    // Games.cpp, not this one.
    json::array games;
    if (player && place.table) games.push_back(connectionData(house, place.table, *player));
    return games;
}

Reply enterPool(House& house, const Request& request) {
    // This is null for an unknown session. The place below starts as that failure and is replaced
    // as a whole only if there is a player, so one reply serves both cases.
    Player* const player = house.players.findBySession(request.field("sessionId"));
    const int pool = std::atoi(request.field("launch_cfg_id").c_str());
    // The app sends the amount as text, and toChips converts it to the unit that the tables use.
    const Chips amount = toChips(request.field("buyin_amount"));
    RushPools::Place place{"FAILURE", "Your session has expired. Please re-login."};
    if (player) place = house.rush->enter(*player, pool, amount);
    return {.body = serialize(json::value{{"genericInfo", {{"status", place.status}, {"message", place.message}}},
                                          {"games", connectionData(house, player, place)}})};
}

Reply sitIn(House& house, const Request& request) {
    // This request carries the session of a pool game instead of the player's own, so the pools
    // find both the player and the place. Success means that there is a table to connect to.
    const auto [player, place] = house.rush->resume(request.field("game_session_id"));
    return {.body = serialize(json::value{{"genericInfo", {{"success", place.table > 0}}},
                                          {"games", connectionData(house, player, place)}})};
}

// ---------------------------------------------------------------- waiting lists

using WaitingListAction = json::object (*)(RingTable& table, Player& player);

/// These endpoints read the session from `session_id` and reply without an envelope.
std::function<Reply(const Request&)> waiting(House& house, WaitingListAction action) {
    // The handler is called after this function has returned. It copies the action, a plain
    // function pointer, and refers to the house, which must outlive it.
    return [&house, action](const Request& request) {
        Player* const player = house.players.findBySession(request.field("session_id"));
        RingTable* const table = ringTable(house, request.field("game_id"));
        // The failure stays in place if the player or the table isn't found. Otherwise the
        // action's object replaces it completely, so each action must supply all the fields that
        // its reply needs.
        json::object reply{{"genericInfo", {{"status", "FAILURE"}}}};
        if (player && table) reply = action(*table, *player);
        return Reply{.body = serialize(reply)};
    };
}

// This reply has no status when it succeeds; only the failure from the wrapper has one.
json::object waitingListInfo(RingTable& table, Player& player) {
    return {{"numWaiting", table.waitingCount()}, {"position", table.waitingPosition(player)}};
}

json::object join(RingTable& table, Player& player) {
    table.joinWaitingList(player);
    return {{"genericInfo", {{"status", "SUCCESS"}}}};
}

json::object leave(RingTable& table, Player& player) {
    table.leaveWaitingList(player);
    return {{"genericInfo", {{"status", "SUCCESS"}}}};
}

json::object check(RingTable& table, Player& player) {
    // Despite its name, this does more than look: it asks the table to reserve a seat for the
    // player. Without a seat the status is WAITING, which isn't an error, and the table's number
    // and name are sent in both cases.
    const bool hasSeat = table.reserveSeat(player);
    return {
        {"genericInfo", {{"status", hasSeat ? "SUCCESS" : "WAITING"}}}, {"gameId", table.id()}, {"name", table.name()}};
}

}  // namespace

/// The lists of ring tables and fast-fold pools, joining a pool, and the waiting lists.
Service pokerTables(House& house) {
    // Unlike an adapter built on forPlayer, this one passes on just the house and the request. The
    // handlers that need a player must find the session themselves, as the field for it differs
    // between paths.
    const auto with = [&house](auto answer) { return [&house, answer](const Request& r) { return answer(house, r); }; };
    return {
        {"GET", "/lobbyapi/lobbydata/games/full", {"category", "limit", "currencyType"}, with(listTables)},
        {"GET", "/lobbyapi/lobbydata/games/update", {"category", "limit", "currencyType"}, with(listTables)},
        {"GET", "/lobbyapi/lobbydata/rush_games/full", {"currencyType"}, with(listPools)},
        {"GET", "/lobbyapi/lobbydata/rush_games/update", {"currencyType"}, with(listPools)},
        {"POST",
         "/gameservice/rush_game/request",
         {"sessionId", "chipType", "launch_cfg_id", "buyin_amount", "number_of_tables"},
         with(enterPool)},
        {"POST", "/gameservice/rush_game/sit_in", {"game_session_id", "rush_set_id"}, with(sitIn)},
        {"GET",
         "/gameservice/game_player/get_game_waitlist_info",
         {"session_id", "game_id"},
         waiting(house, waitingListInfo)},
        {"POST", "/gameservice/game_player/add_to_game_waitlist", {"session_id", "game_id"}, waiting(house, join)},
        {"POST",
         "/gameservice/game_player/remove_from_game_waitlist",
         {"session_id", "game_id"},
         waiting(house, leave)},
        {"GET", "/gameservice/game_player/check_game_waitlist", {"session_id", "game_id"}, waiting(house, check)},
    };
}

}  // namespace localserver
