#include "platform/controls/Button.h"

namespace platform::controls {

void Button::build() {
    setHandCursor(true);
    on(TOUCH, this, &Button::onTouch);
    on(TOUCH_TAKEN, this, [this] {
        isPressed = false;
        invalidate();
    });
    Control::build();
}

void Button::setLabel(std::string text) {
    labelText = std::move(text);
    invalidate();
}

void Button::setFont(FontDescriptor value) {
    font = std::move(value);
    invalidate();
}

void Button::setPadding(const Insets& insets) {
    padding = insets;
    invalidate();
}

void Button::setAlign(HorizontalAlign value) {
    align = value;
    invalidate();
}

void Button::setSkins(Skins value) {
    skins = std::move(value);
    invalidate();
}

void Button::onTouch(const TouchEvent& event) {
    const Touch* touch = event.touch(*this);
    if (!touch || !isEnabled()) return;
    const bool isInside = bounds(this).contains(touch->in(*this));
    const bool wasPressed = isPressed;
    if (touch->phase == TouchPhase::BEGAN) isPressed = true;
    if (touch->phase == TouchPhase::ENDED || (touch->phase == TouchPhase::MOVED && !isInside)) isPressed = false;
    if (wasPressed != isPressed) invalidate();
    if (touch->phase == TouchPhase::ENDED && wasPressed && isInside) onTriggered();
}

void Button::layOut() {
    if (!text) {
        text = add<TextField>(1, 1, "");
        text->setTouchable(false);
    }
    text->setFont(font);
    text->setAlign(align);
    text->setText(labelText);
    text->setAutoSize(AutoSize::BOTH);
    const double aroundX = padding.left + padding.right, aroundY = padding.top + padding.bottom;
    setContentSize(text->width() + aroundX, text->height() + aroundY);

    const Point size = innerSize();
    text->setAutoSize(AutoSize::NONE);
    text->setSize(size.x - aroundX, size.y - aroundY);
    text->moveTo(padding.left, padding.top);
    text->setAlpha(isEnabled() ? 1 : 0.5);

    std::shared_ptr<DisplayObject> wanted = skins.normal;
    if (!isEnabled() && skins.disabled) wanted = skins.disabled;
    if (isPressed && skins.focused) wanted = skins.focused;
    if (wanted != shownSkin) {
        if (shownSkin) shownSkin->removeFromParent();
        shownSkin = wanted;
        if (shownSkin) addChildAt(shownSkin, 0);
    }
    if (shownSkin) shownSkin->setSize(size.x, size.y);
}

}  // namespace platform::controls
