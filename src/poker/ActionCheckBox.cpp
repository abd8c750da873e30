#include "poker/ActionCheckBox.h"

#include "widgets/GlobalAssets.h"

namespace poker {

namespace {

bool growsAside(AutoSize mode) { return mode == AutoSize::HORIZONTAL || mode == AutoSize::BOTH; }
bool growsDown(AutoSize mode) { return mode == AutoSize::VERTICAL || mode == AutoSize::BOTH; }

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
    // From the third frame on, the background is drawn at half its height.
    if (ground->currentFrame() > 1) ground->setHeight(std::trunc(ground->height() / 2));
    zone = add<Quad>(ground->width(), entry.hitzoneHeight.value_or(int(ground->height())), WHITE);
    zone->centerPivot();
    zone->setAlpha(0);
    const Point place = config.layout->placeOf(entry);
    moveTo(place.x, place.y);
    setText(entry.text);
    setText2(entry.bottomtext);
    setChecked(false);
}

/// Places the check mark at the left edge of a grid cell, and the label beside it. If the label can't grow, its text is
/// scaled down.
std::shared_ptr<TextField> ActionCheckBox::addLabel(const PokerConfig& config, const LayoutButtonEntry& entry,
                                                    SSFonts font) {
    constexpr double MARGIN = 8, GAP = 2;
    constexpr Point ROOM{200, 100};
    const double cell = config.layout->controlBtnWidth, size = mark->width();
    mark->setX(std::trunc((size - cell) / 2) + MARGIN);
    if (entry.color) font.color = *entry.color;
    if (entry.fontSize) font.size = *entry.fontSize;

    const bool isBeside = entry.align == HorizontalAlign::LEFT;
    const double left = mark->x() + size / 2 + GAP, usual = cell / 2 - left - MARGIN;
    const double width = isBeside || growsAside(entry.autosize) ? ROOM.x : usual;
    const double height = growsDown(entry.autosize) ? ROOM.y : ground->height();
    const auto field = add<TextField>(width, height, "", font);
    field->moveTo(std::trunc(isBeside ? left : left + (usual - width) / 2), std::trunc(-height / 2));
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

void ActionCheckBox::setValue(const ChipType& value) {
    amount = value.clone();
    setText(text);
    if (amount.value() != 0) setText2(amount.clientString());
}

void ActionCheckBox::setAlign() {
    constexpr double AWAY = 10;
    label->setAlign(HorizontalAlign::LEFT);
    label->setAlign(VerticalAlign::CENTER);
    label->setX(label->x() + AWAY);
}

void ActionCheckBox::onClick() {
    setChecked(!isChecked());
    BaseAsset::onClick();
}

}  // namespace poker
