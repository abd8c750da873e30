#include "localserver/poker/PokerCalendar.h"

namespace localserver {

using boost::json::array;
using boost::json::object;

namespace {

/// In seconds.
constexpr int64_t STARTS_EVERY = 600, ANNOUNCED_BEFORE = 3600, FIRST_START_DELAY = 120;
constexpr int FIRST_SCHEDULED_ID = 50'001, SCHEDULED_IDS = 10'000;

}  // namespace

/// The first tournament doesn't start within two minutes after the server.
PokerCalendar::PokerCalendar(House& house) : house(house), announcedUntil(house.now() + FIRST_START_DELAY) { update(); }

/// A tournament has the same id and format in each run of the server. The formats take turns, so the one with a
/// password comes late in a new house.
void PokerCalendar::announce(int64_t start) {
    const int64_t earlier = start / STARTS_EVERY - (house.founded + FIRST_START_DELAY) / STARTS_EVERY - 1;
    tournaments.emplace_back(house, FIRST_SCHEDULED_ID + int(earlier % SCHEDULED_IDS),
                             SCHEDULED_TOURNAMENTS[size_t(earlier) % SCHEDULED_TOURNAMENTS.size()], start);
    announcedUntil = start;
}

PokerTournament* PokerCalendar::find(int id) {
    const auto one =
        std::ranges::find_if(tournaments, [&](const auto& each) { return each.id == id || each.number == id; });
    return one == tournaments.end() ? nullptr : &*one;
}

void PokerCalendar::update() {
    house.after(1, this, [this] { update(); });
    for (int64_t start = std::max(announcedUntil, house.now()) / STARTS_EVERY * STARTS_EVERY + STARTS_EVERY;
         start <= house.now() + ANNOUNCED_BEFORE; start += STARTS_EVERY)
        announce(start);
    for (const TournamentFormat& format : SIT_AND_GOS) {
        const bool isThere = std::ranges::any_of(
            tournaments, [&](const PokerTournament& one) { return one.format.name == format.name && one.isOpen(); });
        // In the first sit-and-go, the simulated players are registered from the start.
        const int64_t waited = &format == &SIT_AND_GOS.front() ? ANNOUNCED_BEFORE : 0;
        if (!isThere) tournaments.emplace_back(house, nextSitAndGo++, format, house.now() - waited);
    }
    for (PokerTournament& each : tournaments) each.update();
}

array PokerCalendar::list(bool isSitAndGo, bool isUpdate, std::string_view state) const {
    std::vector<const PokerTournament*> listed;
    for (const PokerTournament& one : tournaments)
        if (one.format.isSitAndGo == isSitAndGo && !one.isOmitted()) listed.push_back(&one);
    // The app keeps the order of sit-and-gos. Those that players can still join come first.
    std::ranges::stable_partition(listed, &PokerTournament::isOpen);
    array rows;
    for (const PokerTournament* const one : listed) {
        if (!state.empty() && one->state() != state) continue;
        if (one->isOld()) {
            if (isUpdate) rows.push_back(object{{"id", one->id}, {"status", "REMOVED"}});
            continue;
        }
        object row{{"id", one->id}, {"value", one->describe()}};
        if (isUpdate) row["status"] = "CHANGED";
        rows.push_back(std::move(row));
    }
    return rows;
}

}  // namespace localserver
