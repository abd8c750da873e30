#include "slots/BonusGameManager.h"

namespace slots {

void BonusGameManager::playBonusGame() {
    DialogManager::getInstance().showGpuMessageDialog({.layer = config.dialogID,
                                                       .text = config.bonusGameData->gameWinAmount.clientString(),
                                                       .title = "BONUS GAME",
                                                       .timeout = 60,
                                                       .onComplete = {this, &BonusGameManager::finish}});
}

void BonusGameManager::finish() {
    config.bonusGameData.reset();
    dispatch(BONUS_GAME_COMPLETE);
}

void BonusGameManager::killIt() {
    if (config.bonusGameData) DialogManager::getInstance().clearLayer(config.dialogID);
    config.bonusGameData.reset();
}

}  // namespace slots
