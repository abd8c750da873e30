#include "localserver/poker/PokerCalendar.h"

namespace localserver {

using boost::json::array;
using boost::json::object;

namespace {

/// In seconds.
constexpr int64_t STARTS_EVERY = 600, ANNOUNCED_BEFORE = 3600, FIRST_START_DELAY = 120;

}  // namespace

/// The first tournament doesn't start within two minutes after the server.
PokerCalendar::PokerCalendar(House& house) : house(house), announcedUntil(house.now() + FIRST_START_DELAY) { update(); }

/// The formats take turns, so the one with a password comes late in a new house.
const TournamentFormat& PokerCalendar::formatAt(int64_t start) const {
    const int64_t before = (house.founded + FIRST_START_DELAY) / STARTS_EVERY;
    return SCHEDULED_TOURNAMENTS[size_t(start / STARTS_EVERY - before - 1) % SCHEDULED_TOURNAMENTS.size()];
}

PokerTournament* PokerCalendar::find(int id) {
    const auto one =
        std::ranges::find_if(tournaments, [&](const auto& each) { return each.id == id || each.number == id; });
    return one == tournaments.end() ? nullptr : &*one;
}

void PokerCalendar::update() {
    house.after(1, this, [this] { update(); });
    for (int64_t start = std::max(announcedUntil, house.now()) / STARTS_EVERY * STARTS_EVERY + STARTS_EVERY;
         start <= house.now() + ANNOUNCED_BEFORE; start += STARTS_EVERY) {
        tournaments.emplace_back(house, nextId++, formatAt(start), start);
        announcedUntil = start;
    }
    for (const TournamentFormat& format : SIT_AND_GOS) {
        const bool isThere = std::ranges::any_of(
            tournaments, [&](const PokerTournament& one) { return one.format.name == format.name && one.isOpen(); });
        // In the first sit-and-go, the simulated players are registered from the start.
        const int64_t waited = &format == &SIT_AND_GOS.front() ? ANNOUNCED_BEFORE : 0;
        if (!isThere) tournaments.emplace_back(house, nextId++, format, house.now() - waited);
    }
    for (PokerTournament& each : tournaments) each.update();
}

array PokerCalendar::list(bool isSitAndGo, bool isUpdate, std::string_view state) const {
    array rows;
    for (const PokerTournament& one : tournaments) {
        if (one.format.isSitAndGo != isSitAndGo || one.isOmitted()) continue;
        if (!state.empty() && one.state() != state) continue;
        if (one.isOld()) {
            if (isUpdate) rows.push_back(object{{"id", one.id}, {"status", "REMOVED"}});
            continue;
        }
        object row{{"id", one.id}, {"value", one.describe()}};
        if (isUpdate) row["status"] = "CHANGED";
        rows.push_back(std::move(row));
    }
    return rows;
}

}  // namespace localserver
