#include "widgets/QuadButton.h"

#include "core/Logger.h"

namespace widgets {

void QuadButton::build() {
    addChild(button);
    addTouchListeners();
}

void QuadButton::dispose() {
    if (button) button->dispose();
    button.reset();
    label.reset();
    Button::dispose();
}

void QuadButton::addLabel(const SSFonts& font) {
    label = addCenteredLabel(button->width(), button->height(), font, content);
}

void QuadButton::setText(std::string text) {
    content = std::move(text);
    if (!label) {
        core::Logger::log("call addLabel() to add text to this asset");
        return;
    }
    label->setText(content);
    label->setAutoSize(AutoSize::VERTICAL);
    label->centerPivot();
}

void LabelQuadButton::build() {
    QuadButton::build();
    label = addCenteredLabel(button->width() - labelHorizontalPadding, button->height(), font);
    button->centerPivot();
    setText(content);
}

void LabelQuadButton::setText(std::string text) {
    content = std::move(text);
    if (!label) return;
    label->setText(content);
    label->centerPivot();
    label->moveTo(labelXOffset, labelYOffset);
}

}  // namespace widgets
