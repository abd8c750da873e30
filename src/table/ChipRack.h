#pragma once

#include "table/ChipSet.h"
#include "widgets/TextureButton.h"

namespace table {

struct RackLook {
    /// The offset from one chip to the next.
    Point step{62, 0};
    /// How the selected chip is emphasised, and the alpha of the others.
    double chosenScale = 1.3, chosenOffset = 0, othersAlpha = 0.6;
    /// The maximum number of chips.
    size_t maxChips = 6;
};

/// The chips for placing bets, in ascending order. One of them is selected; a tap selects another.
class ChipRack : public Sprite {
public:
    /// The player has selected the chip for the next bets.
    static constexpr EventType<ChipType> CHIP_CHOSEN{"CHIP_CHOSEN"};

    explicit ChipRack(const ChipSet& chips, const RackLook& look = {}) : chips(chips), look(look) {}

    /// Shows the chips that a table allows; see `ChipSet::chipsBetween`. Keeps the selected chip if it is still
    /// available. Otherwise, selects the smallest one.
    void offer(const ChipType& min, const ChipType& max, std::string_view allowedChips = "");
    /// Empty until `offer` is called.
    const std::optional<ChipType>& chosen() const { return choice; }

private:
    void removeSurplusChips();
    void restoreMaxChip(size_t max);
    void choose(size_t index);

    const ChipSet& chips;
    const RackLook look;
    std::string_view currency;
    std::vector<size_t> offered;
    std::vector<std::shared_ptr<Sprite>> buttons;
    std::optional<ChipType> choice;
};

}  // namespace table
