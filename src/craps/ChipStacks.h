#pragma once

#include "craps/CrapsConfig.h"
#include "table/ChipStack.h"

namespace craps {

/// The chip stack of one bet. As soon as the stack starts to move away or to be removed, it no longer belongs to that
/// bet, so the next chip there starts a new stack.
struct CrapsChipStack : ChipStack {
    CrapsChipStack(const ChipSet& chips, const BetKind* bet) : ChipStack(chips), bet(bet) {}

    /// Whether `point` is on the chips, in the parent's coordinates.
    bool covers(const Point& point) const;

    /// Null while the stack is being removed.
    const BetKind* bet;
};

/// All chip stacks on the table. Stacks further down are drawn in front of the others.
class ChipStacks : public Sprite {
public:
    /// The chips on the table have changed.
    static constexpr EventType<> UPDATE_TOTAL_BET{"UPDATE_TOTAL_BET"};

    enum class Collector { HOUSE, PLAYER };

    explicit ChipStacks(const CrapsConfig& config) : config(config) {}

    /// Adds chips to the stack of a bet, and creates it if necessary.
    void placeChip(const BetKind& bet, const ChipType& amount);
    void removeChips(const BetKind& bet, const ChipType& amount);
    void removeChipStack(const BetKind& bet, Collector collector);
    /// Moves a stack to another bet, such as a come bet to its number.
    void moveChipStack(const BetKind& bet, const BetKind& destination);
    /// Moves the payouts of winning bets to the player. Removes the bets' own stacks, unless they stay on the table.
    void buildShowAndRemovePayoutStacks(const std::vector<Outcome>& wins);
    void clearAll();

    ChipType total() const;
    bool isEmpty() const { return stacks().empty(); }
    /// The bet whose stack is at `point` (in local coordinates), or null.
    const BetKind* betAt(const Point& point) const;

protected:
    void build() override;

private:
    std::vector<CrapsChipStack*> stacks() const;
    CrapsChipStack* find(const BetKind& bet) const;
    void restoreOrder();
    void mergePayouts(const ChipType& sum);

    const CrapsConfig& config;
    std::shared_ptr<Sprite> payouts, betStacks;
};

}  // namespace craps
