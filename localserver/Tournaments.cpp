#include "localserver/Tournaments.h"

#include "localserver/Games.h"
#include "localserver/House.h"
#include "localserver/SimulatedPlayers.h"
#include "localserver/poker/PokerCalendar.h"

namespace localserver {

using boost::json::array;
using boost::json::object;

namespace {

constexpr int64_t START_INTERVAL = 600, DURATION = 300;
/// Seconds before the start at which a tournament is announced and registration opens, and seconds after the start
/// until it is removed from the list.
constexpr int64_t ANNOUNCED = 3600, OPEN = 1800, LISTED = 600;
constexpr int64_t MIN_PRIZE = 20'000;

struct SlotTournament {
    std::string_view name;
    int gameType;
    /// In whole chips. The buy-in goes to the prize pool, the fee to the house.
    int64_t buyIn, fee;
};

constexpr std::array SLOT_TOURNAMENTS = std::to_array<SlotTournament>({
    {"Frenzy for All", 381, 0, 0},
    {"Mirewick Mile", 382, 1'000, 100},
    {"Tindlepop Dash", 383, 2'500, 250},
    {"Saltmarrow Regatta", 384, 5'000, 500},
});

const SlotTournament& slotTournament(int id) { return SLOT_TOURNAMENTS[size_t(id) % SLOT_TOURNAMENTS.size()]; }
int64_t startOf(int id) { return id * START_INTERVAL; }

std::string_view slotsState(int id, int64_t now) {
    const int64_t left = startOf(id) - now;
    if (left > OPEN) return "ANNOUNCED";
    if (left > 0) return "OPEN_REG";
    return left > -DURATION ? "PLAYING" : "COMPLETED";
}

array listOf(object only) {
    array list;
    list.push_back(std::move(only));
    return list;
}

/// The number of simulated players. They register one by one until the start.
size_t simulatedPlayerCount(int id, int64_t now) {
    const int64_t open = std::clamp<int64_t>(now - (startOf(id) - OPEN), 0, OPEN);
    return PLAYER_NAMES.size() * size_t(open) / size_t(OPEN);
}

}  // namespace

// ---------------------------------------------------------------- lists

object Tournaments::describe(int id, int64_t now) const {
    const SlotTournament& tournament = slotTournament(id);
    const size_t count = players(id, now).size();
    const int64_t prize = prizeOf(id, now);
    return {{"name", tournament.name},
            {"tourn_name", tournament.name},
            {"type", "slots"},
            {"game_type_id", tournament.gameType},
            {"status", slotsState(id, now)},
            {"tourn_start", startOf(id) * 1000},
            {"tourn_start_condition", "scheduled"},
            {"players_registered", count},
            {"prize", toText(100 * prize)},
            {"prize_info", {{"total_amount", prize}, {"currency_type", "PLAY"}}},
            {"buyin", tournament.buyIn ? std::to_string(tournament.buyIn) : "freeroll"},
            {"buyin_details",
             listOf({{"buyin_amount", tournament.buyIn}, {"buyin_fee", tournament.fee}, {"buyin_chip_type", "PLAY"}})}};
}

array Tournaments::list(int64_t now, bool isUpdate) const {
    array rows;
    if (!makeTable) return rows;
    const int firstListed = int((now - LISTED) / START_INTERVAL + 1), last = int((now + ANNOUNCED) / START_INTERVAL);
    if (isUpdate)
        for (int id = firstListed - int(ANNOUNCED / START_INTERVAL); id < firstListed; ++id)
            rows.push_back({{"id", id}, {"status", "REMOVED"}});
    for (int id = firstListed; id <= last; ++id) {
        object row{{"id", id}, {"value", describe(id, now)}};
        if (isUpdate) row["status"] = "CHANGED";
        rows.push_back(std::move(row));
    }
    return rows;
}

array Tournaments::players(int id, int64_t now) const {
    array rows;
    const auto add = [&](std::string_view name) { rows.push_back(object{{"value", {{"player_name", name}}}}); };
    std::ranges::for_each(std::span(PLAYER_NAMES).first(simulatedPlayerCount(id, now)), add);
    for (const Entry& entry : entries)
        if (entry.id == id) add(entry.player->name);
    return rows;
}

int64_t Tournaments::prizeOf(int id, int64_t now) const {
    return std::max(MIN_PRIZE, slotTournament(id).buyIn * int64_t(players(id, now).size()));
}

// ---------------------------------------------------------------- registration

std::string_view Tournaments::stateOf(int id, int64_t now) const {
    const PokerTournament* const poker = house.poker->find(id);
    return poker ? poker->state() : slotsState(id, now);
}

std::string_view Tournaments::nameOf(int id) const {
    const PokerTournament* const poker = house.poker->find(id);
    return poker ? poker->format.name : slotTournament(id).name;
}

Chips Tournaments::priceOf(int id) const {
    const PokerTournament* const poker = house.poker->find(id);
    return poker ? poker->price() : 100 * (slotTournament(id).buyIn + slotTournament(id).fee);
}

std::vector<Tournaments::Entry>::iterator Tournaments::find(const Player& player, int id) {
    return std::ranges::find_if(entries, [&](const Entry& e) { return e.player == &player && e.id == id; });
}

std::string_view Tournaments::refusalFor(const Player& player, int id, int64_t now) {
    const PokerTournament* const poker = house.poker->find(id);
    // Players who were eliminated from a running poker tournament may register again.
    if (find(player, id) != entries.end() && !(poker && poker->isPlaying())) return "CUSTOMER_ALREADY_IN";
    if (poker) return poker->refusal(player);
    return makeTable && slotsState(id, now) == "OPEN_REG" ? "" : "TOURNAMENT_REGISTRATION_CLOSED";
}

int Tournaments::ticketFor(const Player& player, int id) const {
    const PokerTournament* const poker = house.poker->find(id);
    for (const auto& [number, series] : player.tickets)
        if (poker && poker->format.series == series) return number;
    return 0;
}

Tournaments::Answer Tournaments::registerPlayer(Player& player, int id, std::string_view password, int64_t now,
                                                int ticket) {
    PokerTournament* const poker = house.poker->find(id);
    if (const std::string_view refusal = refusalFor(player, id, now); !refusal.empty()) return {refusal, ""};
    if (poker && poker->format.password != password) return {"TOURNAMENT_RESTRICTED_REGISTRATION", ""};

    Entry entry{id, &player, Players::newToken()};
    if (ticket) {
        const auto paid = player.tickets.find(ticket);
        if (!poker || paid == player.tickets.end() || paid->second != poker->format.series) return {"NO_TICKET", ""};
        entry.series = paid->second;
        player.tickets.erase(paid);
    } else {
        if (player.balance < priceOf(id)) return {"INSUFFICIENT_FUNDS", ""};
        player.balance -= priceOf(id);
    }
    if (const auto earlier = find(player, id); earlier != entries.end()) entries.erase(earlier);
    entries.push_back(entry);
    if (poker) poker->enter(player);
    return {"", entry.token};
}

void Tournaments::refund(const Entry& entry, Player& player) const {
    if (entry.series)
        Players::grantTicket(player, entry.series);
    else
        player.balance += priceOf(entry.id);
}

bool Tournaments::isUnfinished(const Entry& entry) const {
    if (const PokerTournament* const poker = house.poker->find(entry.id))
        return poker->isPlaying() ? poker->tableOf(*entry.player) > 0 : !poker->isOver() && !entry.isReported;
    // Until the end, a player who was called to the table can still take the seat.
    if (slotsState(entry.id, house.now()) == "PLAYING") return true;
    return entry.table ? house.tables[entry.table].hasUnfinishedTournament() : !entry.isReported;
}

void Tournaments::refundUnfinished(const Player& player, Player& record) const {
    for (const Entry& entry : entries) {
        if (entry.player != &player || !isUnfinished(entry)) continue;
        refund(entry, record);
        record.refunds[entry.id] = priceOf(entry.id);
        if (const PokerTournament* const poker = house.poker->find(entry.id))
            record.balance += poker->paidForRebuys(player);
    }
}

void Tournaments::restore(Player& player) {
    std::erase_if(player.refunds, [&](const auto& refund) {
        const auto [id, price] = refund;
        const PokerTournament* const poker = house.poker->find(id);
        // A sit-and-go with this id is another one.
        const bool isOver = poker && poker->format.isSitAndGo;
        const std::string_view password = poker ? poker->format.password : "";
        if (!isOver && registerPlayer(player, id, password, house.now(), ticketFor(player, id)).refusal.empty())
            return true;
        return price == 0;
    });
}

Tournaments::Answer Tournaments::leave(Player& player, int id, int64_t now) {
    const auto entry = find(player, id);
    if (entry == entries.end()) return {"CUSTOMER_NOT_REGISTERED", ""};
    if (stateOf(id, now) != "OPEN_REG") return {"TOURNAMENT_UNREGISTRATION_CLOSED", ""};
    refund(*entry, player);
    if (PokerTournament* const poker = house.poker->find(id)) poker->withdraw(player);
    entries.erase(entry);
    return {};
}

/// Opens the table if necessary. From then on, there is no refund.
object Tournaments::seat(Entry& entry, int64_t now) {
    entry.isReported = true;
    if (const PokerTournament* const poker = house.poker->find(entry.id)) {
        const int table = poker->tableOf(*entry.player);
        if (!table) return {};
        return {{"launch_cfg_id", entry.id},
                {"TID", poker->number},
                {"GID", table},
                {"type", HOLDEM},
                {"isSnG", int(poker->format.isSitAndGo)}};
    }
    const int type = slotTournament(entry.id).gameType;
    if (!entry.table) entry.table = house.tables.open(makeTable(type, entry.id, 100 * prizeOf(entry.id, now)), type);
    return {{"launch_cfg_id", entry.id}, {"TID", entry.id}, {"GID", entry.table}, {"type", type}, {"isSnG", 0}};
}

object Tournaments::call(std::string_view token, int64_t now) {
    const auto entry = std::ranges::find(entries, token, &Entry::token);
    if (entry == entries.end()) return {};
    const std::string_view state = stateOf(entry->id, now);
    if (state == "ANNOUNCED" || state == "OPEN_REG") return {};
    if (state == "PLAYING") {
        // The app repeats the request if the reply was lost.
        object table = seat(*entry, now);
        return table.empty() ? table : object{{"game_descriptor", std::move(table)}};
    }
    if (std::exchange(entry->isReported, true)) return {};
    // A poker tournament is refunded only if it was cancelled, not if the player was absent.
    if (const PokerTournament* const poker = house.poker->find(entry->id); poker && !poker->isCancelled()) return {};
    refund(*entry, *entry->player);
    return {{"refunded", listOf({{"tournament_id", entry->id}})}};
}

object Tournaments::entriesOf(const Player& player, int64_t now) {
    array playing;
    object waiting;
    for (Entry& entry : entries) {
        if (entry.player != &player) continue;
        const std::string_view state = stateOf(entry.id, now), name = nameOf(entry.id);
        if (state == "PLAYING")
            if (object table = seat(entry, now); !table.empty())
                playing.push_back({{"launch_cfg_id", entry.id}, {"name", name}, {"game_descriptor", std::move(table)}});
        if (state == "OPEN_REG") waiting[std::to_string(entry.id)] = {{"name", name}, {"session_token", entry.token}};
    }
    // The app only requests news about registrations that it knows.
    for (const auto& [id, price] : player.refunds) waiting[std::to_string(id)] = {{"session_token", "refunded"}};
    return {{"playing", std::move(playing)}, {"invited", array()}, {"waiting", std::move(waiting)}};
}

}  // namespace localserver
