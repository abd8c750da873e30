/*
 * Shows the chips and the total of the pots. `updatePot` stores the amounts, starts the sweep of
 * the bets through `bets`, and leaves the drawing to a delayed `showPots`, so that the pot stacks
 * change only after the time the swept chips need to arrive. `bets` must be set before the first
 * `updatePot`. `clearAllPots` resets the amounts, the stacks and the text together.
 */
#include "poker/PotManager.h"

#include "poker/PokerFontManagerGpu.h"
#include "poker/StackManager.h"

namespace poker {

PotManager::PotManager(PokerConfig& config, const ChipSet& chips) : config(config) {
    setTouchable(false);
    for (const Point& place : config.layout->chipPots) {
        stacks.push_back(add<PokerChipStack>(config, chips));
        stacks.back()->moveTo(place.x, place.y);
        stacks.back()->setVisible(false);
    }
    totalPot_txt = add<TextField>(config.stageWidth, 30, "", config.fontsGpu->fontTotalPot);
    totalPot_txt->setY(config.layout->hudHandIDY);
}

void PotManager::updatePot(const std::vector<Pot>& pots) {
    ChipType total(0, config.currency);
    // Only grows: if the pots go from three to two, the third amount stays until `clearAllPots`.
    amounts.resize(std::max(amounts.size(), pots.size()));
    for (size_t i = 0; i < pots.size(); ++i) {
        const std::optional<ChipType>& net = pots[i].potNetChips();
        // A pot without a positive net amount keeps its earlier one and adds nothing to the total.
        if (!net || net->value() <= 0) continue;
        amounts[i] = net;
        total.setValue(total.value() + net->value());
        // After a dead blind, the other bets stay in front of their seats. The total already contains all of them.
        if (i == 0 && std::exchange(config.postDeadBlinds, false)) continue;
        updateTotalPot(total);
        if (i == 0) bets->movePlayerBetsToMainPot();
    }
    delayedCall(PokerConstants::MOVE_CHIPSTACK_SPEED, this, &PotManager::showPots);
}

void PotManager::showPots() {
    for (size_t i = 0; i < std::min(stacks.size(), amounts.size()); ++i) {
        if (!amounts[i]) continue;
        stacks[i]->buildStack(*amounts[i]);
        stacks[i]->setVisible(true);
    }
}

void PotManager::updateTotalPot(const ChipType& total) { totalPot_txt->setText("Total Pot: " + total.clientString()); }

void PotManager::clearPot(size_t index) {
    if (index < stacks.size()) stacks[index]->setVisible(false);
}

void PotManager::clearAllPots() {
    // A `showPots` that is still waiting would make the stacks visible again after they are hidden
    // here.
    cancelCall(this, &PotManager::showPots);
    clearPotStatus();
    for (size_t i = 0; i < stacks.size(); ++i) clearPot(i);
    amounts.clear();
}

}  // namespace poker
