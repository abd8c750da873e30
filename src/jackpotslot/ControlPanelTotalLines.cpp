/*
 * Lets the player step through the payline counts with an up and a down button, or jump to the
 * maximum. Both routes end in select, which stores the count in the shared config, updates the
 * text and dispatches the change, in that order, so a listener already reads the new count.
 */
#include "jackpotslot/ControlPanelTotalLines.h"

#include "jackpotslot/Parts.h"

namespace jackpotslot {

ControlPanelTotalLines::ControlPanelTotalLines(JackpotSlotMachineConfig& config) : config(config) {
    const auto& textures = config.textureManager;
    bg_btn = add<JackpotSlotMachineButton>(textures.linesBtnTextures);
    up_btn = add<JackpotSlotMachineButton>(textures.linesUpBtnTextures);
    up_btn->moveTo(46, 11);
    // With 27 lines, 26 becomes 27 and 27 % 27 + 1 gives 1.
    up_btn->on(BaseAsset::CLICKED, this, [this] { select(numLines() % LINE_COUNT + 1); });
    down_btn = add<JackpotSlotMachineButton>(textures.linesDownBtnTextures);
    down_btn->moveTo(-46, 11);
    down_btn->on(BaseAsset::CLICKED, this, [this] { select(numLines() > 1 ? numLines() - 1 : LINE_COUNT); });
    addCentred(*this, textures.btnValue_bg_small, {0, 14});
    info_txt = addText(*this, {-50, 0, 100, 28}, config.fontManager.fontLines, std::to_string(numLines()));
}

void ControlPanelTotalLines::select(int lines) {
    config.numLinesSelected = lines;
    info_txt->setText(std::to_string(lines));
    dispatch(TOTAL_LINES_CHANGE);
}

void ControlPanelTotalLines::selectMax() {
    // No event is sent when the maximum is already selected.
    if (numLines() < LINE_COUNT) select(LINE_COUNT);
}

void ControlPanelTotalLines::setEnabled(bool enabled) {
    for (const auto& button : {bg_btn, up_btn, down_btn}) button->setEnabled(enabled);
}

}  // namespace jackpotslot
