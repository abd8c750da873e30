#pragma once

#include "platform/display/Sprite.h"

namespace progress {

/// The value on one field of the wheel. The text runs from the hub outwards.
class DailyWheelSegment : public Sprite {
public:
    /// `value` is shown as the server sent it. `distance` is measured from the hub to the centre of the text.
    explicit DailyWheelSegment(std::string value = "1", const std::string& font = "DailyWheelFontTovra",
                               double distance = 160);

protected:
    void build() override;

private:
    const std::string value, font;
    const double distance;
};

}  // namespace progress
