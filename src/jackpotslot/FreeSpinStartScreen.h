#pragma once

#include "jackpotslot/JackpotSlotMachineConfig.h"
#include "jackpotslot/Parts.h"

namespace jackpotslot {

/// Shows the number of free spins and the multiplier that the player has picked.
class FreeSpinStartScreen : public Sprite {
public:
    explicit FreeSpinStartScreen(const JackpotSlotMachineConfig& config) {
        addCentred(*this, config.textureManager.startFreeSpin_bg);
        freeSpinsText = addText(*this, {-248, -85, 496, 180}, config.fontManager.fontFreeSpinStartSpins);
        multiplierText = addText(*this, {95, 105, 110, 50}, config.fontManager.fontFreeSpinStartMult);
        freeSpinsText->setAlpha(0.8);
        multiplierText->setAlpha(0.8);
    }

    std::shared_ptr<TextField> freeSpinsText, multiplierText;
};

}  // namespace jackpotslot
