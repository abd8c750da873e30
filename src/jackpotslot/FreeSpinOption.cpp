/*
 * Shows one pickable symbol with a prompt that gives way to a prize. offer puts it into its
 * pickable state with the prize hidden, a tap on the invisible zone only dispatches an event, and
 * the owner answers with reveal. A dark shade covers the symbol whenever the option is disabled.
 */
#include "jackpotslot/FreeSpinOption.h"

#include "jackpotslot/Parts.h"

namespace jackpotslot {

namespace {

constexpr size_t FREE_SPINS_SYMBOL = 8;
constexpr double WIDTH = 137, HEIGHT = 121;

/// In the order of their frames.
constexpr std::string_view VALUES[] = {"8",  "10", "12", "15", "20", "30", "40", "50",
                                       "x2", "x3", "x4", "x5", "x6", "x7", "x8", "x10"};

}  // namespace

FreeSpinOption::FreeSpinOption(const JackpotSlotMachineConfig& config) {
    const auto& textures = config.textureManager;
    symbol = add<MovieClip>(textures.slotSymbols[FREE_SPINS_SYMBOL], 10);
    symbol->setLoop(false);
    symbol->centerPivot();
    shade = add<Quad>(WIDTH, HEIGHT, BLACK);
    shade->setAlpha(0.8);
    shade->centerPivot();

    // Added after the shade, so the text stays bright on a disabled option.
    textContainer_mc = add<Sprite>();
    prizeValue = textContainer_mc->add<MovieClip>(textures.freeSpinOptionValues);
    prizeValue->moveTo(-std::trunc(prizeValue->width() / 2), -54);
    prizeType = textContainer_mc->add<MovieClip>(textures.freeSpinOptionPrizeType);
    prizeType->moveTo(-std::trunc(prizeType->width() / 2), 0);
    prompt = addCentred(*textContainer_mc, textures.freeSpinOptionPrompt);

    hitZone = add<QuadButton>(WIDTH, HEIGHT);
    hitZone->setScale(1);
    hitZone->button->setAlpha(0);
    // Half of 137 by 121, truncated, which lays the zone over the centred symbol.
    hitZone->moveTo(-68, -60);
    hitZone->on(BaseAsset::CLICKED, this, [this] { dispatch(BUTTON_CLICK); });
}

void FreeSpinOption::offer(PrizeType type) {
    prizeType->setCurrentFrame(type);
    prizeType->setVisible(false);
    prizeValue->setVisible(false);
    prompt->setVisible(true);
    textContainer_mc->setScale(1);
    setEnabled(true);
    symbol->stop();
    symbol->play();
}

void FreeSpinOption::reveal(const std::string& value) {
    // The position in the list is the frame number: "12" gives frame 2 and "x2" gives frame 8.
    const auto* picture = std::ranges::find(VALUES, value);
    prizeValue->setVisible(picture != std::end(VALUES));
    prizeValue->setCurrentFrame(size_t(picture - VALUES));
    prizeType->setVisible(true);
    prompt->setVisible(false);
}

void FreeSpinOption::setEnabled(bool enabled) {
    shade->setVisible(!enabled);
    hitZone->setEnabled(enabled);
}

}  // namespace jackpotslot
