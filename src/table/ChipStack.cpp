#include "table/ChipStack.h"

#include "platform/display/Image.h"

namespace table {

ChipStack::ChipStack(const ChipSet& chips, const StackShape& shape) : chips(chips), shape(shape), pile(add<Sprite>()) {
    setTouchable(false);
}

void ChipStack::setAmount(const ChipType& amount) {
    shown = amount;
    pile->removeChildren(true);
    const std::vector<size_t> needed = chips.chipsFor(amount, shape.most);
    const auto columns = std::max<size_t>(1, (needed.size() + shape.columnHeight - 1) / shape.columnHeight);
    const double left = shape.growsRight ? 0 : -shape.columnWidth * double(columns - 1) / 2;
    const auto placeOf = [&](size_t number) {
        return Point{left + shape.columnWidth * double(number / shape.columnHeight),
                     -shape.rise * double(number % shape.columnHeight)} -
               shape.anchor;
    };
    for (size_t i = 0; i < needed.size(); ++i) {
        const auto chip = pile->add<Image>(chips.picture(needed[i]));
        chip->centerPivot();
        chip->moveTo(placeOf(i).x, placeOf(i).y);
    }
    nextChip = placeOf(needed.size());
}

}  // namespace table
