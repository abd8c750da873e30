/*
 * Shows the balance, total bet, win and status line, and turns taps on the buttons and chips into
 * events or a new current chip. The update methods take no values: they read the shared config, so
 * the caller must change it first. A chosen chip is written straight back to config.currentChip,
 * from where it is taken for the next bet.
 */
#include "craps/Controls.h"

#include "core/SoundManager.h"

namespace craps {

void Controls::build() {
    const auto& layout = config.layout;
    const auto& fonts = config.fontManager;
    // The order is fixed by the update methods: 0 is the balance, 1 the total bet and 2 the win.
    for (size_t i = 0; i < values.size(); ++i) {
        const auto& [place, caption] = layout.CAPTIONS[i];
        addText({200, 40}, place, caption, fonts.fontHUDLabel)->setAlign(HorizontalAlign::CENTER);
        values[i] = addText({130, 30}, layout.VALUES[i], "0", fonts.fontHUDValue);
        values[i]->shrinkToFit();
    }
    message = addText({600, 40}, layout.MESSAGE.place, layout.MESSAGE.text, fonts.fontHUDMessage);

    const auto& pictures = config.textureManager;
    undoBtn = addButton(pictures.undo_btn, 706, "CRAPSButtonPressUNDO", UNDO);
    clearBtn = addButton(pictures.clear_btn, 775, "CRAPSButtonPressCLEAR", CLEARALLCHIPS);
    rollBtn = addButton(pictures.roll_btn, 846, "", ROLL_START);
    rollBtn->setEnabled(false);

    rack = add<ChipRack>(
        config.chips,
        RackLook{.step = {46, 0}, .chosenScale = 1, .chosenOffset = 6, .othersAlpha = 0.6, .maxChips = 5});
    rack->moveTo(layout.FIRST_CHIP.x, layout.FIRST_CHIP.y);
    rack->on(ChipRack::CHIP_CHOSEN, this, [this](const ChipType& chip) {
        config.currentChip = chip;
        playSound("Craps_chip_selection");
    });
}

std::shared_ptr<TextField> Controls::addText(const Point& size, const Position& place, const char* text,
                                             const SSFonts& font) {
    const auto field = add<TextField>(size.x, size.y, text, font);
    field->setAlign(HorizontalAlign::LEFT);
    field->moveTo(place.x, place.y);
    field->setTouchable(false);
    return field;
}

std::shared_ptr<TextureButton> Controls::addButton(const TexturePtr& picture, double x, const char* sound,
                                                   const EventType<>& event) {
    const auto button = add<TextureButton>(picture);
    button->disabledAlpha = 0.6;
    button->moveTo(x, config.layout.BUTTONS_Y);
    // The handler keeps the address of the event, so callers must pass one that outlives the
    // button, such as the static members of this class.
    button->on(BaseAsset::CLICKED, this, [this, sound, event = &event] {
        playSound(sound);
        playSound("Craps_chip_selection");
        dispatch(*event);
    });
    return button;
}

void Controls::initChips() { rack->offer(config.minBet, config.maxBet, config.demons); }

void Controls::updateBalance() { values[0]->setText(config.balance.value_or(ChipType()).clientString()); }

void Controls::updateTotalBet() {
    values[1]->setText(config.totalBet.clientString());
    // Switching the button on is left to Craps, which also checks whether a roll is in progress.
    if (config.totalBet.value() == 0) rollBtn->setEnabled(false);
}

void Controls::updateTotalWin() {
    // Without a result, zero is shown in the currency of the minimum bet.
    values[2]->setText(config.winAmount.value_or(ChipType(0, config.minBet.currency())).clientString());
}

void Controls::updateMessage() { message->setText(config.statusMessage); }

void Controls::setEnabled(bool value) {
    for (const auto& button : {rollBtn, clearBtn, undoBtn}) button->setEnabled(value);
}

}  // namespace craps
