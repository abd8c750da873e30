/*
 * Chooses the bonus game that matches the spin's data, shows it, and reports when it is over.
 * `playBonusGame` tries the games in turn and falls back to a dialog with the amount. Both ways
 * end in `finish`, which cleans up through `killIt` before it dispatches the event.
 */
#include "slots/BonusGameManager.h"

#include "slots/Brightmarch.h"
#include "slots/Cinderpath.h"

namespace slots {

namespace {

/// Returns null if another game was won, the title has no textures for it, or its script is invalid.
template <class Game>
std::shared_ptr<PickGame> makeIfWon(const SlotMachineConfig& config, const char* name, const char* picture) {
    const BonusGameData& bonus = *config.bonusGameData;
    // The name may stand anywhere in `gameName`. One picture is looked up as a sign that the title
    // has the game's textures.
    if (bonus.gameName.find(name) == std::string::npos || !config.assets->findTexture(picture)) return nullptr;
    auto script = PickScript::read(bonus.gameData, Game::LEVEL_SIZES);
    return script ? make<Game>(config.assets, std::move(*script)) : nullptr;
}

}  // namespace

void BonusGameManager::playBonusGame() {
    game = makeIfWon<Brightmarch>(config, "RevealBonus_Brightmarch", "Brightmarch_Game_Background");
    if (!game) game = makeIfWon<Cinderpath>(config, "RevealBonus_Heltrove", "Cinderpath_Game_Miner");
    if (!game) return showAmountWon();
    game->on(PickGame::GAME_COMPLETE, this, &BonusGameManager::finish);
    game->setAlpha(0);
    addChild(game);
    // The game stays invisible for one second, then fades in over half a second.
    tween(*game, 0.5).alpha(1).delay(1);
}

void BonusGameManager::showAmountWon() {
    dialog =
        DialogManager::getInstance().showGpuMessageDialog({.layer = config.dialogID,
                                                           .text = config.bonusGameData->gameWinAmount.clientString(),
                                                           .title = "BONUS GAME",
                                                           .timeout = 60});
    whenClear(config.dialogID, this, &BonusGameManager::finish);
}

void BonusGameManager::finish() {
    killIt();
    dispatch(BONUS_GAME_COMPLETE);
}

void BonusGameManager::killIt() {
    // `playBonusGame` reads this data without a check, so it must be set again before the next
    // call.
    config.bonusGameData.reset();
    if (game) removeChild(game.get(), true);
    game = nullptr;
    // Must come before the dialog is closed, or clearing its layer could call `finish` and report
    // a completed game.
    cancelWhenClear(this, &BonusGameManager::finish);
    dialog.close();
}

}  // namespace slots
