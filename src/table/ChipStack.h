#pragma once

#include "platform/display/Image.h"
#include "platform/display/Sprite.h"
#include "table/ChipSet.h"

namespace table {

struct StackLook {
    /// The maximum number of chips in a column.
    size_t columnHeight = 30;
    /// The vertical distance between two chips, and the horizontal distance between two columns.
    double rise = 6, columnWidth = 33;
    /// The maximum number of chips. Larger amounts aren't shown completely.
    size_t maxChips = 30;
    /// The offset from the centre of the lowest chip to the position of the stack.
    Point anchor;
    /// New columns are added on the right. Otherwise, all columns are centred.
    bool growsRight = false;
};

/// A stack of chips for an amount, with the highest chips at the bottom. Ignores touches. Children that a game adds are
/// in front of the chips.
class ChipStack : public Sprite {
public:
    explicit ChipStack(const ChipSet& chips, const StackLook& look = {});

    const ChipType& amount() const { return shown; }
    void setAmount(const ChipType& amount);

    /// The position of a stack that lies on this one, in the parent's coordinates. Chips that are added move there.
    Point top() const { return {x() + nextChip.x, y() + nextChip.y}; }

private:
    const ChipSet& chips;
    const StackLook look;
    const std::shared_ptr<Sprite> container;
    /// Unused images are hidden and kept for the next amount.
    std::vector<std::shared_ptr<Image>> images;
    ChipType shown;
    /// Relative to the position of the stack.
    Point nextChip;
};

}  // namespace table
