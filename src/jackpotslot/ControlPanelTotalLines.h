/*
 * Offers a payline selector whose count lives in the shared config instead of a copy of its own,
 * so whoever reads the config sees each change.
 */
#pragma once

#include "jackpotslot/JackpotSlotMachineButton.h"
#include "jackpotslot/JackpotSlotMachineConfig.h"

namespace jackpotslot {

/// Selects the number of paylines. Wraps around at both ends.
class ControlPanelTotalLines : public Sprite {
public:
    static constexpr EventType<> TOTAL_LINES_CHANGE{"TOTAL_LINES_CHANGE"};

    explicit ControlPanelTotalLines(JackpotSlotMachineConfig& config);

    int numLines() const { return config.numLinesSelected; }
    void setEnabled(bool enabled);
    void selectMax();

private:
    void select(int lines);

    // Held by reference, so the config must outlive this object.
    JackpotSlotMachineConfig& config;
    std::shared_ptr<JackpotSlotMachineButton> bg_btn, up_btn, down_btn;
    std::shared_ptr<TextField> info_txt;
};

}  // namespace jackpotslot
