#pragma once

#include "connection/CrapsMessages.h"

namespace craps {

/// Converts a tap into the bet that is sent to the server.
class BetManager {
public:
    struct Bet {
        std::string id;
        int place = 0;
        ChipType amount;
    };

    /// `zoneName` is the name of the zone or of its snap point. An empty name has no effect.
    std::optional<Bet> chipAdded(std::string_view zoneName, const ChipType& amount, int place = 0);
    /// Always true, because the server validates all bets.
    static bool placeChipValidation() { return true; }
    void clearAll() { placed.reset(); }

    const std::optional<Bet>& placedBet() const { return placed; }

private:
    std::optional<Bet> placed;
};

}  // namespace craps
