/*
 * Looks up a bet zone by the type and index used in server messages, either as an id for the table
 * of a game type or as a pointer into a list that the caller passes.
 */
#include "roulette/BetZoneLookUp.h"

#include "core/Logger.h"

namespace roulette {

std::string BetZoneLookUp::getSnapID(int gameType, std::string_view type, std::string_view index) const {
    Logger::log("getSnapID for " + std::to_string(gameType));
    Logger::log("         type " + std::string(type));
    Logger::log("        index " + std::string(index));
    if (gameType != EUROPEAN && gameType != AMERICAN) return "";
    const auto& zones = (gameType == AMERICAN ? betZoneAmerican : betZoneEuropean).zones;
    const auto isMeant = [&](const BetZone& zone) {
        // The index is compared as text, so "07" doesn't match zone 7.
        return zone.type == type && std::to_string(zone.serverIndexes) == index;
    };
    const auto zone = std::ranges::find_if(zones, isMeant);
    return zone == zones.end() ? "" : zone->id;
}

const BetZone* BetZoneLookUp::find(const std::vector<BetZone>& zones, std::string_view type, int index) {
    const auto zone =
        std::ranges::find_if(zones, [&](const BetZone& one) { return one.type == type && one.serverIndexes == index; });
    // Points into the caller's list, so it is valid only while that list stays unchanged.
    return zone == zones.end() ? nullptr : &*zone;
}

}  // namespace roulette
