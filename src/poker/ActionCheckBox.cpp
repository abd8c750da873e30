#include "poker/ActionCheckBox.h"

#include "widgets/GlobalAssets.h"

namespace poker {

namespace {

std::shared_ptr<MovieClip> addFrames(Sprite& parent, const char* prefix) {
    const auto frames = parent.add<MovieClip>(GlobalAssets::getTextureVector(prefix));
    frames->centerPivot();
    frames->setTouchable(false);
    return frames;
}

}  // namespace

ActionCheckBox::ActionCheckBox(const PokerConfig& config, const LayoutButtonEntry& entry, SSFonts font,
                               const char* marks)
    : ground(addFrames(*this, "Poker_ITActionButton_")),
      mark(addFrames(*this, marks)),
      label(addLabel(config, entry, std::move(font))) {
    ground->setCurrentFrame(size_t(entry.keyframe - 1));
    ground->readjustSize();
    ground->centerPivot();
    zone = add<Quad>(ground->width(), entry.hitzoneHeight.value_or(int(ground->height())), WHITE);
    zone->centerPivot();
    zone->setAlpha(0);
    const Point place = config.layout->placeOf(entry);
    moveTo(place.x, place.y);
    setText(entry.text);
    setText2(entry.bottomtext);
    setChecked(false);
}

/// Beside the mark, which stands at the left end of a cell of the grid.
std::shared_ptr<TextField> ActionCheckBox::addLabel(const PokerConfig& config, const LayoutButtonEntry& entry,
                                                    SSFonts font) {
    constexpr double MARGIN = 8, GAP = 2, ROOM_BESIDE = 200;
    const double cell = config.layout->controlBtnWidth, size = mark->width();
    mark->setX(std::trunc((size - cell) / 2) + MARGIN);
    if (entry.color) font.color = *entry.color;
    if (entry.fontSize) font.size = *entry.fontSize;

    const bool isBeside = entry.align == HorizontalAlign::LEFT;
    const double left = mark->x() + size / 2 + GAP;
    const auto field = add<TextField>(isBeside ? ROOM_BESIDE : cell / 2 - left - MARGIN, ground->height(), "", font);
    field->moveTo(std::trunc(left), std::trunc(-ground->height() / 2));
    if (isBeside) field->setAlign(HorizontalAlign::LEFT);
    field->setWordWrap(false);
    field->setAutoScale(true);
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

void ActionCheckBox::setValue(const ChipType& amount) {
    setText(text);
    if (amount.value() != 0) setText2(amount.clientString());
}

void ActionCheckBox::onClick() {
    setChecked(!isChecked());
    BaseAsset::onClick();
}

}  // namespace poker
