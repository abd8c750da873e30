#pragma once

#include "jackpotslot/ControlPanelOptionsPanel.h"

namespace jackpotslot {

/// Starts and stops auto spins, and shows how many are left.
class ControlPanelAutoSpin : public Sprite {
public:
    /// The number of spins.
    static constexpr EventType<int> START_AUTO_SPIN{"START_AUTO_SPIN"};
    static constexpr EventType<> STOP_AUTO_SPIN{"STOP_AUTO_SPIN"};

    explicit ControlPanelAutoSpin(const JackpotSlotMachineConfig& config);

    /// The button that stops auto spins is always enabled.
    void setEnabled(bool enabled);
    /// Shows the number of spins left. With 0, the button to start auto spins is shown.
    void updateAutoSpin(int count);

private:
    std::shared_ptr<ControlPanelOptionsPanel> options;
    std::shared_ptr<JackpotSlotMachineButton> btnAutoSpin, btnStopAutoSpin;
    std::shared_ptr<Image> valueBackground;
    std::shared_ptr<TextField> info_txt;
};

}  // namespace jackpotslot
