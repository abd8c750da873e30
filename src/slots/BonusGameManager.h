#pragma once

#include "shell/DialogManager.h"
#include "slots/PickGame.h"
#include "slots/SlotMachineConfig.h"

namespace slots {

/// Plays the bonus game that a spin won, in front of the machine. If the title doesn't have this game or its script is
/// invalid, a dialog shows the amount won.
class BonusGameManager : public Sprite {
public:
    static constexpr EventType<> BONUS_GAME_COMPLETE{"BONUS_GAME_COMPLETE"};

    explicit BonusGameManager(SlotMachineConfig& config) : config(config) {}

    void playBonusGame();
    /// Closes the game without `BONUS_GAME_COMPLETE`.
    void killIt();

private:
    void showAmountWon();
    void finish();

    SlotMachineConfig& config;
    std::shared_ptr<PickGame> game;
    OwnedDialog dialog;
};

}  // namespace slots
