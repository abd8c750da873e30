#pragma once

#include "jackpotslot/JackpotSlotMachineSharedObject.h"
#include "jackpotslot/SlotSymbolManager.h"

namespace jackpotslot {

/// Greets the player with what the game has to offer, unless they have seen enough of it.
class IntroScreenManager : public Sprite {
public:
    static constexpr EventType<> INTRO_SCREEN_CLOSE{"INTRO_SCREEN_CLOSE"};

    explicit IntroScreenManager(const JackpotSlotMachineConfig& config) : config(config), look(reelLookOf(config)) {}

    void hide();

protected:
    /// It may close itself here: whoever adds it listens before.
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
