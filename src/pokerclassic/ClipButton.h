#pragma once

#include "pokerclassic/AssetClip.h"
#include "widgets/BaseAsset.h"

namespace pokerclassic {

/// A button that a drawing shows: its frames "normal", "over", "hit", "up", "out" and "disabled" tell how it looks
/// then, and one that is missing leaves it as it is. Only its part "hitzone_mc" is pressed, which can't be seen, or all
/// of a drawing without one.
class ClipButton : public BaseAsset {
public:
    explicit ClipButton(std::shared_ptr<AssetClip> drawing);

    /// It hears nothing before it is enabled for the first time.
    void setEnabled(bool value) override;
    bool hasListeners() const { return isListening; }
    /// Whether there is a hand over it.
    bool hasButtonMode() const { return showsHand; }
    void setButtonMode(bool value);

    const std::shared_ptr<AssetClip> button;

protected:
    void build() override;
    void onMouseDown(const TouchPoint& at) override;
    void onMouseUp(const TouchPoint& at) override;
    void onMouseOver() override;
    void onMouseOut() override;

private:
    bool isListening = false, showsHand = true;
    bool isOver = false;
};

/// It is enabled as soon as it shows, and can have a text: the part "label_txt".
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

/// A button of the poker table, which hears of each click. It has to be enabled.
class PokerButton : public ClipButton {
public:
    using ClipButton::ClipButton;

protected:
    void onClick() override;
    /// For buttons with a label: its text has changed.
    virtual void updateLabel() {}
};

}  // namespace pokerclassic
