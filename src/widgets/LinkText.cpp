#include "widgets/LinkText.h"

namespace widgets {

void LinkText::build() {
    touchArea = add<Quad>(size.x, size.y);
    touchArea->setAlpha(0);
    label = add<TextField>(size.x, size.y, content, fontName, fontSize, color);
    if (vertical) label->setAlign(*vertical);
    underline = add<Quad>(1, 1, color);
    addTouchListeners();
    setText(content);
}

void LinkText::dispose() {
    label.reset();
    underline.reset();
    touchArea.reset();
    BaseAsset::dispose();
}

void LinkText::setText(std::string text) {
    content = std::move(text);
    if (!label) return;
    label->setText(content);
    label->setAutoSize(AutoSize::BOTH);
    if (horizontal) label->setAlign(*horizontal);
    touchArea->setX(-5);
    touchArea->setSize(label->width() + 10, label->height());
    placeUnderline();
}

void LinkText::placeUnderline() {
    if (!underline) return;
    underline->setWidth(std::max(1.0, label->width()));
    underline->setY(std::trunc(label->y() + label->height() + 1 + underlineOffset));
    underline->setVisible(!content.empty());
}

void LinkText::showColor(bool isLit) {
    if (!label) return;
    label->setColor(isLit ? color : unselectedColor);
    underline->setColor(isLit ? color : unselectedColor);
}

void LinkText::setSelected(bool value) {
    BaseAsset::setSelected(value);
    showColor(value);
}

void LinkText::setEnabled(bool value) {
    BaseAsset::setEnabled(value);
    showColor(value);
}

void LinkText::setAlign(HorizontalAlign align) {
    horizontal = align;
    if (label) label->setAlign(align);
}

void LinkText::setAlign(VerticalAlign align) {
    vertical = align;
    if (label) label->setAlign(align);
}

void LinkText::setUnderlineOffset(int offset) {
    underlineOffset = offset;
    placeUnderline();
}

void LinkText::removeUnderline() {
    if (underline) underline->removeFromParent();
}

void LinkText::addUnderline() {
    if (underline && !underline->parent()) addChild(underline);
}

}  // namespace widgets
