#pragma once

#include "poker/PokerChipStack.h"
#include "poker/PokerRecords.h"

namespace poker {

class StackManager;

/// The pots in the middle of the table, and their total.
class PotManager : public Sprite {
public:
    PotManager(PokerConfig& config, const ChipSet& chips);

    /// Moves the bets to the main pot, and then shows the new amounts. The main pot is the first of `pots`.
    void updatePot(const std::vector<Pot>& pots);
    void updateTotalPot(const ChipType& total);
    void clearAllPots();
    void clearPot(size_t index);
    void clearPotStatus() { totalPot_txt->setText(""); }

    /// The bets that are moved to the pot. Set by `TableManager`.
    StackManager* bets = nullptr;

private:
    void showPots();

    PokerConfig& config;
    std::vector<std::shared_ptr<PokerChipStack>> stacks;
    std::shared_ptr<TextField> totalPot_txt;
    /// By the index of the pot. Side pots are kept until the hand is over.
    std::vector<std::optional<ChipType>> amounts;
};

}  // namespace poker
