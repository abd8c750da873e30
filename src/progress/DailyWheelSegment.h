#pragma once

#include "platform/display/Sprite.h"
#include "widgets/SSFonts.h"

namespace progress {

/// The value in one of the wheel's fields: it reads outward from the hub.
class DailyWheelSegment : public Sprite {
public:
    /// As the server wrote it, and how far the text's middle is from the hub.
    explicit DailyWheelSegment(std::string value = "1", const std::string& font = "DailyWheelFontTovra",
                               double distance = 160);

protected:
    void build() override;

private:
    const std::string value, font;
    const double distance;
};

}  // namespace progress
