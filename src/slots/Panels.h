#pragma once

#include "slots/SlotMachineConfig.h"
#include "table/SlidePanel.h"

namespace slots {

/// The pages that tell of the game.
enum class PaytableScreen { PAYTABLE, RULES, PAYLINES };

/// Lets the machine spin a number of times by itself.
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
