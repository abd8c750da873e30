/*
 * Draws the bets in front of the seats and animates them to the main pot, and later the pots to
 * the winners. Both uses share one limited pool of stacks. `seatID` tells them apart: a stack with
 * a seat's number is that seat's bet, and −1 means that it is on its way or belongs to an award.
 * The steps after a hand wait in `awards`, which `destroyAllStacks` empties.
 */
#include "poker/StackManager.h"

#include "poker/TableManager.h"

namespace poker {

namespace {

constexpr double MOVE_SECONDS = PokerConstants::MOVE_CHIPSTACK_SPEED;
constexpr size_t MAX_STACKS = 15;
/// Seconds between two pots, and until the chips in front of the winner disappear.
constexpr double AWARD_INTERVAL = 0.5;

}  // namespace

StackManager::StackManager(const PokerConfig& config, const ChipSet& chips, TableManager& table)
    : config(config),
      table(table),
      STACKS(positionsOnStage(config, TablePart::CHIPSTACKS)),
      stacks(*this, MAX_STACKS, [&] { return make<PokerChipStack>(config, chips); }) {
    setTouchable(false);
}

TablePosition StackManager::stackPositionOf(int seatID) const {
    const PokerSeat* const seat = table.seatManager->getSeatByID(seatID);
    // The slot is looked up each time, because a rotation of the table changes it.
    return seat ? STACKS[size_t(seat->visualID)] : TablePosition{};
}

PokerChipStack* StackManager::getStackBySeatID(int seatID) const {
    const auto stack = std::ranges::find(stacks.inUse(), seatID, &PokerChipStack::seatID);
    return stack == stacks.inUse().end() ? nullptr : *stack;
}

void StackManager::updateBet(const ChipType& amount, int seatID) {
    if (amount.value() <= 0 || !table.seatManager->getSeatByID(seatID)) return;
    PokerChipStack* stack = getStackBySeatID(seatID);
    if (!stack) stack = stacks.take();
    if (!stack) return;
    // Compared before `buildStack` gets the new amount. A repeated message with the same bet
    // therefore doesn't call `land` again.
    const bool hasChanged = !stack->isVisible() || stack->stackValue().value() != amount.value();
    stack->seatID = seatID;
    stack->buildStack(amount);
    if (hasChanged) stack->land();
    stack->setVisible(true);
    putAt(*stack, stackPositionOf(seatID));
}

void StackManager::adjustBet(const ChipType& amount, int seatID) {
    PokerChipStack* const stack = getStackBySeatID(seatID);
    // An amount of 0 for a seat without chips goes on to `updateBet`, which ignores it.
    if (amount.value() <= 0 && stack)
        stacks.putBack(stack);
    else
        updateBet(amount, seatID);
}

void StackManager::followSeat(int seatID) {
    if (PokerChipStack* const stack = getStackBySeatID(seatID)) putAt(*stack, stackPositionOf(seatID));
}

void StackManager::movePlayerBetsToMainPot() {
    const Point& pot = config.layout->chipPots.front();
    for (PokerChipStack* stack : stacks.inUse()) {
        if (stack->seatID < 0) continue;
        // From now on, the stack no longer belongs to the seat, which may move or bet again.
        stack->seatID = -1;
        playSound(config, "chipsSweep");
        tween(*stack, MOVE_SECONDS).moveTo(pot.x, pot.y).ease(quadIn).then(this, [this, stack] {
            stacks.putBack(stack);
        });
    }
}

void StackManager::moveWinningPots(const std::vector<PotWinners>& winners) {
    constexpr double FOLD_HANDS_DELAY = 1.5, CLEAR_BOARD_DELAY = 2, CLEAR_TABLE_DELAY = 2.5;
    // Removes the pot stacks first, because `award` puts the winners' chips at the same positions.
    table.potManager->clearAllPots();
    int step = 1;
    for (size_t i = 0; i < winners.size(); ++i) {
        // Winners of the same pot share a step, so `winners` must be grouped by pot. The pots 0,
        // 0, 1 get the steps 1, 1, 2 and thus the delays 0.5, 0.5 and 1 second.
        if (i > 0 && winners[i].pot != winners[i - 1].pot) ++step;
        award(winners[i], AWARD_INTERVAL * step);
    }
    // With two steps, `end` is 2.5: the hands are folded after 4 seconds, the board is collected
    // after 4.5, and the rest is cleared after 5.
    const double end = step + 0.5;
    awards.after(end + FOLD_HANDS_DELAY, &table, &TableManager::foldAllHands);
    awards.after(end + CLEAR_BOARD_DELAY, table.communityCardManager.get(),
                 &CommunityCardManager::collectCommunityCards);
    awards.after(end + CLEAR_TABLE_DELAY, this, [this] {
        destroyAllStacks();
        table.muckManager->destroyMuckCards();
    });
}

/// Until `delay` has passed, the chips stay at the position of the pot.
void StackManager::award(const PotWinners& winner, double delay) {
    PokerChipStack* const stack = winner.amount ? stacks.take() : nullptr;
    if (stack) {
        const auto& pots = config.layout->chipPots;
        // Keeps the index within the layout: with three positions, pot −1 uses the first and pot 5
        // uses the last.
        const Point& pot = pots[std::min(size_t(std::max(winner.pot, 0)), pots.size() - 1)];
        stack->seatID = -1;
        stack->buildStack(*winner.amount);
        stack->moveTo(pot.x, pot.y);
        stack->setVisible(true);
    }
    awards.after(delay, this, [this, seatID = winner.seat, stack] {
        playSound(config, "chipsWin");
        table.potManager->clearPotStatus();
        // Without an amount or a free stack, the sound and the clearing of the total still happen.
        if (!stack) return;
        const TablePosition place = stackPositionOf(seatID);
        tween(*stack, MOVE_SECONDS).moveTo(place.xPos, place.yPos).ease(quadOut);
    });
    if (stack) awards.after(delay + MOVE_SECONDS + AWARD_INTERVAL, this, [this, stack] { stacks.putBack(stack); });
}

void StackManager::destroyAllStacks() {
    // The waiting steps hold pointers to stacks, so they must go before the stacks return to the
    // pool and can be taken again.
    awards.clear();
    stacks.putAllBack();
}

}  // namespace poker
