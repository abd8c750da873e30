#pragma once

#include "platform/display/Quad.h"
#include "platform/display/TextField.h"
#include "poker/PokerConfig.h"
#include "table/ChipStack.h"

namespace poker {

/// The chips of a table: pictures of their own, or one chip in the layout's colours with its value on it.
ChipSet chipsOf(const PokerConfig& config);

/// An amount on the felt, in chips and in figures.
class PokerChipStack : public Sprite {
public:
    PokerChipStack(const PokerConfig& config, const ChipSet& chips);

    void buildStack(const ChipType& amount);
    /// Chips are put down, and don't just appear.
    void land();
    void clearStack();
    const ChipType& stackValue() const { return stackHolder->amount(); }

    /// Whose bet it is; −1 for a pot.
    int seatID = -1;

private:
    const std::shared_ptr<ChipStack> stackHolder;
    const std::shared_ptr<Quad> stackTextBG;
    const std::shared_ptr<TextField> stackText;
};

}  // namespace poker
