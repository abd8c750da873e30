/*
 * Copies rows of the lobby's lists into `data` under one set of names, although the server's keys
 * differ by game type. Each item type has a table that maps a key to a name, a type and sometimes
 * a default. The constructor gives every name in the table a starting value, and `update` then
 * overwrites what the row contains. An update may be partial, so values it lacks mostly stay as
 * they were. The subclasses add what a table can't express, such as blinds that depend on the
 * limit.
 */
#include "services/ListItemVO.h"

#include "core/Readers.h"

namespace services {

using Json = boost::json::value;

namespace {

// Starting values before any row is read. A number begins at -1, which differs from the 0 that
// `typed` gives for a wrong type.
Json unset(ListField::Type type) {
    switch (type) {
        case ListField::NUMBER:
            return -1;
        case ListField::TEXT:
            return "";
        case ListField::FLAG:
            return false;
        default:
            return nullptr;
    }
}

/// Replaces values of the wrong type, without conversion.
Json typed(ListField::Type type, const Json& given) {
    switch (type) {
        case ListField::NUMBER:
            // Text isn't read as a number: "6" becomes 0, not 6.
            return given.is_number() ? given : Json(0);
        case ListField::TEXT:
            return given.is_string() ? given : Json();
        // Only a real `true` counts. The number 1 gives `false`.
        case ListField::FLAG:
            return given.is_bool() && given.get_bool();
        case ListField::LIST:
            return given.is_array() ? given : Json();
        default:
            return given;
    }
}

// A key may appear twice to fill two names, as `gameName` does here. The limit is missing because
// `readLimit` handles it.
constexpr ListField RING_GAME[] = {
    {"gameCurrency", "gameCurrency", ListField::TEXT},
    {"gameHost", "gameHost", ListField::TEXT},
    {"gameName", "name", ListField::TEXT},
    {"gameName", "gameName", ListField::TEXT},
    {"gameType", "gameType", ListField::TEXT},
    {"gameTypeName", "gameTypeName", ListField::TEXT},
    {"gameTypeId", "gameTypeId", ListField::NUMBER},
    {"speed", "gameSpeed", ListField::TEXT, "Regular"},
    {"numSeats", "numSeats", ListField::NUMBER},
    {"numPlayers", "numPlayers", ListField::NUMBER},
    {"playerList", "playerList", ListField::LIST},
    {"startTime", "startTime", ListField::NUMBER, "0"},
    {"lowStakes", "lowStakes", ListField::NUMBER},
    {"highStakes", "highStakes", ListField::NUMBER},
    {"status", "status", ListField::TEXT},
    {"prize", "prize", ListField::TEXT},
    {"sync", "sync", ListField::FLAG},
    {"avgPot", "avgPot", ListField::NUMBER},
    {"avgStack", "avgStack", ListField::NUMBER},
    {"playersFlop", "playersFlop", ListField::NUMBER},
    {"handsPerHour", "handsPerHour", ListField::NUMBER},
    {"numWaiting", "numWaiting", ListField::NUMBER},
};

/// The keys of a ring game's blinds depend on its limit.
constexpr ListField LIMIT{"limit", "gameLimit", ListField::TEXT};
constexpr ListField BLINDS[] = {{"smallBlind", "smallBlind", ListField::NUMBER},
                                {"bigBlind", "bigBlind", ListField::NUMBER}};
// In a fixed-limit game the stakes serve as blinds: `lowStakes` 2 and `highStakes` 4 give a
// `smallBlind` of 2 and a `bigBlind` of 4.
constexpr ListField FIXED_BLINDS[] = {{"lowStakes", "smallBlind", ListField::NUMBER},
                                      {"highStakes", "bigBlind", ListField::NUMBER}};

// The same names as for a ring game where possible, so that screens can treat both alike, but
// mostly with underscores in the server's keys. The blinds have fixed keys here, whatever the
// limit.
constexpr ListField FAST_GAME[] = {
    {"min_buyin", "rushMinBuyin", ListField::NUMBER},
    {"max_buyin", "rushMaxBuyin", ListField::NUMBER},
    {"def_buyin", "rushDefBuyin", ListField::NUMBER},
    {"currency_type", "gameCurrency", ListField::TEXT},
    {"game_host", "gameHost", ListField::TEXT},
    {"name", "name", ListField::TEXT},
    {"name", "gameName", ListField::TEXT},
    {"game_type", "gameType", ListField::TEXT},
    // Texas hold'em.
    {"game_type_id", "gameTypeId", ListField::NUMBER, "51"},
    {"speed", "gameSpeed", ListField::TEXT, "Regular"},
    {"num_seats", "numSeats", ListField::NUMBER},
    {"num_players", "numPlayers", ListField::NUMBER},
    {"playerList", "playerList", ListField::LIST},
    {"startTime", "startTime", ListField::NUMBER},
    {"small_blind", "smallBlind", ListField::NUMBER},
    {"big_blind", "bigBlind", ListField::NUMBER},
    {"low_stakes", "lowStakes", ListField::NUMBER},
    {"high_stakes", "highStakes", ListField::NUMBER},
    {"status", "status", ListField::TEXT},
    {"prize", "prize", ListField::TEXT},
    {"sync", "sync", ListField::FLAG},
    {"avg_pot", "avgPot", ListField::NUMBER},
    {"avg_stack", "avgStack", ListField::NUMBER},
    {"players_flop", "playersFlop", ListField::NUMBER},
    {"hands_per_hour", "handsPerHour", ListField::NUMBER},
};

// The limit is an ordinary field here, so `readLimit` isn't needed.
constexpr ListField TOURNAMENT[] = {
    {"buyin", "buyin", ListField::TEXT},
    {"game_name", "name", ListField::TEXT},
    {"game_name", "gameName", ListField::TEXT},
    {"game_type", "gameType", ListField::TEXT},
    {"game_type_id", "gameTypeId", ListField::NUMBER},
    {"limit", "gameLimit", ListField::TEXT},
    {"speed", "gameSpeed", ListField::TEXT, "Regular"},
    {"players_required", "minPlayers", ListField::NUMBER},
    {"max_players", "maxPlayers", ListField::NUMBER},
    {"starting_chips", "startingChips", ListField::NUMBER},
    {"players_registered", "registeredPlayers", ListField::NUMBER},
    {"tourn_name", "tournamentName", ListField::TEXT},
    {"tourn_start", "startTime", ListField::NUMBER},
    {"tourn_start_condition", "tournamentStartCondition", ListField::TEXT},
    {"tourn_type", "tournamentType", ListField::TEXT},
    {"feeder", "isFeederTourney", ListField::FLAG},
    {"reg_end", "registrationCloseTime", ListField::NUMBER},
    {"reg_start", "registrationStartTime", ListField::NUMBER},
    {"status", "status", ListField::TEXT},
    {"prize", "prize", ListField::TEXT},
    {"sync", "sync", ListField::FLAG},
    {"land_based", "isLandBasedTourney", ListField::FLAG},
    {"rebuys", "hasRebuys", ListField::FLAG},
    {"is_re_entry", "hasReEntry", ListField::FLAG},
    {"addons", "hasAddons", ListField::FLAG},
    {"event_name", "tournamentEventName", ListField::TEXT},
};

// `product` is stored with whatever type it has, since `ANY` skips the check.
constexpr ListField CASINO_GAME[] = {
    {"name", "gameName", ListField::TEXT},         {"type", "gameType", ListField::TEXT},
    {"categories", "categories", ListField::TEXT}, {"description", "description", ListField::TEXT},
    {"imageUrl", "imageUrl", ListField::TEXT},     {"product", "product", ListField::ANY},
    {"active", "active", ListField::FLAG},         {"singlePlayer", "singlePlayer", ListField::FLAG},
    {"external", "external", ListField::FLAG},
};

}  // namespace

// Keeps only a view of the table, which must outlive the item; the tables above are static. The
// row isn't read here, because a virtual call in this constructor wouldn't reach a subclass's
// `update`.
ListItemVO::ListItemVO(std::span<const ListField> fields) : fields(fields) {
    for (const ListField& field : fields) data[field.name] = unset(field.type);
}

const Json& ListItemVO::value() const { return at(data, "value"); }

void ListItemVO::update(const Json& row) {
    // Set even if the row has no value. An ID that isn't a number becomes 0.
    data["id"] = typed(ListField::NUMBER, at(row, "id"));
    // The raw value is kept in `data`, since `value()` and the subclasses read from it afterwards.
    data["value"] = at(row, "value");
    // Without a value there is nothing to read, and the fields keep what they had.
    if (value().is_null()) return;
    for (const ListField& field : fields) readField(field);
}

void ListItemVO::readField(const ListField& field) {
    // A key that is missing or `null` leaves the old value, unless the field has a default, which
    // then replaces it. A row without `speed` thus sets `gameSpeed` back to "Regular". Defaults
    // are stored as text, so "51" is parsed for a number field.
    if (const Json& given = at(value(), field.key); !given.is_null())
        data[field.name] = typed(field.type, given);
    else if (!field.defaultValue.empty())
        data[field.name] = field.type == ListField::NUMBER ? parsed(field.defaultValue) : Json(field.defaultValue);
}

std::string ListItemVO::readLimit() {
    std::string limit = textOf(at(value(), LIMIT.key));
    // An empty limit doesn't overwrite an earlier one. The caller sees from the empty result that
    // this row had none.
    if (!limit.empty()) readField(LIMIT);
    return limit;
}

// ---------------------------------------------------------------- list item types

PokerRingGameVO::PokerRingGameVO(const Json& row) : ListItemVO(RING_GAME) {
    data["gameLimit"] = "";
    data["smallBlind"] = data["bigBlind"] = -1;
    update(row);
}

void PokerRingGameVO::update(const Json& row) {
    ListItemVO::update(row);
    const std::string limit = readLimit();
    // Without a limit it isn't clear which keys hold the blinds, so they stay unchanged.
    if (limit.empty()) return;
    // Both tables must have the same length, or the conditional expression doesn't compile.
    for (const ListField& blind : limit == "FL" ? FIXED_BLINDS : BLINDS) readField(blind);
}

PokerFastTovraGameVO::PokerFastTovraGameVO(const Json& row) : ListItemVO(FAST_GAME) {
    data["gameLimit"] = "";
    update(row);
}

// Stores the limit but ignores the result, as the blinds don't depend on it.
void PokerFastTovraGameVO::update(const Json& row) {
    ListItemVO::update(row);
    readLimit();
}

PokerTournamentVO::PokerTournamentVO(const Json& row) : ListItemVO(TOURNAMENT) {
    data["buyinAmount"] = data["buyinFee"] = -1;
    // -1 until the tournament has an ID.
    data["tournament_id"] = -1;
    // Used for sorting.
    data["statusIndex"] = -1;
    data["isEventTourney"] = false;
    update(row);
}

void PokerTournamentVO::update(const Json& row) {
    ListItemVO::update(row);
    // Only ever set to true: a later row without `event_name` doesn't take it back.
    if (!at(value(), "event_name").is_null()) data["isEventTourney"] = true;
    const auto* details = at(value(), "buyin_details").if_array();
    // Only the first entry counts. If there is none, the amount and the fee keep their values, at
    // first -1.
    if (!details || details->empty()) return;
    if (const Json& amount = at(details->front(), "buyin_amount"); !amount.is_null())
        data["buyinAmount"] = typed(ListField::NUMBER, amount);
    // Checked apart from the amount, so a row with only one of the two changes only that one.
    if (const Json& fee = at(details->front(), "buyin_fee"); !fee.is_null())
        data["buyinFee"] = typed(ListField::NUMBER, fee);
}

CasinoGameVO::CasinoGameVO(const Json& row) : ListItemVO(CASINO_GAME) { update(row); }

}  // namespace services
