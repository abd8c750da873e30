#include "app/ProgressBar.h"

#include "platform/display/RoundedRectangle.h"

namespace app {

void ProgressBar::build() {
    fill = drawBar(size.x, size.y);
    setRatio(share);
}

void ProgressBar::setRatio(double value) {
    share = std::clamp(value, 0.0, 1.0);
    if (fill) fill->setScaleX(share);
}

std::shared_ptr<Quad> ProgressBar::drawBar(double width, double height) {
    const double inset = height * 0.2;
    add<RoundedRectangle>(width, height, inset)->setAlpha(0.25);
    const auto bar = add<Quad>(width - 2 * inset, height - 2 * inset, 0xAAAAAA);
    bar->setCornerColor(2, 0xCCCCCC);
    bar->moveTo(inset, inset);
    return bar;
}

std::shared_ptr<Quad> ProgressBarTovra::drawBar(double width, double height) {
    const double inset = std::trunc(height * 0.15);
    add<Quad>(width, height, BLACK);
    const auto bar = add<Quad>(width - 2 * inset, height - 2 * inset);
    bar->moveTo(inset, inset);
    return bar;
}

}  // namespace app
