#pragma once

#include "platform/controls/Control.h"

namespace platform::controls {

/// Selects a value in a range by dragging a thumb on a track.
class Slider : public Control {
public:
    double value() const { return current; }
    /// Clamps the value to the range. With a step, it is rounded to a multiple of the step, but the maximum is always
    /// allowed. Dispatches `CHANGE` if the value has changed.
    void setValue(double value);
    void setRange(double minimum, double maximum, double step = 0);
    /// `fill` is drawn over the track, from its start to the thumb.
    void setSkins(std::shared_ptr<DisplayObject> track, std::shared_ptr<DisplayObject> thumb,
                  std::shared_ptr<DisplayObject> fill = nullptr);

protected:
    void build() override;
    void layOut() override;

private:
    void onTouch(const TouchEvent& event);
    double thumbRange() const { return innerSize().x - thumb->width(); }

    double current = 0, minimum = 0, maximum = 1, step = 0;
    std::shared_ptr<DisplayObject> track, thumb, fill;
    bool isHeld = false;
    /// The distance of the finger from the left edge of the thumb.
    double grip = 0;
    /// The value at the start of the touch, restored if the touch becomes a scroll.
    double startValue = 0;
};

}  // namespace platform::controls
