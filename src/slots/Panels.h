#pragma once

#include "slots/SlotMachineConfig.h"
#include "table/SlidePanel.h"

namespace slots {

/// The information pages.
enum class PaytableScreen { PAYTABLE, RULES, PAYLINES };

/// Lets the player choose how many auto spins to start.
class PanelAutoSpin : public SlidePanel {
public:
    static constexpr EventType<int> START_AUTO_SPIN{"START_AUTO_SPIN"};

    explicit PanelAutoSpin(const SlotMachineConfig& config) : SlidePanel(0, 290), config(config) {}

protected:
    void build() override;

private:
    const SlotMachineConfig& config;
};

}  // namespace slots
