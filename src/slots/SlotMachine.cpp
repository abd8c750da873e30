#include "slots/SlotMachine.h"

#include "core/Logger.h"
#include "core/SoundManager.h"

namespace slots {

namespace {

/// The names of `SlotMachine::State` in the log.
constexpr const char* STATES[] = {"DISABLED",      "PREPARE_SLOT", "SPINNING",
                                  "AUTO_SPINNING", "SHOW_RESULTS", "RESET_SLOT"};

}  // namespace

void SlotMachine::build() {
    setClipRect(Rectangle{0, 0, STAGE_WIDTH, STAGE_HEIGHT});
    addBackground();
    symbols = add<SlotSymbolManager>(config);
    paylines = add<PaylineManager>(config);
    if (config.textureManager.foreground) {
        const auto foreground = add<Image>(config.textureManager.foreground);
        foreground->setSize(STAGE_WIDTH, STAGE_HEIGHT);
        foreground->setTouchable(false);
    }
    controlPanel = add<ControlPanelManager>(config);
    celebrations = add<CelebrationManager>(config);
    bonusGame = add<BonusGameManager>(config);
    paytable = add<PaytableManager>(config);
    listen();
    disableAll();
}

void SlotMachine::addBackground() {
    const auto& textures = config.textureManager;
    std::shared_ptr<Quad> background;
    if (!textures.backgrounds.empty()) {
        const auto movie = make<MovieClip>(textures.backgrounds, 6);
        movie->play();
        background = movie;
    } else if (textures.background) {
        background = make<Image>(textures.background);
    } else {
        background = make<Quad>(STAGE_WIDTH, STAGE_HEIGHT, BLACK);
    }
    background->setSize(STAGE_WIDTH, STAGE_HEIGHT);
    background->setTouchable(false);
    addChild(background);
}

void SlotMachine::listen() {
    symbols->on(SpinningReels::SPIN_COMPLETE, this, [this] { setState(State::SHOW_RESULTS); });
    paylines->on(PaylineManager::WINNING_LINE_DATA, this,
                 [this](const LinePayout& pay) { controlPanel->updateWinningLine(pay.line, pay.amount); });
    paylines->on(PaylineManager::RESULTS_COMPLETE, this, &SlotMachine::onResultsComplete);

    controlPanel->on(SpinButton::SPIN, this, &SlotMachine::onSpin);
    controlPanel->on(SpinButton::STOP_AUTO_SPIN, this, &SlotMachine::onStopAutoSpin);
    controlPanel->on(PanelAutoSpin::START_AUTO_SPIN, this, &SlotMachine::onStartAutoSpin);
    controlPanel->on(ControlPanelManager::LINES_SELECTED, this, &SlotMachine::onLinesSelected);
    controlPanel->on(SoundSwitch::SOUND_SWITCHED, this, &SlotMachine::resumeMusic);
    controlPanel->on(ControlPanelManager::PAYTABLE_OPEN, this, &SlotMachine::openPaytable);
    paytable->on(PaytableManager::PAYTABLE_CLOSE, this, [this] { paytable->hide(); });

    celebrations->on(CelebrationManager::CELEBRATION_COMPLETE, this, &SlotMachine::showResults);
    celebrations->on(CelebrationManager::FREE_SPINS_START, this, &SlotMachine::prepareSlot);
    celebrations->on(CelebrationManager::FREE_SPINS_COMPLETE, this, &SlotMachine::prepareSlot);
    bonusGame->on(BonusGameManager::BONUS_GAME_COMPLETE, this, &SlotMachine::showResults);
}

void SlotMachine::dispose() {
    if (childCount() > 0) SoundManager::getInstance().stopAllSounds();
    Sprite::dispose();
}

// ---------------------------------------------------------------- states

void SlotMachine::start(SlotMachineMessageHandlerJSON& tableHandler) {
    handler = &tableHandler;
    paytable->setPaytable();
    paylines->init();
    controlPanel->init();
    // The spin button shows the bet now. A player who returns to a series of free spins must see how many are left.
    controlPanel->updateFreeSpin(celebrations->freeSpins().left());
    setState(State::PREPARE_SLOT);
}

/// Does nothing if the machine is already in this state. After `reset`, only `restart` leaves the state `RESET_SLOT`.
void SlotMachine::setState(State next) {
    Logger::log(std::string("SlotMachine _state = ") + STATES[size_t(state)]);
    if (next == state || state == State::RESET_SLOT) return;
    state = next;
    if (state == State::PREPARE_SLOT) {
        isSpinShown = false;
        prepareSlot();
    }
    if (state == State::SHOW_RESULTS) showResults();
    if (state == State::SPINNING || state == State::AUTO_SPINNING) {
        controlPanel->hideWin();
        stopWinningLines();
    }
}

void SlotMachine::disableAll() {
    state = State::DISABLED;
    controlPanel->setEnabled(false);
}

/// Between two spins: shows the start or end page of a series of free spins if one is due; otherwise tells the server
/// that the machine is ready.
void SlotMachine::prepareSlot() {
    const bool starts = celebrations->hasStartScreen();
    if (!starts && !celebrations->hasCompleteScreen()) {
        if (handler) handler->sendStandByMsg();
        return;
    }
    delayedStep.after(1, this, [this, starts] {
        stopWinningLines();
        if (starts)
            celebrations->showFreeSpinsStartScreen();
        else
            celebrations->showFreeSpinsCompleteScreen();
    });
}

void SlotMachine::receiveBetRequest() {
    if (!handler) return;
    isSpinShown = false;
    enableAll();
    setState(State::PREPARE_SLOT);
}

/// The bet may have been that of an auto spin. Then the status line still announces a spin.
void SlotMachine::receiveBetFailed() {
    if (isSpinShown) return;
    receiveAutoSpinData(0);
    controlPanel->updateStatus(ControlPanelManager::STATUS_READY);
}

void SlotMachine::reset() {
    setState(State::RESET_SLOT);
    delayedStep.clear();
    isResultWaiting = false;
    bonusGame->killIt();
    celebrations->reset();
    controlPanel->hideWin();
    symbols->stopBlurredReels();
    stopWinningLines();
}

void SlotMachine::restart(bool isSpinReplayed) {
    state = State::SPINNING;
    if (!isSpinReplayed) setState(State::PREPARE_SLOT);
}

// ---------------------------------------------------------------- spins

void SlotMachine::onSpin() {
    if (!handler) return;
    setState(State::SPINNING);
    controlPanel->setEnabled(false);
    handler->sendBetMsg(paylines->getPaylines(), controlPanel->stakeCT());
}

void SlotMachine::receiveSpinStartData() {
    isSpinShown = true;
    controlPanel->setEnabled(false);
    controlPanel->hideWin();
    stopWinningLines();
    controlPanel->updateStatus("Spinning... Good Luck!");
    symbols->spin();
    symbols->setSymbols(config.table.window);
}

void SlotMachine::receiveSpinWinData(const SpinResult& result) {
    controlPanel->setWinData(result.newChipBalance, result.totalChipsWon);
    // The reels didn't wait any longer for these results, so the machine is ready for the next spin already.
    if (!isSpinShown) return controlPanel->updateBalance();
    const bool hasScatters = !result.winningScatters.empty();
    paylines->setWinningLines(result.winningLines, hasScatters, result.stake);
    symbols->setWinningLines(result.winningLines, hasScatters);
    celebrations->setWinData(result);
}

/// Shows the first pending result. When it is over, its event calls this function again for the next one.
void SlotMachine::showResults() {
    if (state == State::RESET_SLOT) return;
    isResultWaiting = isCovered && !config.tournament;
    if (isResultWaiting) return;
    if (config.bonusGameData) return bonusGame->playBonusGame();
    if (celebrations->hasBigWin()) return celebrations->showCelebrationAnimation();
    if (celebrations->hasScatterOrFreeSpins()) return celebrations->showScatterFreeSpinWin();
    if (celebrations->hasWinPopup()) {
        controlPanel->updateBalance();
        paylines->showAllWinLines();
        celebrations->showWin();
        controlPanel->showWin();
        return;
    }
    if (paylines->hasResults()) {
        paylines->showWinningLines(isRunning());
        symbols->showWinningLines(isRunning());
        return;
    }
    // The results of the spin haven't arrived in time, for example because the connection was lost.
    controlPanel->updateBalance();
    controlPanel->updateStatus(ControlPanelManager::STATUS_READY);
    onResultsComplete(true);
}

void SlotMachine::setCovered(bool covered) {
    isCovered = covered;
    if (!covered && isResultWaiting) showResults();
}

void SlotMachine::onResultsComplete(bool hasEnded) {
    if (state == State::RESET_SLOT) return;
    // If lines have won, the status line shows them until the last one.
    if (!isRunning() && (hasEnded || config.table.winningLines.empty()))
        controlPanel->updateStatus(ControlPanelManager::STATUS_READY);
    if (state == State::PREPARE_SLOT) return;
    if (isRunning()) controlPanel->setEnabled(false);
    config.table.winningLines.clear();
    config.table.winningScatters.clear();
    setState(State::PREPARE_SLOT);
}

/// Also removes the amounts of the lines, or the announcement of a spin, from the status line.
void SlotMachine::stopWinningLines() {
    controlPanel->updateStatus(ControlPanelManager::STATUS_READY);
    paylines->stopWinningLines();
    paylines->hideAllLines();
    symbols->stopWinningLines();
    celebrations->stopWinningLines();
}

// ---------------------------------------------------------------- auto spins and free spins

void SlotMachine::onStartAutoSpin(int spins) {
    if (!handler) return;
    isAutoSpinActive = true;
    numAutoSpins = spins;
    handler->sendAutoSpinMsg(true, spins, paylines->getPaylines(), controlPanel->stakeCT());
    controlPanel->setEnabled(false);
    controlPanel->updateAutoSpin(spins);
    setState(State::AUTO_SPINNING);
}

void SlotMachine::onStopAutoSpin() {
    isAutoSpinActive = false;
    if (handler) handler->sendAutoSpinMsg(false, numAutoSpins, paylines->getPaylines(), controlPanel->stakeCT());
    controlPanel->updateAutoSpin(0);
}

void SlotMachine::receiveAutoSpinData(int left) {
    // The connection was lost before the server received the player's request to stop.
    if (left > 0 && !isAutoSpinActive && handler) onStopAutoSpin();
    if (left <= 0) isAutoSpinActive = false;
    if (isAutoSpinActive && !celebrations->freeSpins().hasMoreSpins()) {
        numAutoSpins = left;
        controlPanel->updateAutoSpin(left);
    }
    if (!isRunning()) controlPanel->updateAutoSpin(0);
}

void SlotMachine::receiveFreeSpinData(int left) {
    if (left <= 0 && !celebrations->freeSpins().hasMoreSpins()) return;
    controlPanel->updateFreeSpin(left);
    celebrations->updateFreeSpin(left);
}

// ---------------------------------------------------------------- player settings

void SlotMachine::onLinesSelected(int lines) {
    paylines->selectSequenceLines(lines);
    controlPanel->setLines(paylines->getNumPaylines());
    symbols->stopWinningLines();
    celebrations->hideWin();
    controlPanel->updateStatus(ControlPanelManager::STATUS_READY);
    setState(State::PREPARE_SLOT);
}

void SlotMachine::openPaytable(PaytableScreen screen) {
    paytable->show(screen);
    stopWinningLines();
    SoundManager::getInstance().stopAllSounds();
    playSound("button_click");
    playSound("paytable_open");
}

void SlotMachine::resumeMusic() { SoundManager::getInstance().fadeSound("background", 1); }

}  // namespace slots
