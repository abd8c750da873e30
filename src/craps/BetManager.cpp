/*
 * Builds the bet for a tapped zone from its cleaned name and keeps the latest one until cleared.
 */
#include "craps/BetManager.h"

#include "craps/HitSnapNamesUtils.h"

namespace craps {

std::optional<BetManager::Bet> BetManager::chipAdded(std::string_view zoneName, const ChipType& amount, int place) {
    if (zoneName.empty()) return std::nullopt;
    placed = Bet{HitSnapNamesUtils::cleanCrapHitHandle(zoneName, true), place, amount};
    return placed;
}

}  // namespace craps
