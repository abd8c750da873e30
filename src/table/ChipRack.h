#pragma once

#include "table/ChipSet.h"
#include "widgets/TextureButton.h"

namespace table {

struct RackLook {
    /// The offset from one chip to the next.
    Point step{62, 0};
    /// How the selected chip is emphasised, and the alpha of the others.
    double chosenScale = 1.3, chosenRise = 0, othersAlpha = 0.6;
    /// The maximum number of chips.
    size_t most = 6;
};

/// The chips for placing bets, in ascending order. One of them is selected; a tap selects another.
class ChipRack : public Sprite {
public:
    /// The player has selected the chip for the next bets.
    static constexpr EventType<ChipType> CHIP_CHOSEN{"CHIP_CHOSEN"};

    explicit ChipRack(const ChipSet& chips, const RackLook& look = {}) : chips(chips), look(look) {}

    /// Shows the chips that a table allows; see `ChipSet::chipsBetween`. Keeps the selected chip if it is still
    /// available. Otherwise, selects the smallest one.
    void offer(const ChipType& least, const ChipType& greatest, std::string_view ownList = "");
    /// Empty until `offer` is called.
    const std::optional<ChipType>& chosen() const { return choice; }

private:
    void makeRoom();
    void bringBack(size_t greatest);
    void choose(size_t place);

    const ChipSet& chips;
    const RackLook look;
    std::string_view currency;
    std::vector<size_t> offered;
    std::vector<std::shared_ptr<Sprite>> places;
    std::optional<ChipType> choice;
};

}  // namespace table
