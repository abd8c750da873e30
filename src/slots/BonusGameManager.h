#pragma once

#include "shell/DialogManager.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// Plays the pick game that a spin has won, over the machine.
class BonusGameManager : public Sprite {
public:
    static constexpr EventType<> BONUS_GAME_COMPLETE{"BONUS_GAME_COMPLETE"};

    explicit BonusGameManager(SlotMachineConfig& config) : config(config) {}

    void playBonusGame();
    /// Drops it without a word; it may be played again.
    void killIt();

private:
    void finish();

    SlotMachineConfig& config;
};

}  // namespace slots
