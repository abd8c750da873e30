#pragma once

#include "connection/CrapsMessages.h"

namespace craps {

/// Makes a tap the one bet that is to be sent.
class BetManager {
public:
    struct Bet {
        std::string id;
        int place = 0;
        ChipType amount;
    };

    /// The zone goes by its own name or by that of its snap point. Without one nothing changes.
    std::optional<Bet> chipAdded(std::string_view zoneName, const ChipType& amount, int place = 0);
    /// The server judges every bet by itself.
    static bool placeChipValidation() { return true; }
    void clearAll() { placed.reset(); }

    const std::optional<Bet>& placedBet() const { return placed; }

private:
    std::optional<Bet> placed;
};

}  // namespace craps
