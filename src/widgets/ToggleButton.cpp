#include "widgets/ToggleButton.h"

#include "core/Logger.h"

namespace widgets {

void ToggleButton::build() {
    onImage = add<Image>(onTexture);
    onImage->centerPivot();
    offImage = add<Image>(offTexture);
    offImage->centerPivot();
    setOn(true);
    setScale(1, 1);
    addTouchListeners();
}

void ToggleButton::dispose() {
    onImage.reset();
    offImage.reset();
    label.reset();
    onTexture = offTexture = nullptr;
    Button::dispose();
}

void ToggleButton::setOn(bool value) {
    turnedOn = value;
    if (!onImage) return;
    onImage->setVisible(turnedOn);
    offImage->setVisible(!turnedOn);
    if (label && selectedFont) label->setColor(turnedOn ? selectedFont->color : normalFont.color);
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
        core::Logger::log("call addLabel() to add text to this asset");
}

void LabelToggleButton::build() {
    ToggleButton::build();
    addLabel(font);
    setText(text());
}

void LabelToggleButton::setText(std::string text) {
    ToggleButton::setText(std::move(text));
    if (!label) return;
    label->setAutoSize(AutoSize::BOTH);
    label->centerPivot();
}

}  // namespace widgets
