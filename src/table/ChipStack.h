#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "table/ChipSet.h"

namespace table {

/// How chips lie on each other.
struct StackShape {
    /// How many, before the next column begins.
    size_t columnHeight = 30;
    /// From a chip up to the next one, and from a column to the one on its right.
    double rise = 6, columnWidth = 33;
    /// An amount that needs more shows so many.
    size_t most = 30;
    /// From the middle of the lowest chip to the stack's place.
    Point anchor;
    /// The first column stays where it is; else all stand around the middle.
    bool growsRight = false;
};

/// An amount in chips, the greatest at the bottom. It takes no touches. What a game adds to it lies over the chips.
class ChipStack : public Sprite {
public:
    explicit ChipStack(const ChipSet& chips, const StackShape& shape = {});

    const ChipType& amount() const { return shown; }
    void setAmount(const ChipType& amount);

    /// Where the next chip would lie, in the parent's points: whatever joins the stack flies there.
    Point top() const { return {x() + nextChip.x, y() + nextChip.y}; }

private:
    const ChipSet& chips;
    const StackShape shape;
    const std::shared_ptr<Sprite> pile;
    /// Those that an amount doesn't need are hidden, and wait for the next.
    std::vector<std::shared_ptr<Image>> lying;
    ChipType shown;
    /// From the stack's place.
    Point nextChip;
};

}  // namespace table
