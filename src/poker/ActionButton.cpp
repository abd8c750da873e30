/*
 * Builds a button from its layout entry and changes its second line and its frames. The time bank
 * button shows its state only through the picture's frame.
 */
#include "poker/ActionButton.h"

#include "poker/PokerFontManagerGpu.h"
#include "widgets/GlobalAssets.h"

namespace poker {

ActionButton::ActionButton(const PokerConfig& config, const LayoutButtonEntry& entry, const char* pictures)
    : picture(add<MovieClip>(GlobalAssets::getTextureVector(pictures))) {
    constexpr double MARGIN = 7;
    picture->centerPivot();
    // Layout keyframes count from 1, frames from 0: keyframe 3 shows frame 2.
    picture->setCurrentFrame(size_t(entry.keyframe - 1));
    // A copy, so the entry's colour and size don't change the shared font.
    SSFonts font = config.fontsGpu->fontActionButton;
    if (entry.color) font.color = *entry.color;
    if (entry.fontSize) font.size = *entry.fontSize;
    addLabel(font);
    // A picture of 100 by 40 leaves 86 by 33 for the label.
    label->setWidth(picture->width() - 2 * MARGIN);
    label->setHeight(picture->height() - MARGIN);
    label->shrinkToFit();
    const Point place = config.layout->positionOf(entry);
    moveTo(place.x, place.y);
    setText(entry.text);
    setText2(entry.bottomtext);
}

void ActionButton::setText2(const std::string& value) {
    if (!value.empty()) label->setText(text() + "\n" + value);
}

void ActionButton::setValue(const ChipType& value) {
    amount = value.clone();
    setText2(amount.clientString());
}

void TimeBankButton::setEnabled(bool value) {
    if (!value && isMouseDown()) showReleased();
    enabled = value;
    picture->setCurrentFrame(value ? READY : OFF);
}

// Any frame other than `READY` leads back to `READY`, including `OFF`.
void TimeBankButton::flicker() { picture->setCurrentFrame(picture->currentFrame() == READY ? LIT : READY); }

void TimeBankButton::onMouseDown(const TouchPoint& at) {
    ActionButton::onMouseDown(at);
    // Set after the base class has handled the touch, so that this frame is the one that remains.
    picture->setCurrentFrame(READY);
}

void TimeBankButton::onClick() {
    ActionButton::onClick();
    picture->setCurrentFrame(LIT);
}

}  // namespace poker
