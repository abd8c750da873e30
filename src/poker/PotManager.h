#pragma once

#include "poker/PokerChipStack.h"
#include "poker/PokerRecords.h"

namespace poker {

class StackManager;

/// The pots in the middle of the table, and what they hold together.
class PotManager : public Sprite {
public:
    PotManager(PokerConfig& config, const ChipSet& chips);

    /// Sweeps the bets together, and shows the pots when they have landed. The main pot comes first.
    void updatePot(const std::vector<Pot>& pots);
    void updateTotalPot(const ChipType& total);
    void clearAllPots();
    void clearPot(size_t index);
    void clearPotStatus() { totalPot_txt->setText(""); }

    /// The bets that are swept.
    StackManager* bets = nullptr;

private:
    void showPots();

    PokerConfig& config;
    std::vector<std::shared_ptr<PokerChipStack>> stacks;
    std::shared_ptr<TextField> totalPot_txt;
    /// By their places: side pots stay until the hand is over.
    std::vector<std::optional<ChipType>> amounts;
};

}  // namespace poker
