/*
 * Turns a bet zone into an invisible, skewed touch polygon, using a 15 by 15 square when the zone
 * has no outline.
 */
#include "roulette/PolyButton.h"

namespace roulette {

namespace {

std::vector<Point> outlineOf(const BetZone& zone) {
    constexpr double SIDE = 15;
    if (zone.points.empty()) return {{0, 0}, {SIDE, 0}, {SIDE, SIDE}, {0, SIDE}};
    std::vector<Point> outline;
    for (const auto& [x, y] : zone.points) outline.push_back({x, y});
    return outline;
}

}  // namespace

PolyButton::PolyButton(const BetZone& zone) : button(add<Polygon>(outlineOf(zone))) {
    button->setAlpha(0);
    button->centerPivot();
    button->setSkewX(zone.skew * DEGREE);
    setScale(1);
    labelAutoSize = AutoSize::VERTICAL;
}

Rectangle PolyButton::touchArea() const {
    constexpr double MARGIN = 16;
    const Rectangle zone = Button::touchArea();
    // The margin counts on both sides: an area of 10 by 60 becomes 42 by 92.
    return {zone.x - MARGIN, zone.y - MARGIN, zone.width + 2 * MARGIN, zone.height + 2 * MARGIN};
}

}  // namespace roulette
