/*
 * Draws one glowing label, centred above the hub and turned to run outwards.
 */
#include "progress/DailyWheelSegment.h"

#include <numbers>

#include "platform/display/TextField.h"

namespace progress {

DailyWheelSegment::DailyWheelSegment(std::string value, const std::string& font, double distance)
    : value(std::move(value)), font(font), distance(distance) {}

void DailyWheelSegment::build() {
    const auto label = add<TextField>(170, 40, value, font, 32, WHITE);
    label->setAlign(HorizontalAlign::LEFT);
    label->setGlows({{.color = BLACK, .blur = 3, .strength = 4}});
    label->centerPivot();
    label->setY(-distance);
    // The quarter turn puts the label's left end nearest the hub: at distance 160, 170 wide, it
    // spans 75 to 245.
    label->setRotation(-std::numbers::pi / 2);
    flatten();
}

}  // namespace progress
