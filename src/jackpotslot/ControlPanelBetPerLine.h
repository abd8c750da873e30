#pragma once

#include "jackpotslot/ControlPanelOptionsPanel.h"

namespace jackpotslot {

/// Selects the bet per line. Empty until the table's coin values are known.
class ControlPanelBetPerLine : public Sprite {
public:
    static constexpr EventType<> BET_PER_LINE_CHANGE{"BET_PER_LINE_CHANGE"};

    explicit ControlPanelBetPerLine(const JackpotSlotMachineConfig& config) : config(config) {}

    /// Also selects the first value.
    void setDenominations(std::vector<ChipType> coins);
    const std::optional<ChipType>& stakeCT() const { return stake; }
    void setEnabled(bool enabled);
    /// Keeps the player's stake, and only dispatches the event.
    void selectMax() { dispatch(BET_PER_LINE_CHANGE); }

private:
    void choose(size_t index);

    const JackpotSlotMachineConfig& config;
    std::vector<ChipType> denominations;
    std::optional<ChipType> stake;
    std::shared_ptr<ControlPanelOptionsPanel> options;
    std::shared_ptr<JackpotSlotMachineButton> btnBetPerLine;
    std::shared_ptr<TextField> info_txt;
    bool isEnabled = true;
};

}  // namespace jackpotslot
