#include "localserver/House.h"

#include "localserver/Games.h"
#include "localserver/tables/SlotTable.h"

namespace localserver {

House::House() {
    for (const Game& game : GAMES)
        if (game.kind == "Slots" && game.type != 333)
            tables.offer(game.type, [type = game.type] { return std::make_unique<SlotTable>(type); });
}

}  // namespace localserver
