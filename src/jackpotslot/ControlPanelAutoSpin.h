#pragma once

#include "jackpotslot/ControlPanelOptionsPanel.h"

namespace jackpotslot {

/// Lets the reels spin by themselves, and counts down until they stop.
class ControlPanelAutoSpin : public Sprite {
public:
    /// How many times.
    static constexpr EventType<int> START_AUTO_SPIN{"START_AUTO_SPIN"};
    static constexpr EventType<> STOP_AUTO_SPIN{"STOP_AUTO_SPIN"};

    explicit ControlPanelAutoSpin(const JackpotSlotMachineConfig& config);

    /// A run can always be stopped.
    void setEnabled(bool enabled);
    /// How many spins are left. 0 offers a new run.
    void updateAutoSpin(int count);

private:
    std::shared_ptr<ControlPanelOptionsPanel> options;
    std::shared_ptr<JackpotSlotMachineButton> btnAutoSpin, btnStopAutoSpin;
    std::shared_ptr<Image> valueBackground;
    std::shared_ptr<TextField> info_txt;
};

}  // namespace jackpotslot
