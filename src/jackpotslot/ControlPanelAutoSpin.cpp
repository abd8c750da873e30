/*
 * Swaps between a start button with a list of spin counts and a stop button with the count that is
 * left. Choosing a count or clicking stop only dispatches an event; the display changes when the
 * owner calls `updateAutoSpin`, so no count is kept here.
 */
#include "jackpotslot/ControlPanelAutoSpin.h"

#include "core/SoundManager.h"
#include "jackpotslot/Parts.h"

namespace jackpotslot {

namespace {

constexpr std::array AUTO_SPIN_VALUES{5, 10, 20, 30, 40, 50, 100, 200, 500};

}  // namespace

ControlPanelAutoSpin::ControlPanelAutoSpin(const JackpotSlotMachineConfig& config) {
    const auto& textures = config.textureManager;
    btnAutoSpin = make<JackpotSlotMachineButton>(textures.autoSpinBtnTextures);
    btnStopAutoSpin = make<JackpotSlotMachineButton>(textures.autoStopBtnTextures);
    std::vector<std::string> labels;
    for (const int count : AUTO_SPIN_VALUES) labels.push_back(std::to_string(count));
    // The list needs the button's height, so the button is made first, but it joins the display
    // afterwards to be drawn on top.
    options = add<ControlPanelOptionsPanel>(config, labels, btnAutoSpin->height());
    addChild(btnAutoSpin);
    addChild(btnStopAutoSpin);
    valueBackground = addCentred(*this, textures.btnValue_bg_large, {0, 14});
    info_txt = addText(*this, {-58, 0, 116, 28}, config.fontManager.fontAutoSpin);
    updateAutoSpin(0);

    btnAutoSpin->on(BaseAsset::CLICKED, this, [this] {
        options->setOpen(!options->isOpen());
        playSound("button_click");
    });
    options->on(ControlPanelOptionsPanel::SELECTED, this, [this](size_t index) {
        options->setOpen(false);
        // The labels were built in the order of the array, so index 2, labelled 20, starts 20
        // spins.
        dispatch(START_AUTO_SPIN, AUTO_SPIN_VALUES[index]);
    });
    btnStopAutoSpin->on(BaseAsset::CLICKED, this, [this] {
        playSound("button_click");
        dispatch(STOP_AUTO_SPIN);
    });
}

void ControlPanelAutoSpin::setEnabled(bool enabled) {
    btnAutoSpin->setEnabled(enabled);
    // A disabled button could no longer close an open list.
    if (!enabled) options->setOpen(false);
}

void ControlPanelAutoSpin::updateAutoSpin(int count) {
    const bool isRunning = count > 0;
    if (isRunning) info_txt->setText(std::to_string(count));
    info_txt->setVisible(isRunning);
    valueBackground->setVisible(isRunning);
    btnStopAutoSpin->setVisible(isRunning);
    btnAutoSpin->setVisible(!isRunning);
}

}  // namespace jackpotslot
