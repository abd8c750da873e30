/*
 * Polls the server for a tournament's documents and its list of players, and passes them on as
 * events. The list starts with a full reply; later replies bring only changes, which are merged by
 * row id. After each change the list is sorted and ranked, the player's own state and the stacks
 * are written to the shared `config`, and the tables are derived from the entries.
 * `TABLE_LIST_DATA` goes out before `PLAYER_LIST_DATA`, and `config` is up to date before both.
 */
#include "pokerlobby/PokerLobbyRestServices.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/NumberToString.h"
#include "core/Readers.h"
#include "services/UserInfo.h"

namespace pokerlobby {

using boost::json::array;
using boost::json::object;
using boost::json::value;

namespace {

bool isOwn(const value& entry) { return isSame(at(entry, "customer_id"), value(UserInfo::getInstance().customerID)); }
std::string statusOf(const value& entry) { return textOf(at(entry, "status")); }
bool isFinished(const value& entry) { return statusOf(entry) == "FINISHED"; }

/// Reads a player's entry from a row of the reply. If the player has entered more than once, the number of the entry
/// is added to the name. Returns nothing for a row without an entry.
std::optional<object> entryOf(const value& row) {
    // The reply is const, so the entry is copied before it is changed.
    const object* const told = at(row, "value").if_object();
    if (!told) return std::nullopt;
    object entry = *told;
    // The id stands in the row and not in the entry. It is stored here because later changes find
    // their entry by it.
    entry["id"] = at(row, "id");
    // A first entry keeps the plain name; a second one becomes "Name [2]".
    if (const int number = integerOf(at(entry, "entry_index")); number >= 2)
        entry["player_name"] = textOf(at(entry, "player_name")) + " [" + std::to_string(number) + "]";
    return entry;
}

}  // namespace

PokerLobbyRestServices::PokerLobbyRestServices(GameVOPtr gameVO, PokerLobbyConfig& config, bool verbose)
    : config(config),
      playerListRequest(makeRequest(gameVO, verbose)),
      tourneyInfoRequest(makeRequest(gameVO, verbose)),
      tourneyStatsRequest(makeRequest(gameVO, verbose)),
      tourneyPrizesRequest(makeRequest(gameVO, verbose)),
      tourneyBlindsRequest(makeRequest(gameVO, verbose)) {
    playerListRequest->on(WebService::SUCCESSFUL, this, &PokerLobbyRestServices::onPlayerList);
    // After a failure the state of the list is unknown, so the next attempt asks for the full list
    // instead of changes.
    playerListRequest->on(WebService::FAILED, this, [this] {
        delayedCall(REFRESH_INTERVAL, this, &PokerLobbyRestServices::requestFullPlayerData);
    });
    const auto forward = [this](const Request& request, const EventType<value>& event) {
        // The handler keeps a reference to the event. That works because the events are static
        // members and outlive this lambda's parameter.
        request->on(WebService::SUCCESSFUL, this,
                    [this, &event](const std::string& text) { dispatch(event, parsed(text)); });
    };
    forward(tourneyInfoRequest, INFO_DATA);
    forward(tourneyStatsRequest, STATS_DATA);
    forward(tourneyPrizesRequest, PRIZES_DATA);
    forward(tourneyBlindsRequest, BLINDS_DATA);
}

PokerLobbyRestServices::Request PokerLobbyRestServices::makeRequest(const GameVOPtr& gameVO, bool verbose) const {
    const auto request = make<RestServiceTournamentLobby>(gameVO);
    request->verbose = verbose;
    return request;
}

// Cancels both delayed calls, so that a direct call doesn't leave a second chain of requests
// running. Clearing `isUpdateRequested` makes `onPlayerList` read the next reply as a complete
// list.
void PokerLobbyRestServices::requestFullPlayerData() {
    cancelCall(this, &PokerLobbyRestServices::requestFullPlayerData);
    cancelCall(this, &PokerLobbyRestServices::requestUpdatePlayerData);
    isUpdateRequested = false;
    currentFullID = -1;
    currentDeltaID = 0;
    playerListRequest->getPlayerListRequest();
}

void PokerLobbyRestServices::requestUpdatePlayerData() {
    cancelCall(this, &PokerLobbyRestServices::requestFullPlayerData);
    cancelCall(this, &PokerLobbyRestServices::requestUpdatePlayerData);
    isUpdateRequested = true;
    playerListRequest->updatePlayerListRequest();
}

void PokerLobbyRestServices::requestGameData() {
    // Other code calls this too, for example after a registration. Without the cancel, each such
    // call would start one more repeating chain.
    cancelCall(this, &PokerLobbyRestServices::requestGameData);
    tourneyInfoRequest->getTourneyInfo("info");
    tourneyStatsRequest->getTourneyInfo("stats");
    tourneyPrizesRequest->getTourneyInfo("prize");
    tourneyBlindsRequest->getTourneyInfo("blind");
    delayedCall(DOCUMENTS_INTERVAL, this, &PokerLobbyRestServices::requestGameData);
}

// The lists of two tournaments can't be merged, so the players are requested in full after all
// five requests have the new id.
void PokerLobbyRestServices::updateTID(const std::string& id) {
    for (const Request& request :
         {playerListRequest, tourneyPrizesRequest, tourneyInfoRequest, tourneyStatsRequest, tourneyBlindsRequest})
        request->updateTID(toInteger(toNumber(id)));
    requestGameData();
    requestFullPlayerData();
}

// ---------------------------------------------------------------- list of players

void PokerLobbyRestServices::onPlayerList(const std::string& text) {
    const value reply = parsed(text);
    const auto fullID = integerOf<int64_t>(at(reply, "fullId")), deltaID = integerOf<int64_t>(at(reply, "deltaId"));
    // Scheduled before the branches, so polling goes on even if the reply brings nothing new.
    // `requestFullPlayerData` below cancels this call again.
    delayedCall(REFRESH_INTERVAL, this, &PokerLobbyRestServices::requestUpdatePlayerData);
    // `currentPlayerList` is empty before the first reply and after an update that removed the
    // last player. In both cases there is nothing to merge with, so the list is built from the
    // reply.
    if (!currentPlayerList || !isUpdateRequested) {
        currentFullID = fullID;
        currentDeltaID = 0;
        buildPlayerList(reply);
        return showPlayerList();
    }
    // Changes apply only to the full list they belong to. Another id means that the server has a
    // new one.
    if (fullID != currentFullID) return requestFullPlayerData();
    // With change 5 already applied, a reply with 5 or less is skipped. Only a higher number is
    // merged.
    if (deltaID <= currentDeltaID) return;
    currentDeltaID = deltaID;
    // `showPlayerList` reads the optional list, so it must not run after the list was reset.
    if (updatePlayerList(at(reply, "rows"))) showPlayerList();
}

void PokerLobbyRestServices::showPlayerList() {
    sortPlayerList();
    buildTableList();
    dispatch(PLAYER_LIST_DATA, *currentPlayerList);
}

void PokerLobbyRestServices::buildPlayerList(const value& reply) {
    currentPlayerList.emplace();
    if (const auto* const rows = at(reply, "rows").if_array())
        for (const value& row : *rows)
            if (auto entry = entryOf(row)) currentPlayerList->push_back(std::move(*entry));
    // Must come before the next step, which would otherwise remove the entry of a player who
    // registered earlier, because `isRegisteredLocal` is still false.
    if (std::exchange(isFirstPlayerListCheck, false)) checkPlayerListForFirstTime();
    if (!config.isSnG) addOrRemoveLocalEntry();
}

void PokerLobbyRestServices::checkPlayerListForFirstTime() {
    if (std::ranges::any_of(*currentPlayerList, isOwn)) config.isRegisteredLocal = true;
}

/// Applies the player's own registration or unregistration, which the server's list may not contain yet.
void PokerLobbyRestServices::addOrRemoveLocalEntry() {
    array& list = *currentPlayerList;
    // Searches from the end, so the newest of several own entries is found if later entries come
    // last in the list.
    const auto own = std::find_if(list.rbegin(), list.rend(), isOwn);
    if (own != list.rend()) {
        // `base()` of a reverse iterator points one place behind its element. With the entry at
        // index 2, `own.base()` is at 3 and `std::next(own).base()` at 2, the place to erase.
        if (!config.isRegisteredLocal) list.erase(std::next(own).base());
    } else if (config.isRegisteredLocal && config.status == "OPEN_REG") {
        const auto& user = UserInfo::getInstance();
        list.push_back(object{{"current_ranking", 1},
                              {"status", "REGISTERED"},
                              {"score", config.startChips},
                              {"player_name", user.nickName},
                              {"customer_id", user.customerID}});
    }
}

/// Applies the changes that the server sent. Returns false if no player is left.
bool PokerLobbyRestServices::updatePlayerList(const value& rows) {
    array& list = *currentPlayerList;
    // Removed players become null first, because erasing them one by one would change the places of the others.
    std::unordered_map<std::string, size_t> places;
    // Maps each row id to an index. The indexes hold until the end of the loop over the changes,
    // because nothing is erased before then.
    for (size_t i = 0; i < list.size(); ++i) places.emplace(textOf(at(list[i], "id")), i);
    if (const auto* const changes = rows.if_array())
        for (const value& row : *changes) {
            const std::string status = textOf(at(row, "status"));
            if (status.empty()) continue;
            // An unknown id gets the index just past the end, which the null added below then
            // fills. A second change for the same id in this reply finds that place.
            const auto [place, isNew] = places.try_emplace(textOf(at(row, "id")), list.size());
            if (isNew) list.push_back(nullptr);
            // The reference is taken after `push_back`, which may move the elements.
            value& known = list[place->second];
            if (status == "REMOVED")
                known = nullptr;
            else if (auto entry = entryOf(row))
                known = std::move(*entry);
        }
    // The server's entry of the player replaces the one from `addOrRemoveLocalEntry`, which has no id.
    if (std::ranges::count_if(list, isOwn) > 1)
        for (value& entry : list)
            if (isOwn(entry) && at(entry, "id").is_null()) entry = nullptr;
    // Also drops new places that never got an entry, such as the removal of an unknown id.
    const auto removed = std::ranges::remove_if(list, &value::is_null);
    list.erase(removed.begin(), removed.end());
    if (list.empty()) currentPlayerList.reset();
    return currentPlayerList.has_value();
}

// ---------------------------------------------------------------- ranking

/// Active players come first, sorted by chips. Eliminated players follow, sorted by place.
void PokerLobbyRestServices::sortPlayerList() {
    // Runs on the list before entries without a status and refunded ones are dropped below.
    updatePlayerState();
    std::vector<value> active, finished;
    for (const value& entry : *currentPlayerList)
        if (const std::string status = statusOf(entry); !status.empty() && status != "REFUNDED")
            (isFinished(entry) ? finished : active).push_back(entry);

    // Entries without a score come after those with a score of 0.
    const auto score = [](const value& entry) {
        return at(entry, "score").is_null() ? -1 : numberOf(at(entry, "score"));
    };
    const auto name = [](const value& entry) { return boost::to_lower_copy(textOf(at(entry, "player_name"))); };
    std::ranges::stable_sort(active, [&](const value& one, const value& other) {
        // Equal scores are ordered by name, regardless of case.
        return score(one) != score(other) ? score(one) > score(other) : name(one) < name(other);
    });
    std::ranges::stable_sort(finished, {}, [](const value& entry) { return numberOf(at(entry, "current_ranking")); });

    config.totalChips = 0;
    size_t rank = 0;
    for (size_t i = 0; i < active.size(); ++i) {
        // Equal scores share a rank and the next one skips: 900, 900 and 400 get 1, 1 and 3.
        // Finished players keep the server's ranking.
        if (i == 0 || score(active[i]) != score(active[i - 1])) rank = i + 1;
        active[i].as_object()["current_ranking"] = rank;
        config.totalChips += std::max(0.0, score(active[i]));
    }
    // Avoids a division by zero and keeps the last figures if nobody is active. Scores of 900,
    // 900, 400 and none give a maximum of 900, a minimum of 0 and an average of 2200 / 4 = 550.
    if (!active.empty()) {
        config.maxStack = std::max(0.0, score(active.front()));
        config.minStack = std::max(0.0, score(active.back()));
        config.avgStack = std::trunc(config.totalChips / double(active.size()));
    }
    *currentPlayerList = array(active.begin(), active.end());
    currentPlayerList->insert(currentPlayerList->end(), finished.begin(), finished.end());
}

// Derives the player's state from the own entries. The number of entries, the activity and the
// table start afresh each time, while `isEliminated` is only ever set. Without a session, only the
// table is read.
void PokerLobbyRestServices::updatePlayerState() {
    config.numEntries = 0;
    config.isEntryActive = false;
    config.playersTable.clear();
    const bool hasSession = !UserInfo::getInstance().sessionID.empty();
    for (const value& entry : *currentPlayerList) {
        const std::string status = statusOf(entry);
        if (!isOwn(entry) || status.empty()) continue;
        const bool isActive = status != "FINISHED" && status != "REFUNDED";
        if (hasSession) {
            ++config.numEntries;
            config.isEntryActive |= isActive;
            config.isEliminated |= isFinished(entry);
        }
        // If several active entries have a table, the last one in the list wins.
        if (const std::string table = textOf(at(entry, "game_id")); isActive && !table.empty())
            config.playersTable = table;
    }
}

void PokerLobbyRestServices::buildTableList() {
    std::map<std::string, TournamentTable> byId;
    // The list is sorted already, so each table's active players are collected by falling chips.
    // The first and last entry of a group supply its two stacks; a group has at least one player,
    // because it is created by adding one.
    for (const value& entry : *currentPlayerList)
        if (const std::string id = textOf(at(entry, "game_id")); !id.empty()) byId[id].players.push_back(entry);
    std::vector<TournamentTable> tables;
    for (auto& [id, table] : byId) {
        table.table = id;
        table.max_stack = numberOf(at(table.players.front(), "score"));
        table.min_stack = numberOf(at(table.players.back(), "score"));
        tables.push_back(std::move(table));
    }
    // The map orders its ids as text, with "10" before "9". Sorting by number puts 9 first.
    std::ranges::sort(tables, {}, [](const TournamentTable& table) { return toNumber(table.table); });
    dispatch(TABLE_LIST_DATA, tables);
}

}  // namespace pokerlobby
