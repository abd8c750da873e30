/*
 * Builds its button, list and text when the coin values arrive, and again from scratch for each
 * new set. The stake and the enabled state are kept in fields, apart from these objects. Both a
 * new set and a choice from the list end in the same change event.
 */
#include "jackpotslot/ControlPanelBetPerLine.h"

#include "core/SoundManager.h"
#include "jackpotslot/Parts.h"

namespace jackpotslot {

void ControlPanelBetPerLine::setDenominations(std::vector<ChipType> coins) {
    // An empty list keeps the current coins and stake.
    if (coins.empty()) return;
    removeChildren(true);
    denominations = std::move(coins);
    stake = denominations.front();
    const auto& textures = config.textureManager;
    btnBetPerLine = make<JackpotSlotMachineButton>(textures.betPerLineBtnTextures);
    std::vector<std::string> labels;
    for (const ChipType& coin : denominations) labels.push_back(coin.clientString());
    options = add<ControlPanelOptionsPanel>(config, labels, btnBetPerLine->height());
    addChild(btnBetPerLine);
    addCentred(*this, textures.btnValue_bg_large, {0, 14});
    info_txt = addText(*this, {-58, 0, 116, 28}, config.fontManager.fontBetPerLine, stake->clientString());

    // With a single coin there is nothing to choose, so the list can't be opened.
    btnBetPerLine->setTouchable(denominations.size() > 1);
    btnBetPerLine->on(BaseAsset::CLICKED, this, [this] {
        options->setOpen(!options->isOpen());
        playSound("button_click");
    });
    options->on(ControlPanelOptionsPanel::SELECTED, this, &ControlPanelBetPerLine::choose);
    // Passes on a state that was set before this button existed.
    setEnabled(isEnabled);
    dispatch(BET_PER_LINE_CHANGE);
}

void ControlPanelBetPerLine::choose(size_t index) {
    stake->setValue(denominations[index].value());
    info_txt->setText(stake->clientString());
    playSound("button_click");
    options->setOpen(false);
    dispatch(BET_PER_LINE_CHANGE);
}

void ControlPanelBetPerLine::setEnabled(bool enabled) {
    isEnabled = enabled;
    // Until the first coins arrive, the state is only stored.
    if (!btnBetPerLine) return;
    btnBetPerLine->setEnabled(enabled);
    if (!enabled) options->setOpen(false);
}

}  // namespace jackpotslot
