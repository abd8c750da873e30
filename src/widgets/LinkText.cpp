/*
 * Builds a link from three children: an invisible quad that widens the hit area, a text field, and
 * a thin quad as the underline. A new text resizes the other two from the label's measured size,
 * and the selected and enabled states recolour label and underline together.
 */
#include "widgets/LinkText.h"

namespace widgets {

LinkText::LinkText(double width, double height, std::string text, std::string fontName, double fontSize, Color color,
                   Color unselectedColor)
    : color(color), unselectedColor(unselectedColor) {
    touchArea = add<Quad>(width, height);
    touchArea->setAlpha(0);
    touchArea->setX(-5);
    label = add<TextField>(width, height, "", std::move(fontName), fontSize, color);
    underline = add<Quad>(1, 1, color);
    setText(std::move(text));
}

void LinkText::setText(std::string text) {
    label->setText(std::move(text));
    // The sizes read below depend on the text and this mode, so both have to be set first.
    label->setAutoSize(AutoSize::BOTH);
    touchArea->setSize(label->width() + 10, label->height());
    placeUnderline();
}

void LinkText::placeUnderline() {
    // An empty text could have no width, so the quad keeps at least 1 and is hidden instead.
    underline->setWidth(std::max(1.0, label->width()));
    underline->setY(std::trunc(label->y() + label->height() + 1 + underlineOffset));
    underline->setVisible(!text().empty());
}

void LinkText::showColor(bool isLit) {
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

void LinkText::setUnderlineOffset(int offset) {
    underlineOffset = offset;
    placeUnderline();
}

void LinkText::removeUnderline() { underline->removeFromParent(); }

void LinkText::addUnderline() {
    if (!underline->parent()) addChild(underline);
}

}  // namespace widgets
