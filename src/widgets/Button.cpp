/*
 * Shrinks the asset while it is pressed, restores it afterwards, and lays out the label. Each
 * touch handler sets the scale before it calls the base handler, so listeners of the event already
 * see the new look. The setters store an up and a down scale and apply the up scale at once; the
 * next press or release reads both again.
 */
#include "widgets/Button.h"

#include "core/Logger.h"

namespace widgets {

void Button::setScale(double up, double down) {
    setScaleX(up, down);
    setScaleY(up, down);
}

void Button::setScaleX(double up, double down) {
    UP_SCALE_X = up;
    DOWN_SCALE_X = down > 0 ? down : up;
    if (asset()) asset()->DisplayObject::setScaleX(up);
}

void Button::setScaleY(double up, double down) {
    UP_SCALE_Y = up;
    DOWN_SCALE_Y = down > 0 ? down : up;
    if (asset()) asset()->DisplayObject::setScaleY(up);
}

void Button::scaleAsset(double x, double y) {
    if (!asset()) return;
    asset()->DisplayObject::setScaleX(x);
    asset()->DisplayObject::setScaleY(y);
}

void Button::setEnabled(bool value) {
    // A disabled button isn't notified when the finger leaves it.
    if (!value && isMouseDown()) showReleased();
    BaseAsset::setEnabled(value);
}

/// The area of the released button. Otherwise, a finger near the edge would be outside as soon as the button shrinks.
Rectangle Button::touchArea() const {
    // Enlarges the current box around the pivot by the ratio of the up scale to the current one.
    // With scales 1 and 0.9, a left edge at 55 and a pivot at 100, the factor is 1.11 and the edge
    // returns to 50.
    const DisplayObject& shown = *asset();
    const Rectangle box = BaseAsset::touchArea();
    const Point origin = shown.localToGlobal({shown.pivotX(), shown.pivotY()});
    const double wider = UP_SCALE_X / shown.scaleX(), higher = UP_SCALE_Y / shown.scaleY();
    return {origin.x + (box.x - origin.x) * wider, origin.y + (box.y - origin.y) * higher, box.width * wider,
            box.height * higher};
}

void Button::showReleased() { scaleAsset(UP_SCALE_X, UP_SCALE_Y); }

void Button::onMouseDown(const TouchPoint& at) {
    scaleAsset(DOWN_SCALE_X, DOWN_SCALE_Y);
    BaseAsset::onMouseDown(at);
}

void Button::onMouseUp(const TouchPoint& at) {
    showReleased();
    BaseAsset::onMouseUp(at);
}

void Button::onMouseOut() {
    showReleased();
    BaseAsset::onMouseOut();
}

// ---------------------------------------------------------------- label

void Button::addLabel(const SSFonts& font) {
    const Rectangle area = bounds(this);
    label = add<TextField>(area.width, area.height, content, font);
    label->centerPivot();
    label->setTouchable(false);
}

void Button::setText(std::string text) {
    content = std::move(text);
    // The text is already stored, so a later `addLabel` still shows it.
    if (!label) return Logger::log("call addLabel() to add text to this asset");
    label->setText(content);
    alignLabel();
}

void Button::alignLabel() {
    // Auto size can change the size of the field, so the pivot is centred after it.
    label->setAutoSize(labelAutoSize);
    label->centerPivot();
    label->moveTo(labelXOffset, labelYOffset);
}

}  // namespace widgets
