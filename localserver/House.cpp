#include "localserver/House.h"

#include "localserver/Games.h"
#include "localserver/tables/SlotTable.h"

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
}

}  // namespace localserver
