/*
 * Translates touches and mouse movements into the labelled frames of a drawing. The handlers keep
 * `isOver` up to date, and it decides whether "over" and "up" are played. `setEnabled` attaches or
 * destroys the listeners and resets the pressed and hover states.
 */
#include "pokerclassic/ClipButton.h"

#include "poker/PokerEvent.h"

namespace pokerclassic {

namespace {

DisplayObject* hitZoneOf(const std::shared_ptr<AssetClip>& drawing) {
    const auto zone = drawing->findPart<DisplayObject>("hitzone_mc");
    return zone ? zone.get() : drawing.get();
}

}  // namespace

// The base class is initialized before `button`, so `hitZoneOf` reads the pointer before it is
// moved away.
ClipButton::ClipButton(std::shared_ptr<AssetClip> drawing) : BaseAsset(hitZoneOf(drawing)), button(std::move(drawing)) {
    setName(button->name());
    addChild(button);
    // Here the whole drawing is the hit area, so it must not become transparent.
    if (asset() == button.get()) return;
    // Of the direct children, only the hit zone takes touches, so the visible parts in front can't
    // intercept them.
    for (size_t i = 0; i < button->childCount(); ++i) button->childAt(i)->setTouchable(button->childAt(i) == asset());
    asset()->setAlpha(0);
    button->gotoAndPlay("normal");
}

void ClipButton::setEnabled(bool value) {
    enabled = isListening = value;
    isOver = false;
    if (!value) {
        destroyListeners();
        return button->gotoAndStop("disabled");
    }
    setMouseDown(false);
    addTouchListeners();
    asset()->setHandCursor(showsHand);
    button->gotoAndPlay("normal");
}

void ClipButton::setButtonMode(bool value) {
    showsHand = value;
    // While the button is disabled the choice is only stored, and the next `setEnabled(true)`
    // applies it.
    if (isListening) asset()->setHandCursor(value);
}

void ClipButton::onMouseDown(const TouchPoint& at) {
    isOver = true;
    button->gotoAndPlay("hit");
    BaseAsset::onMouseDown(at);
}

void ClipButton::onMouseUp(const TouchPoint& at) {
    // Saved before the base class handles the release, so that it can be restored below.
    const bool wasPressed = isMouseDown();
    BaseAsset::onMouseUp(at);
    // The click handler may have disabled the button.
    if (!isEnabled() || !isOver) return;
    // The button counts as pressed until the pointer leaves it.
    setMouseDown(wasPressed);
    button->gotoAndPlay("up");
}

void ClipButton::onMouseOver() {
    // A press also sets `isOver`, so a later over event doesn't replace the "hit" frames.
    if (!std::exchange(isOver, true)) button->gotoAndPlay("over");
    BaseAsset::onMouseOver();
}

void ClipButton::onMouseOut() {
    isOver = false;
    button->gotoAndPlay("out");
    BaseAsset::onMouseOut();
}

// ---------------------------------------------------------------- subclasses

void SimpleButton::build() { setEnabled(true); }

void SimpleButton::setText(const std::string& value) {
    label = value;
    if (const auto field = button->findPart<TextField>("label_txt")) field->setText(label);
}

void PokerButton::onClick() {
    dispatchBubbling(PokerEvent::BUTTON_CLICK, this);
    ClipButton::onClick();
}

}  // namespace pokerclassic
