#include "widgets/ToggleButton.h"

#include "core/Logger.h"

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
    if (label && selectedFont) label->setColor(value ? selectedFont->color : normalFont.color);
}

void ToggleButton::setSelected(bool value) {
    setOn(value);
    Button::setSelected(value);
}

void ToggleButton::addLabel(const SSFonts& font, std::optional<SSFonts> selected) {
    normalFont = font;
    selectedFont = std::move(selected);
    label = addCenteredLabel(onImage->width(), onImage->height(), font, content);
}

void ToggleButton::setText(std::string text) {
    content = std::move(text);
    if (label)
        label->setText(content);
    else
        Logger::log("call addLabel() to add text to this asset");
}

void LabelToggleButton::setText(std::string text) {
    ToggleButton::setText(std::move(text));
    label->setAutoSize(AutoSize::BOTH);
    label->centerPivot();
}

}  // namespace widgets
