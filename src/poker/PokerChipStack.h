#pragma once

#include "platform/display/Quad.h"
#include "platform/display/TextField.h"
#include "poker/PokerConfig.h"
#include "table/ChipStack.h"

namespace poker {

/// The pictures of a table's chips: prepared ones, or a chip in each of the layout's colours with its value on it.
ChipSet chipsOf(const PokerConfig& config);

/// An amount on the table, shown as chips and as text.
class PokerChipStack : public Sprite {
public:
    PokerChipStack(const PokerConfig& config, const ChipSet& chips);

    void buildStack(const ChipType& amount);
    /// Animates the chips as if they were put down.
    void land();
    void clearStack();
    const ChipType& stackValue() const { return stackHolder->amount(); }

    /// The seat whose bet it is; −1 for a pot.
    int seatID = -1;

private:
    const std::shared_ptr<ChipStack> stackHolder;
    const std::shared_ptr<Quad> stackTextBG;
    const std::shared_ptr<TextField> stackText;
};

}  // namespace poker
