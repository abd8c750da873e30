/*
 * Holds two pictures and shows one at a time. The visibility of the first is the state itself, and
 * setOn keeps the second picture and the label's colour in step with it.
 */
#include "widgets/ToggleButton.h"

namespace widgets {

ToggleButton::ToggleButton(TextureRef on, TextureRef off)
    : onImage(add<Image>(std::move(on.texture))), offImage(add<Image>(std::move(off.texture))) {
    onImage->centerPivot();
    offImage->centerPivot();
    offImage->setVisible(false);
    setScale(1);
}

void ToggleButton::setOn(bool value) {
    onImage->setVisible(value);
    offImage->setVisible(!value);
    // Without a selected font, the label's colour stays as it is.
    if (label && selectedFont) label->setColor(value ? selectedFont->color : normalFont.color);
}

void ToggleButton::setSelected(bool value) {
    setOn(value);
    Button::setSelected(value);
}

void ToggleButton::addLabel(const SSFonts& font, std::optional<SSFonts> selected) {
    normalFont = font;
    selectedFont = std::move(selected);
    Button::addLabel(font);
}

}  // namespace widgets
