#pragma once

#include "table/ChipSet.h"
#include "widgets/TextureButton.h"

namespace table {

struct RackLook {
    /// From one chip to the next: along the table's edge, or down its side.
    Point step{62, 0};
    /// How the chosen one stands out, and how far the others step back.
    double chosenScale = 1.3, chosenRise = 0, othersAlpha = 0.6;
    /// There is room for no more.
    size_t most = 6;
};

/// The chips that a player bets with, the smallest first. One of them is chosen; a tap chooses another.
class ChipRack : public Sprite {
public:
    /// What a bet is made with from now on.
    static constexpr EventType<ChipType> CHIP_CHOSEN{"CHIP_CHOSEN"};

    explicit ChipRack(const ChipSet& chips, const RackLook& look = {}) : chips(chips), look(look) {}

    /// Lays out those that a table takes (`ChipSet::chipsBetween`). The player's choice stays if it is still there,
    /// else it is the smallest.
    void offer(const ChipType& least, const ChipType& greatest, std::string_view ownList = "");
    /// Nothing before the table is known.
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
