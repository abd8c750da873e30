/*
 * Turns a layout entry into a checkbox: the constructor picks the frame, sizes the hit area,
 * places the marks and adds a label of one or two lines. A click doesn't change the checked state
 * itself but leaves that to the callback. Changes of the label's text end in `updateLabel`, which
 * centres the label again for its new height.
 */
#include "pokerclassic/ActionCheckBox.h"

#include "pokerclassic/PokerAssetManager.h"

namespace pokerclassic {

ActionCheckBox::ActionCheckBox(const PokerConfig& config, const LayoutButtonEntry& entry, Callback<> onClicked,
                               FontDescriptor font)
    : PokerButton(PokerAssetManager::instance().makeClip(PokerAssetManager::PokerOneLineCheckButton)),
      layout(*config.layout),
      callback(std::move(onClicked)),
      check_mc(button->part<DisplayObject>("check_mc")),
      emptycheck_mc(button->part<DisplayObject>("emptycheck_mc")) {
    const double width = button->width(), height = button->height();
    button->part<AssetClip>("main_bg_btn")->gotoAndStop(entry.keyframe);
    // The hit area can be opaque, because it is behind all visible parts.
    asset()->setAlpha(1);
    asset()->setSize(width, entry.hitzoneHeight.value_or(int(height)));
    // Both marks get the same whole-number x: a width of 121 and a padding of 10 give -50.5, which
    // becomes -50.
    for (const auto& mark : {check_mc, emptycheck_mc})
        mark->setX(std::trunc(-width / 2 + layout.controlCheckboxLeftPad));
    // Needs the marks in place, because the label's x is derived from `emptycheck_mc`.
    addLabel(entry, std::move(font));

    const Point place = layout.positionOf(entry);
    moveTo(place.x, place.y);
    setText(entry.text);
    setText2(entry.bottomtext);
}

void ActionCheckBox::addLabel(const LayoutButtonEntry& entry, FontDescriptor font) {
    if (entry.color) font.color = *entry.color;
    if (entry.fontSize) font.size = *entry.fontSize;
    const double availableWidth = std::trunc(button->width() - emptycheck_mc->width());
    label = add<TextField>(entry.width.value_or(int(availableWidth)), 1, "", font);
    label->setX(std::trunc(emptycheck_mc->x() + emptycheck_mc->width() / 2));
    label->setAlign(entry.align.value_or(HorizontalAlign::CENTER));
    label->setAutoSize(entry.autosize);
    label->setWordWrap(entry.wordWrap.value_or(entry.autosize == AutoSize::VERTICAL));
    label->setTouchable(false);
}

void ActionCheckBox::build() {
    setChecked(true);
    setEnabled(true);
}

// Only `check_mc` is switched. The empty box stays as it is behind it.
void ActionCheckBox::setChecked(bool value) {
    checked = value;
    check_mc->setVisible(checked);
}

void ActionCheckBox::setText(const std::string& value) {
    line = value;
    label->setText(line);
    updateLabel();
}

// `setText` writes the first line alone, so the second line must be set after it.
void ActionCheckBox::setText2(const std::string& value) {
    secondLine = value;
    if (secondLine.empty()) return;
    label->setText(line + "\n" + secondLine);
    updateLabel();
}

// An offset of 2 and a label height of 29 give 2 - 14 = -12.
void ActionCheckBox::updateLabel() { label->setY(layout.controlBtnLabelOffsetY - std::trunc(label->height() / 2)); }

void ActionCheckBox::setValue(const ChipType& value) {
    amount = value;
    setText2(amount->clientString());
}

// The callback runs first, so listeners of the button event already see the state that it has set.
void ActionCheckBox::onClick() {
    callback();
    PokerButton::onClick();
}

}  // namespace pokerclassic
