#include "widgets/TextureButton.h"

#include "core/Logger.h"

namespace widgets {

void TextureButton::build() {
    button = add<Image>(texture);
    button->centerPivot();
    button->setColor(tint);
    addTouchListeners();
}

void TextureButton::dispose() {
    button.reset();
    label.reset();
    Button::dispose();
}

void TextureButton::addLabel(const SSFonts& font) {
    label = addCenteredLabel(button->width(), button->height(), font, content);
}

void TextureButton::setText(std::string text) {
    content = std::move(text);
    if (!label) {
        core::Logger::log("call addLabel() to add text to this asset");
        return;
    }
    label->setText(content);
    label->setAutoSize(AutoSize::BOTH);
    label->setPivot(std::trunc(label->width() / 2) - labelXOffset, std::trunc(label->height() / 2) - labelYOffset);
}

void TextureButton::setColor(Color color) {
    tint = color == 0 ? WHITE : color;
    if (button) button->setColor(tint);
}

void TextureButton::setTexture(TextureRef other) {
    texture = std::move(other.texture);
    if (button) button->setTexture(texture);
}

void LabelButton::build() {
    button = add<Image>(texture);
    label = addCenteredLabel(button->width(), 2 * button->height(), font, content);
    button->centerPivot();
    addTouchListeners();
}

void LabelButton::dispose() {
    button.reset();
    label.reset();
    Button::dispose();
}

void LabelButton::setText(std::string text) {
    content = std::move(text);
    if (label) label->setText(content);
}

}  // namespace widgets
