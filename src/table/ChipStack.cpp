/*
 * Draws an amount as columns of chips, reusing the images of earlier amounts and hiding the
 * surplus ones.
 */
#include "table/ChipStack.h"

namespace table {

ChipStack::ChipStack(const ChipSet& chips, const StackLook& look) : chips(chips), look(look), container(add<Sprite>()) {
    setTouchable(false);
}

void ChipStack::setAmount(const ChipType& amount) {
    shown = amount;
    const std::vector<size_t> needed = chips.chipsFor(amount, look.maxChips);
    // Rounds up, so 31 chips in columns of 30 need two. An empty stack counts as one column, which
    // keeps `left` at 0.
    const auto columns = std::max<size_t>(1, (needed.size() + look.columnHeight - 1) / look.columnHeight);
    const double left = look.growsRight ? 0 : -look.columnWidth * double(columns - 1) / 2;
    const auto positionOf = [&](size_t number) {
        return Point{left + look.columnWidth * double(number / look.columnHeight),
                     -look.rise * double(number % look.columnHeight)} -
               look.anchor;
    };
    while (images.size() < needed.size()) images.push_back(container->add<Image>(nullptr));
    for (size_t i = 0; i < images.size(); ++i) {
        Image& chip = *images[i];
        chip.setVisible(i < needed.size());
        if (!chip.isVisible()) continue;
        chip.setTexture(chips.picture(needed[i]));
        // Size and pivot depend on the texture, so both are renewed after each change.
        chip.readjustSize();
        chip.centerPivot();
        chip.moveTo(positionOf(i).x, positionOf(i).y);
    }
    // Adding the anchor cancels its subtraction in `positionOf`: three chips with a rise of 6 put
    // the next stack 18 higher.
    nextChip = positionOf(needed.size()) + look.anchor;
}

}  // namespace table
