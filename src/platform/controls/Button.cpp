/*
 * Lays out a text inside a padding and makes the button as large as both, unless it has an
 * explicit size. The setters only store values and invalidate; layOut later passes them to the
 * text field.
 */
#include "platform/controls/Button.h"

namespace platform::controls {

void Button::build() {
    enableTaps();
    Control::build();
}

void Button::setLabel(std::string text) {
    labelText = std::move(text);
    invalidate();
}

void Button::setFont(FontDescriptor value) {
    applyTheme();
    font = std::move(value);
    invalidate();
}

void Button::setAlign(HorizontalAlign value) {
    applyTheme();
    align = value;
    invalidate();
}

void Button::layOut() {
    if (!text) {
        text = add<TextField>(1, 1, "");
        text->setTouchable(false);
        text->setAutoScale(true);
    }
    text->setFont(font);
    text->setAlign(align);
    text->setText(labelText);
    // Measures the natural size first. Below, the field gets the final box: a 200 wide button with
    // paddings of 10 leaves it 180.
    text->setAutoSize(AutoSize::BOTH);
    const double aroundX = padding.left + padding.right, aroundY = padding.top + padding.bottom;
    setContentSize(text->width() + aroundX, text->height() + aroundY);

    const Point size = innerSize();
    text->setAutoSize(AutoSize::NONE);
    text->setSize(size.x - aroundX, size.y - aroundY);
    text->moveTo(padding.left, padding.top);
    text->setAlpha(isEnabled() ? 1 : 0.5);
    showSkin(isPressed());
}

}  // namespace platform::controls
