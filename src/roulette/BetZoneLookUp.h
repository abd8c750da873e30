#pragma once

#include "roulette/BetZone.h"

namespace roulette {

/// The zones of the European and the American table.
struct BetZoneLookUp {
    static constexpr int EUROPEAN = 500, AMERICAN = 501;

    struct Table {
        std::vector<BetZone> zones;
    };
    const Table betZoneEuropean{BetZones(false).list}, betZoneAmerican{BetZones(true).list};

    /// The id of the zone with this type and index. Empty if the table has no such zone.
    std::string getSnapID(int gameType, std::string_view type, std::string_view index) const;

    /// Null if there is no such zone.
    static const BetZone* find(const std::vector<BetZone>& zones, std::string_view type, int index);
};

}  // namespace roulette
