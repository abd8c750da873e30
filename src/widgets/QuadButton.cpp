/*
 * Makes a given rectangle pressable without changing its look when disabled, and adds a centred
 * variant with a label fitted to its width.
 */
#include "widgets/QuadButton.h"

namespace widgets {

QuadButton::QuadButton(std::shared_ptr<Quad> rectangle) : button(std::move(rectangle)) {
    addChild(button);
    labelAutoSize = AutoSize::VERTICAL;
}

void QuadButton::setEnabled(bool value) {
    // Ends a press in progress before the button stops being enabled.
    if (!value && isMouseDown()) showReleased();
    enabled = value;
}

LabelQuadButton::LabelQuadButton(std::shared_ptr<Quad> rectangle, const SSFonts& font)
    : QuadButton(std::move(rectangle)) {
    labelAutoSize = AutoSize::NONE;
    addLabel(font);
    button->centerPivot();
}

void LabelQuadButton::build() {
    label->setWidth(button->width() - labelHorizontalPadding);
    alignLabel();
    QuadButton::build();
}

}  // namespace widgets
