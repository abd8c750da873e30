#pragma once

#include "shell/DialogManager.h"
#include "slots/PickGame.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// Plays the pick game that a spin has won, over the machine. A game that the title doesn't have, or whose script
/// makes no sense, is told in a dialog.
class BonusGameManager : public Sprite {
public:
    static constexpr EventType<> BONUS_GAME_COMPLETE{"BONUS_GAME_COMPLETE"};

    explicit BonusGameManager(SlotMachineConfig& config) : config(config) {}

    void playBonusGame();
    /// Drops it without a word; it may be played again.
    void killIt();

private:
    void tellAmount();
    void finish();

    SlotMachineConfig& config;
    std::shared_ptr<PickGame> game;
    DialogHandle dialog;
};

}  // namespace slots
