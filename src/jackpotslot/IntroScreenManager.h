#pragma once

#include "jackpotslot/JackpotSlotMachineSharedObject.h"
#include "jackpotslot/SlotSymbolManager.h"

namespace jackpotslot {

/// An introduction to the special symbols, shown when the game opens unless the player has switched it off.
class IntroScreenManager : public Sprite {
public:
    static constexpr EventType<> INTRO_SCREEN_CLOSE{"INTRO_SCREEN_CLOSE"};

    explicit IntroScreenManager(const JackpotSlotMachineConfig& config) : config(config), look(reelLookOf(config)) {}

    void hide();

protected:
    /// May dispatch `INTRO_SCREEN_CLOSE` immediately, so add the listener before the object is added to its parent.
    void build() override;

private:
    void addCheckBox();
    void show();

    const JackpotSlotMachineConfig& config;
    const ReelLook look;
    JackpotSlotMachineSharedObject memory;
    std::vector<std::shared_ptr<SlotSymbol>> symbols;
};

}  // namespace jackpotslot
