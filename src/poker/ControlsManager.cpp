#include "poker/ControlsManager.h"

#include "core/Logger.h"

namespace poker {

ControlsManager::ControlsManager(PokerConfig& config)
    : sideOptions(add<ControlsSideOptions>(config, *this)),
      playerActions(add<ControlsActions>(config, *this)),
      inTurnActions(add<ControlsInTurnOptions>(config)),
      hud(add<ControlsHUD>(config)),
      config(config) {
    Logger::log("ControlPanelManager.init");
    sideOptions->on(PokerEvent::SEND_FOLD_TO_ANY, this, &ControlsManager::onSendFoldToAny);
}

void ControlsManager::updatePossibleUserActions(const std::vector<PlayerAction>& actions) {
    if (inTurnActions->hasActions()) ignoreLateTaps();
    inTurnActions->hideAllITButtons();
    showSitOutOption();
    playerActions->updateUserPossibleActions(actions);
}

/// The buttons replace checkboxes at the same places. Without this, a tap on the checkbox "CHECK" could call a bet that
/// has just been made. FOLD and CHECK replace only options with the same meaning.
void ControlsManager::ignoreLateTaps() {
    constexpr double REACTION_TIME = 0.25;
    playerActions->setBetsTouchable(false);
    delayedCall(REACTION_TIME, this, [this] { playerActions->setBetsTouchable(true); });
}

void ControlsManager::updateOutOfTurnOptions(const std::vector<ITOption>& options) {
    hideActions();
    showSitOutOption();
    inTurnActions->updateOutOfTurnOptions(options);
}

void ControlsManager::askPlayerToShowCards(const ShowCardsQuestion& question) {
    if (config.autoMuck) {
        dispatchBubbling(PokerEvent::SEND_SHOW_CARDS, false);
        return;
    }
    hideAllControls();
    playerActions->askPlayerToShowCards(question.msgLose, question.msgWin);
}

void ControlsManager::hideAllControls() {
    hideActions();
    if (config.isPlayerSeated) return;
    hidePostOrWait();
    sideOptions->showSitOutToggle(false);
    sideOptions->showAutoPost(false, config.autoPost);
    showSitIn(false);
}

void ControlsManager::hideActions() {
    playerActions->hideAllControls();
    inTurnActions->hideAllITButtons();
}

void ControlsManager::showSitOutOption() {
    sideOptions->showSitIn(false);
    sideOptions->showSitOutToggle(true);
}

void ControlsManager::showSitIn(bool show) {
    sideOptions->showSitIn(show);
    playerActions->hideAllBlindsButtons();
}

void ControlsManager::endHandCleanUp() {
    hud->clearHandRank();
    hideActions();
    sideOptions->setFoldToAnyBet(false);
    // There is no hand to fold.
    sideOptions->showFoldToAnyBet(false);
}

void ControlsManager::clearForMoveTable() {
    endHandCleanUp();
    showSitIn(false);
}

/// If the player selects the option while it is their turn, it also applies to that turn.
void ControlsManager::onSendFoldToAny() {
    if (playerActions->isActionPending) playerActions->checkSendFoldToAnyBet();
}

}  // namespace poker
