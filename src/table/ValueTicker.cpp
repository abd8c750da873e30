/*
 * Arranges a label, a value and two buttons around the sprite's origin and turns clicks into
 * events. It does no arithmetic: the owner listens, calculates and passes the new text to
 * `updateValue`.
 */
#include "table/ValueTicker.h"

namespace table {

void ValueTicker::build() {
    const auto background = add<Image>(look.background);
    background->centerPivot();
    background->setTouchable(false);
    addButton(look.minus, -look.buttonDistance, MINUS_CLICK);
    addButton(look.plus, look.buttonDistance, PLUS_CLICK);
    add<TextFieldFilters>(240, look.label.size * 1.5, label, look.label)->setY(-40);
    // Leaves 35 points between each button's centre and the text field. With a distance of 85, the
    // field is 100 wide.
    txtValue = add<TextFieldFilters>(2 * look.buttonDistance - 70, look.value.size * 1.5, "0", look.value);
    txtValue->setAutoScale(true);
}

void ValueTicker::addButton(const TexturePtr& picture, double x, const EventType<>& event) {
    const auto button = add<TextureButton>(picture);
    button->setScale(0.8, 0.7);
    button->setX(x);
    button->on(BaseAsset::CLICKED, this, [this, event] { dispatch(event); });
}

}  // namespace table
