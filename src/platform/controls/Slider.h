#pragma once

#include "platform/controls/Control.h"

namespace platform::controls {

/// A thumb on a track, between two values.
class Slider : public Control {
public:
    double value() const { return current; }
    /// Held between the ends, and at whole steps or the far end when there is a step. Raises `CHANGE` when it changes
    /// something.
    void setValue(double value);
    void setRange(double minimum, double maximum, double step = 0);
    /// The `fill` covers the track up to the thumb.
    void setSkins(std::shared_ptr<DisplayObject> track, std::shared_ptr<DisplayObject> thumb,
                  std::shared_ptr<DisplayObject> fill = nullptr);

protected:
    void build() override;
    void layOut() override;

private:
    void onTouch(const TouchEvent& event);
    double thumbRoom() const { return innerSize().x - thumb->width(); }

    double current = 0, minimum = 0, maximum = 1, step = 0;
    std::shared_ptr<DisplayObject> track, thumb, fill;
    bool isHeld = false;
    /// How far right of the thumb's left edge the finger took it.
    double grip = 0;
    /// Before the finger came.
    double valueThen = 0;
};

}  // namespace platform::controls
