#include "widgets/QuadButton.h"

#include "core/Logger.h"

namespace widgets {

QuadButton::QuadButton(std::shared_ptr<Quad> rectangle) : button(std::move(rectangle)) { addChild(button); }

void QuadButton::setEnabled(bool value) {
    if (!value && isMouseDown()) showReleased();
    enabled = value;
}

void QuadButton::addLabel(const SSFonts& font) {
    label = addCenteredLabel(button->width(), button->height(), font, content);
}

void QuadButton::setText(std::string text) {
    content = std::move(text);
    if (!label) {
        Logger::log("call addLabel() to add text to this asset");
        return;
    }
    label->setText(content);
    label->setAutoSize(AutoSize::VERTICAL);
    label->centerPivot();
}

LabelQuadButton::LabelQuadButton(std::shared_ptr<Quad> rectangle, const SSFonts& font)
    : QuadButton(std::move(rectangle)) {
    addLabel(font);
    button->centerPivot();
}

void LabelQuadButton::build() {
    label->setWidth(button->width() - labelHorizontalPadding);
    setText(content);
    QuadButton::build();
}

void LabelQuadButton::setText(std::string text) {
    content = std::move(text);
    label->setText(content);
    label->centerPivot();
    label->moveTo(labelXOffset, labelYOffset);
}

}  // namespace widgets
