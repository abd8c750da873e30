#pragma once

#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace widgets {

/// A button that shrinks while it is pressed, with an optional label. The scales are absolute: they replace the scale
/// of the asset.
class Button : public BaseAsset {
public:
    using BaseAsset::BaseAsset;

    /// If `down` is 0, the button doesn't shrink.
    void setScale(double up, double down = 0);
    void setScaleX(double up, double down = 0);
    void setScaleY(double up, double down = 0);
    void setEnabled(bool value) override;

    /// Adds a text box with the size of the button, centred on its position. It ignores touches.
    void addLabel(const SSFonts& font = DEFAULT_FONT);
    const std::string& text() const { return content; }
    /// The text is shown once the button has a label.
    void setText(std::string text);

    std::shared_ptr<TextField> label;
    /// Move the text to the right and down. Applied when the text is set next.
    int labelXOffset = 0, labelYOffset = 0;

    double UP_SCALE_X = 1, UP_SCALE_Y = 1;
    double DOWN_SCALE_X = 0.9, DOWN_SCALE_Y = 0.9;

protected:
    void build() override { addTouchListeners(); }
    /// Restores the normal look after a press.
    virtual void showReleased();
    void onMouseDown(const TouchPoint& at) override;
    void onMouseUp(const TouchPoint& at) override;
    void onMouseOut() override;
    Rectangle touchArea() const override;

    /// Called when the size of the label or its text has changed.
    virtual void alignLabel();

    /// How the label adapts its size to each new text.
    AutoSize labelAutoSize = AutoSize::NONE;

private:
    void scaleAsset(double x, double y);

    std::string content;
};

}  // namespace widgets
