#pragma once

#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace widgets {

/// Shrinks a little while it is pressed. The scales are the asset's own, not factors.
class Button : public BaseAsset {
public:
    using BaseAsset::BaseAsset;

    /// Without a `down` scale it doesn't shrink.
    void setScale(double up, double down = 0);
    void setScaleX(double up, double down = 0);
    void setScaleY(double up, double down = 0);
    void setEnabled(bool value) override;

    double UP_SCALE_X = 1, UP_SCALE_Y = 1;
    double DOWN_SCALE_X = 0.9, DOWN_SCALE_Y = 0.9;

protected:
    void build() override { addTouchListeners(); }
    /// Takes back what a press has changed.
    virtual void showReleased();
    void onMouseDown(const TouchPoint& at) override;
    void onMouseUp(const TouchPoint& at) override;
    void onMouseOut() override;
    Rectangle touchArea() const override;

    /// A text in a box of this size, centred on the button and out of the way of touches.
    std::shared_ptr<TextField> addCenteredLabel(double width, double height, const SSFonts& font,
                                                const std::string& text = "");

private:
    void scaleAsset(double x, double y);
};

}  // namespace widgets
