#pragma once

#include "roulette/BetZone.h"

namespace roulette {

/// The zones of both tables.
struct BetZoneLookUp {
    static constexpr int EUROPEAN = 500, AMERICAN = 501;

    struct Table {
        std::vector<BetZone> zones;
    };
    const Table betZoneEuropean{BetZones(false).list}, betZoneAmerican{BetZones(true).list};

    /// Of the zone that the server names so; empty when the game's table has none.
    std::string getSnapID(int gameType, std::string_view type, std::string_view index) const;

    /// Null when there is none.
    static const BetZone* find(const std::vector<BetZone>& zones, std::string_view type, int index);
};

}  // namespace roulette
