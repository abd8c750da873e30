#pragma once

#include "localserver/poker/PokerTournament.h"

namespace localserver {

/// All poker tournaments: one every ten minutes, and sit-and-gos that wait for players.
class PokerCalendar {
public:
    explicit PokerCalendar(House& house);
    ~PokerCalendar() { house.cancel(this); }

    /// Accepts either id of a tournament. Null if there is no such poker tournament.
    PokerTournament* find(int id);
    /// All tournaments, or those in one state.
    boost::json::array list(bool isSitAndGo, bool isUpdate, std::string_view state = "") const;

private:
    void update();
    void announce(int64_t start);

    House& house;
    std::list<PokerTournament> tournaments;
    int64_t announcedUntil;
    /// The id of the next sit-and-go.
    int nextSitAndGo = 60'001;
};

}  // namespace localserver
