/*
 * Adds a sliding value label to a chip stack. setAmount() prepares the text, and showStackValue()
 * must be called separately to slide the label out.
 */
#include "blackjack/BetStack.h"

#include "widgets/FontFactory.h"

namespace blackjack {

namespace {

// The clip window starts at 40, so at -60 a label up to 100 wide lies wholly outside it.
constexpr double LABEL_SHOWN_X = 40, LABEL_HIDDEN_X = -60, LABEL_Y = 9;

StackLook shapeOf(size_t columnHeight) {
    return {.columnHeight = columnHeight,
            .rise = 5,
            .columnWidth = 33,
            .maxChips = 90,
            .anchor = {-17, -14},
            .growsRight = true};
}

}  // namespace

BetStack::BetStack(const SPBlackJackConfig& config, size_t columnHeight)
    : ChipStack(config.chips, shapeOf(columnHeight)), label(make<Sprite>()) {
    // Clips the label, so that it seems to slide out from under the chips.
    const auto window = make<Sprite>();
    window->setClipRect(Rectangle{LABEL_SHOWN_X, LABEL_Y, 70, 26});
    window->addChild(label);
    // Index 0 puts the window behind the chips.
    addChildAt(window, 0);
    label->moveTo(LABEL_HIDDEN_X, LABEL_Y);
    const auto background = label->add<Image>(config.gpuAssets.bgChipMessage);
    txtValue =
        label->add<TextField>(background->width(), background->height(), "", FontFactory::getFont("ArialBold16"));
    txtValue->setAutoScale(true);
}

void BetStack::setAmount(const ChipType& amount) {
    ChipStack::setAmount(amount);
    txtValue->setText(amount.value() > 0 ? amount.clientString() : "");
    if (amount.value() <= 0) hideStackValue();
}

void BetStack::showStackValue() { tween(*label, 0.3).x(LABEL_SHOWN_X).delay(0.3).ease(quadOut); }

void BetStack::hideStackValue() {
    // A slide that is still waiting for its delay would otherwise bring the label out again after
    // it was hidden.
    cancelAll(label.get());
    label->setX(LABEL_HIDDEN_X);
}

}  // namespace blackjack
