#include "table/ChipStack.h"

namespace table {

ChipStack::ChipStack(const ChipSet& chips, const StackShape& shape) : chips(chips), shape(shape), pile(add<Sprite>()) {
    setTouchable(false);
}

void ChipStack::setAmount(const ChipType& amount) {
    shown = amount;
    const std::vector<size_t> needed = chips.chipsFor(amount, shape.most);
    const auto columns = std::max<size_t>(1, (needed.size() + shape.columnHeight - 1) / shape.columnHeight);
    const double left = shape.growsRight ? 0 : -shape.columnWidth * double(columns - 1) / 2;
    const auto placeOf = [&](size_t number) {
        return Point{left + shape.columnWidth * double(number / shape.columnHeight),
                     -shape.rise * double(number % shape.columnHeight)} -
               shape.anchor;
    };
    while (lying.size() < needed.size()) lying.push_back(pile->add<Image>(nullptr));
    for (size_t i = 0; i < lying.size(); ++i) {
        Image& chip = *lying[i];
        chip.setVisible(i < needed.size());
        if (!chip.isVisible()) continue;
        chip.setTexture(chips.picture(needed[i]));
        chip.readjustSize();
        chip.centerPivot();
        chip.moveTo(placeOf(i).x, placeOf(i).y);
    }
    nextChip = placeOf(needed.size());
}

}  // namespace table
