#pragma once

#include "pokerclassic/AssetClip.h"
#include "widgets/BaseAsset.h"

namespace pokerclassic {

/// A button whose appearance is defined by the frames "normal", "over", "hit", "up", "out" and "disabled" of a drawing.
/// A missing frame leaves the appearance unchanged. The hit area is the invisible part "hitzone_mc", or the whole
/// drawing if it has no such part.
class ClipButton : public BaseAsset {
public:
    explicit ClipButton(std::shared_ptr<AssetClip> drawing);

    /// The button ignores touches until it is enabled for the first time.
    void setEnabled(bool value) override;
    bool hasListeners() const { return isListening; }
    /// Whether the mouse pointer becomes a hand over the button.
    bool hasButtonMode() const { return showsHand; }
    void setButtonMode(bool value);

    const std::shared_ptr<AssetClip> button;

protected:
    void onMouseDown(const TouchPoint& at) override;
    void onMouseUp(const TouchPoint& at) override;
    void onMouseOver() override;
    void onMouseOut() override;

private:
    bool isListening = false, showsHand = true;
    bool isOver = false;
};

/// Enabled when it is added to the stage. Its text is shown in the part "label_txt", if the drawing has one.
class SimpleButton : public ClipButton {
public:
    using ClipButton::ClipButton;

    const std::string& text() const { return label; }
    void setText(const std::string& value);

protected:
    void build() override;

private:
    std::string label;
};

/// A button of the poker table, which dispatches `PokerEvent::BUTTON_CLICK`. It must be enabled explicitly.
class PokerButton : public ClipButton {
public:
    using ClipButton::ClipButton;

protected:
    void onClick() override;
    /// For subclasses with a label: called when its text has changed.
    virtual void updateLabel() {}
};

}  // namespace pokerclassic
