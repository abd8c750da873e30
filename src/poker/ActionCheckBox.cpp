/*
 * Builds a checkbox from a background, a check mark, a label and an invisible touch zone. The
 * mark's frame is the only record of whether the box is checked. `text` keeps the first line, from
 * which the label is put together again whenever the second line changes.
 */
#include "poker/ActionCheckBox.h"

#include "widgets/GlobalAssets.h"

namespace poker {

namespace {

bool growsHorizontally(AutoSize mode) { return mode == AutoSize::HORIZONTAL || mode == AutoSize::BOTH; }
bool growsVertically(AutoSize mode) { return mode == AutoSize::VERTICAL || mode == AutoSize::BOTH; }

std::shared_ptr<MovieClip> addFrames(Sprite& parent, const char* prefix) {
    const auto frames = parent.add<MovieClip>(GlobalAssets::getTextureVector(prefix));
    frames->centerPivot();
    // The pictures ignore touches, so that the size of the touch zone decides where the box
    // reacts.
    frames->setTouchable(false);
    return frames;
}

}  // namespace

ActionCheckBox::ActionCheckBox(const PokerConfig& config, const LayoutButtonEntry& entry, SSFonts font,
                               const char* marks)
    : background(addFrames(*this, "Poker_ITActionButton_")),
      mark(addFrames(*this, marks)),
      label(addLabel(config, entry, std::move(font))) {
    background->setCurrentFrame(size_t(entry.keyframe - 1));
    // The frames can differ in size, so the size and then the pivot are taken again from the
    // chosen frame.
    background->readjustSize();
    background->centerPivot();
    // From the third frame on, the background is drawn at half its height.
    if (background->currentFrame() > 1) background->setHeight(std::trunc(background->height() / 2));
    const auto zone = add<Quad>(background->width(), entry.hitzoneHeight.value_or(int(background->height())), WHITE);
    zone->centerPivot();
    zone->setAlpha(0);
    const Point place = config.layout->positionOf(entry);
    moveTo(place.x, place.y);
    setText(entry.text);
    setText2(entry.bottomtext);
    setChecked(false);
}

/// Places the check mark at the left edge of a grid cell, and the label beside it. If the label can't grow, its text is
/// scaled down.
std::shared_ptr<TextField> ActionCheckBox::addLabel(const PokerConfig& config, const LayoutButtonEntry& entry,
                                                    SSFonts font) {
    // Runs in the initializer list, after `background` and `mark`, whose sizes it reads, and
    // before the constructor body changes the background's frame and height.
    constexpr double MARGIN = 8, GAP = 2;
    constexpr Point MAX_SIZE{200, 100};
    const double cell = config.layout->controlBtnWidth, size = mark->width();
    // With a cell of 160 and a mark of 20, x is -70 + 8 = -62. The mark's left edge is then at
    // -72, 8 from the cell's edge at -80.
    mark->setX(std::trunc((size - cell) / 2) + MARGIN);
    if (entry.color) font.color = *entry.color;
    if (entry.fontSize) font.size = *entry.fontSize;

    const bool isBeside = entry.align == HorizontalAlign::LEFT;
    // Continuing the example, `left` is -62 + 10 + 2 = -50 and `defaultWidth` is 80 + 50 - 8 =
    // 122.
    const double left = mark->x() + size / 2 + GAP, defaultWidth = cell / 2 - left - MARGIN;
    const double width = isBeside || growsHorizontally(entry.autosize) ? MAX_SIZE.x : defaultWidth;
    const double height = growsVertically(entry.autosize) ? MAX_SIZE.y : background->height();
    const auto field = add<TextField>(width, height, "", font);
    // A wider field keeps the centre of the default area. In the example, a width of 200 gives -50
    // - 39 = -89, so the centre stays at 11.
    field->moveTo(std::trunc(isBeside ? left : left + (defaultWidth - width) / 2), std::trunc(-height / 2));
    if (isBeside) field->setAlign(HorizontalAlign::LEFT);
    field->shrinkToFit();
    field->setTouchable(false);
    return field;
}

void ActionCheckBox::setSelected(bool value) {
    setChecked(value);
    BaseAsset::setSelected(value);
}

void ActionCheckBox::setText(const std::string& value) {
    text = value;
    label->setText(text);
}

void ActionCheckBox::setText2(const std::string& value) {
    if (!value.empty()) label->setText(text + "\n" + value);
}

void ActionCheckBox::setValue(const ChipType& value) {
    amount = value.clone();
    // Removes the previous amount first, which would otherwise remain when the new one is 0.
    setText(text);
    if (amount.value() != 0) setText2(amount.clientString());
}

void ActionCheckBox::setAlign() {
    constexpr double LABEL_GAP = 10;
    label->setAlign(HorizontalAlign::LEFT);
    label->setAlign(VerticalAlign::CENTER);
    // The shift is relative to the current position, so a second call would move the label by
    // another 10.
    label->setX(label->x() + LABEL_GAP);
}

void ActionCheckBox::onClick() {
    setChecked(!isChecked());
    BaseAsset::onClick();
}

}  // namespace poker
