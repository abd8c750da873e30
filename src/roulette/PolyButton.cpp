#include "roulette/PolyButton.h"

#include "core/Logger.h"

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
    button->setSkewX(zone.skew * M_PI / 180);
    setScale(1);
}

void PolyButton::addLabel(const SSFonts& font) {
    label = addCenteredLabel(button->width(), button->height(), font, content);
}

void PolyButton::setText(std::string text) {
    content = std::move(text);
    if (!label) return Logger::log("call addLabel() to add text to this asset");
    label->setText(content);
    label->setAutoSize(AutoSize::VERTICAL);
    label->centerPivot();
}

}  // namespace roulette
