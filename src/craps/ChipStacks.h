#pragma once

#include "craps/CrapsConfig.h"
#include "table/ChipStack.h"

namespace craps {

/// The chips that lie on a bet. Who leaves the felt or travels gives up the bet's name at once: the next chip there
/// begins a pile of its own.
struct CrapsChipStack : ChipStack {
    CrapsChipStack(const ChipSet& chips, const DropZone* bet) : ChipStack(chips), bet(bet) {}

    /// Whether its chips are there, in the parent's points.
    bool covers(const Point& point) const;

    /// Null on the way out.
    const DropZone* bet;
};

/// All piles on the felt. Those further down lie over the others.
class ChipStacks : public Sprite {
public:
    /// What lies on the felt has changed.
    static constexpr EventType<> UPDATE_TOTAL_BET{"UPDATE_TOTAL_BET"};

    enum class Collector { HOUSE, PLAYER };

    explicit ChipStacks(const CrapsConfig& config) : config(config) {}

    /// Lays chips on a bet, and makes a pile if there is none.
    void placeChip(const DropZone& bet, const ChipType& amount);
    void takeChips(const DropZone& bet, const ChipType& amount);
    void removeChipStack(const DropZone& bet, Collector collector);
    /// To a bet of another number.
    void moveChipStack(const DropZone& bet, const DropZone& destination);
    /// From each bet that has won its win flies to the player; the pile itself is the player's again, unless it plays
    /// on.
    void buildShowAndRemovePayoutStacks(const std::vector<Outcome>& wins);
    void clearAll();

    ChipType total() const;
    bool isEmpty() const { return stacks().empty(); }
    /// Whose pile lies there, in its own points.
    const DropZone* betAt(const Point& point) const;

protected:
    void build() override;

private:
    std::vector<CrapsChipStack*> stacks() const;
    CrapsChipStack* find(const DropZone& bet) const;
    void restoreOrder();
    void mergePayouts(const ChipType& sum);

    const CrapsConfig& config;
    std::shared_ptr<Sprite> payouts, piles;
};

}  // namespace craps
