#include "localserver/House.h"

#include "localserver/Games.h"
#include "localserver/tables/SlotTournamentTable.h"

namespace localserver {

namespace {

SlotMachine machineOf(int type) {
    if (type == 353) return SlotMachine::withBonus(brightmarch);
    if (type == 367) return SlotMachine::withBonus(cinderpath);
    return SlotMachine::usual();
}

}  // namespace

House::House() {
    for (const Game& game : GAMES)
        if (game.kind == "Slots" && game.type != 333)
            tables.offer(game.type, [type = game.type] { return std::make_unique<SlotTable>(type, machineOf(type)); });
    tournaments.makeTable = [this](int type, int id, Chips prizePool) {
        return std::make_unique<SlotTournamentTable>(type, id, prizePool, [this] { return now(); });
    };
}

}  // namespace localserver
