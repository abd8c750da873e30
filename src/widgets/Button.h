#pragma once

#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace widgets {

/// A button that shrinks while it is pressed. The scales are absolute: they replace the scale of the asset.
class Button : public BaseAsset {
public:
    using BaseAsset::BaseAsset;

    /// If `down` is 0, the button doesn't shrink.
    void setScale(double up, double down = 0);
    void setScaleX(double up, double down = 0);
    void setScaleY(double up, double down = 0);
    void setEnabled(bool value) override;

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

    /// Adds a text box of this size in the centre of the button. It ignores touches.
    std::shared_ptr<TextField> addCenteredLabel(double width, double height, const SSFonts& font,
                                                const std::string& text = "");

private:
    void scaleAsset(double x, double y);
};

}  // namespace widgets
