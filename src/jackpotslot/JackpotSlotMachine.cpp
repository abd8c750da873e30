/*
 * Runs the slot game as a state machine that links the player's controls, the server's data and
 * the display. A spin goes from PREPARE_SLOT through SPINNING or AUTO_SPINNING to SHOW_RESULTS,
 * which begins when the reels stop. Results appear one by one: the event that ends one calls
 * showResults for the next, until none is left and the machine returns to PREPARE_SLOT. The bonus
 * wheel interrupts this chain and resumes it afterwards. build has to run before start, and start
 * supplies the message handler without which the player's spins are ignored.
 */
#include "jackpotslot/JackpotSlotMachine.h"

#include "core/Logger.h"
#include "core/SoundManager.h"
#include "jackpotslot/Parts.h"
#include "services/UserInfo.h"

namespace jackpotslot {

namespace {

/// The names of `JackpotSlotMachine::State` in the log.
constexpr const char* MACHINE_STATES[] = {"DISABLED", "RESET_SLOT",    "PREPARE_SLOT",
                                          "SPINNING", "AUTO_SPINNING", "SHOW_RESULTS"};
constexpr Point PAYTABLE{512, 284}, WHEEL{512, 290};
constexpr double WHEEL_DELAY = 5, SERIES_END_DELAY = 1;

void playForever(const char* sound) { SoundManager::getInstance().playSound(sound, 1, 0, 999999); }

}  // namespace

// ---------------------------------------------------------------- layout

void JackpotSlotMachine::build() {
    setClipRect(Rectangle{0, 0, STAGE_WIDTH, STAGE_HEIGHT});
    addImage(*this, config.textureManager.game_bg, {});
    symbols = add<SlotSymbolManager>(config);
    paylines = add<PaylineManager>(config);
    controlPanel = add<ControlPanelManager>(config);
    celebrations = add<CelebrationManager>(config);
    celebrations->setTallyVisible(false);
    jackpots = add<JackpotTickerManager>(config);
    paytable = make<PaytableManager>(config);
    paytable->moveTo(PAYTABLE.x, PAYTABLE.y);
    addChild(paytable);
    listen();
    // The controls stay off until receiveBetRequest enables them.
    controlPanel->setEnabled(false);
    // Added last, so the introduction lies above everything else.
    addIntro();
}

void JackpotSlotMachine::addIntro() {
    intro = make<IntroScreenManager>(config);
    intro->on(IntroScreenManager::INTRO_SCREEN_CLOSE, this, [this] {
        // The event can be dispatched again later, by receiveFreeSpinData. Removing the listener
        // first makes the music start only once.
        intro->off(this);
        intro->hide();
        playForever("bg_music");
    });
    addChild(intro);
}

void JackpotSlotMachine::listen() {
    symbols->on(SpinningReels::SPIN_COMPLETE, this, [this] { setState(State::SHOW_RESULTS); });
    paylines->on(PaylineManager::PAYLINE_MANAGER_COMPLETE, this, &JackpotSlotMachine::showResults);
    celebrations->on(CelebrationManager::CELEBRATION_COMPLETE, this, &JackpotSlotMachine::showResults);
    celebrations->on(CelebrationManager::FREE_SPINS_START, this, &JackpotSlotMachine::onFreeSpinsStart);
    celebrations->on(CelebrationManager::FREE_SPINS_COMPLETE, this, &JackpotSlotMachine::onFreeSpinsComplete);
    paytable->on(PaytableManager::PAYTABLE_CLOSE, this, [this] { paytable->hide(); });

    controlPanel->on(ControlPanelManager::SPIN, this, &JackpotSlotMachine::onSpin);
    controlPanel->on(ControlPanelManager::START_AUTO_SPIN, this, &JackpotSlotMachine::onStartAutoSpin);
    controlPanel->on(ControlPanelManager::STOP_AUTO_SPIN, this, &JackpotSlotMachine::onStopAutoSpin);
    controlPanel->on(ControlPanelManager::TOTAL_LINES_CHANGE, this, &JackpotSlotMachine::stopWinningLines);
    controlPanel->on(ControlPanelManager::PAYTABLE_OPEN, this, &JackpotSlotMachine::openPaytable);
    controlPanel->on(ControlPanelManager::FEATURE_GAME_PREVIEW_TRIGGER, this, &JackpotSlotMachine::startPreview);
    controlPanel->on(ControlPanelManager::AUDIO_CLICK, this, &JackpotSlotMachine::switchSound);
    controlPanel->on(ControlPanelManager::CLOSE_CLICK, this, [this] { dispatch(CLOSE_CLICK); });
    SoundManager::getInstance().on(SoundManagerEvent::UNMUTE_ALL, this, &JackpotSlotMachine::resumeMusic);
}

void JackpotSlotMachine::dispose() {
    // stopAllSounds isn't limited to this game, so it is skipped while the machine has no
    // children, as before build.
    if (childCount() > 0) SoundManager::getInstance().stopAllSounds();
    Sprite::dispose();
}

void JackpotSlotMachine::switchSound() {
    auto& sounds = SoundManager::getInstance();
    sounds.isMuted(SoundManager::MuteReason::PLAYER_SETTING) ? sounds.unmuteAllSounds() : sounds.muteAllSounds();
}

/// Music that started while the sounds were muted would stay silent.
void JackpotSlotMachine::resumeMusic() {
    for (const char* music : {"bg_ambient", "bg_music"}) SoundManager::getInstance().fadeSound(music, 1);
}

// ---------------------------------------------------------------- states

void JackpotSlotMachine::start(JackpotSlotMachineMessageHandlerJSON& table) {
    // Set before the state changes, because entering PREPARE_SLOT can send a message through the
    // handler.
    messageHandler = &table;
    paylines->init();
    playForever("bg_ambient");
    setState(State::PREPARE_SLOT);
}

/// After `reset`, only `restart` leaves the state `RESET_SLOT`.
void JackpotSlotMachine::setState(State next) {
    if (next == state || state == State::RESET_SLOT) return;
    Logger::log(std::string("JackpotSlotMachine _state = ") + MACHINE_STATES[size_t(next)]);
    state = next;
    if (state == State::PREPARE_SLOT) prepareSlot();
    // With nothing to show, this call moves on to PREPARE_SLOT by itself, and the nested setState
    // runs prepareSlot. The check for PREPARE_SLOT therefore stands above this line; below it,
    // prepareSlot would run twice.
    if (state == State::SHOW_RESULTS) showResults();
    if (state == State::SPINNING || state == State::AUTO_SPINNING) prepareSpin();
}

void JackpotSlotMachine::setPanel(Panel next) {
    controlPanel->setState(next);
    celebrations->setTallyVisible(next == Panel::FREE_SPIN_TALLY);
}

void JackpotSlotMachine::updatePanel() {
    // Free spins take precedence over auto spins, and an auto spin series with none remaining gets
    // the normal panel.
    setPanel(isFreeSpinActive()                     ? Panel::FREE_SPIN_TALLY
             : isAutoSpinActive && numAutoSpins > 0 ? Panel::AUTO_SPINNING
                                                    : Panel::NORMAL);
}

/// Between two spins: shows the end of a series of free spins if it is due; otherwise tells the server that the machine
/// is ready.
void JackpotSlotMachine::prepareSlot() {
    isSpinShown = false;
    config.setHintsEnabled(true);
    const FreeSpinSeries& series = celebrations->freeSpins();
    if (series.state() != FreeSpinSeries::State::ENDING) {
        updatePanel();
        return messageHandler->sendStandByMsg();
    }
    // No stand-by message is sent on this path. Once the end screen is over, onFreeSpinsComplete
    // calls prepareSlot again.
    delayedStep.after(SERIES_END_DELAY, this, [this] {
        stopWinningLines();
        celebrations->showFreeSpinsCompleteScreen();
    });
}

void JackpotSlotMachine::receiveBetRequest() {
    if (!messageHandler) return;
    controlPanel->setEnabled(true);
    // Does nothing if the machine is already in this state, so a bet request doesn't cause a
    // second stand-by message.
    setState(State::PREPARE_SLOT);
}

/// The server still waits for a bet, so it needs no message that the machine is ready.
void JackpotSlotMachine::receiveBetFailed() {
    // isSpinShown holds from the spin's start data until prepareSlot, so a failure reported during
    // a spin is ignored, as is one during a wheel or its preview.
    if (isSpinShown || wheel) return;
    isAutoSpinActive = false;
    numAutoSpins = 0;
    state = State::PREPARE_SLOT;
    controlPanel->updateAutoSpin(0);
    updatePanel();
    config.showMessage(" ");
    config.setHintsEnabled(true);
}

void JackpotSlotMachine::reset() {
    // Comes first, so that completion events caused by the clean-up below can't advance the
    // machine: showResults returns in this state, and setState refuses to leave it.
    setState(State::RESET_SLOT);
    discardWheel();
    symbols->stopBlurredReels();
    celebrations->reset();
    stopWinningLines();
    updatePanel();
}

void JackpotSlotMachine::restart(bool isSpinReplayed) {
    // Assigned directly, because setState ignores any change out of RESET_SLOT. A replayed spin
    // stops here and sends no stand-by message, as its start data will move the machine on.
    state = State::PREPARE_SLOT;
    if (isSpinReplayed) return;
    // The results of the last spin aren't shown any more, so the new balance can be.
    controlPanel->updateBalance();
    prepareSlot();
}

// ---------------------------------------------------------------- a spin

void JackpotSlotMachine::onSpin() {
    if (!messageHandler) return;
    setState(State::SPINNING);
    controlPanel->setEnabled(false);
    messageHandler->sendBetMsg(controlPanel->getPaylines(), controlPanel->stakeCT());
}

void JackpotSlotMachine::prepareSpin() {
    config.setHintsEnabled(false);
    stopWinningLines();
    controlPanel->resetTotalWin();
    updatePanel();
    // With 3 left the text is "3 FREE SPINS REMAINING.", with 1 "1 FREE SPIN REMAINING.", and with
    // 0 "LAST FREE SPIN!". An active auto spin series hides these texts behind its own.
    const int left = celebrations->freeSpins().left();
    const auto remaining = [](int count, const std::string& kind) {
        return std::to_string(count) + kind + (count > 1 ? " SPINS REMAINING." : " SPIN REMAINING.");
    };
    if (isAutoSpinActive)
        config.showMessage("AUTO SPIN ACTIVE. " + remaining(numAutoSpins, ""));
    else if (isFreeSpinActive())
        config.showMessage(left > 0 ? remaining(left, " FREE") : "LAST FREE SPIN!");
    else
        config.showMessage("SPINNING... GOOD LUCK!");
}

void JackpotSlotMachine::receiveSpinStartData() {
    isSpinShown = true;
    discardWheel();
    controlPanel->setEnabled(false);
    stopWinningLines();
    symbols->spin();
    // Reads the shared table, which must hold this spin's symbols before this method is called.
    symbols->setSymbols(config.table.window);
    // After a tap on the spin button the state is SPINNING already and nothing happens. During
    // auto spins or free spins it isn't, so prepareSpin runs here and refreshes the message and
    // the panel.
    setState(State::SPINNING);
}

void JackpotSlotMachine::receiveSpinWinData(const SpinResult& result) {
    // Showing the balance is left to updateBalance, so the panel doesn't give away a win while the
    // reels still turn.
    controlPanel->setWinData(result.newChipBalance, result.totalChipsWon);
    // The reels didn't wait any longer for these results, so the machine is ready for the next spin already.
    if (!isSpinShown) return controlPanel->updateBalance();
    const bool hasScatters = !result.winningScatters.empty();
    paylines->setWinningLines(result.winningLines, hasScatters, result.stake);
    symbols->setWinningLines(result.winningLines, hasScatters);
    celebrations->setWinData(result);
}

/// Shows the first pending result. When it is over, its event calls this function again for the next one.
void JackpotSlotMachine::showResults() {
    if (state != State::SHOW_RESULTS) return;
    // Remembers a step that fell due while the machine was covered; setCovered(false) then takes
    // it up again.
    isResultWaiting = isCovered;
    if (isResultWaiting) return;
    // The wheel goes before all other results. onWheelComplete clears this data and calls
    // showResults again for the rest.
    if (bonusWheelTriggerData) return announceWheel();
    showReels(true);
    jackpots->setUpdatesEnabled(true);
    showNextResult();
    controlPanel->updateBalance();
}

void JackpotSlotMachine::setCovered(bool covered) {
    isCovered = covered;
    if (!covered && isResultWaiting) showResults();
}

void JackpotSlotMachine::showNextResult() {
    const FreeSpinSeries& series = celebrations->freeSpins();
    // The order is celebration, winning lines, free spin award, end of the series. Each result has
    // to stop being pending once it is shown, or its completion event would bring it back
    // endlessly.
    if (celebrations->hasCelebration()) return celebrations->showCelebrationAnimation();
    if (paylines->hasResults()) {
        paylines->showWinningLines(isAutoSpinActive || hasFreeSpins());
        symbols->showWinningLines();
        return;
    }
    if (series.hasAward()) {
        symbols->stopWinningLines();
        setPanel(Panel::FREE_SPIN_PROMPT);
        return celebrations->showScatterFreeSpinWin(*symbols);
    }
    if (series.state() == FreeSpinSeries::State::ENDING) return celebrations->showFreeSpinsCompleteScreen();
    onResultsComplete();
}

void JackpotSlotMachine::onResultsComplete() {
    // Otherwise the ticker would still announce a spin while the machine waits for the player.
    if (config.table.winningLines.empty() && !isAutoSpinActive && !hasFreeSpins()) config.showMessage(" ");
    // Cleared only after the check above has read the lines, and before the state change, which
    // may announce to the server that the machine is ready.
    config.table.winningLines.clear();
    config.table.winningScatters.clear();
    setState(State::PREPARE_SLOT);
}

void JackpotSlotMachine::stopWinningLines() {
    paylines->stopWinningLines();
    paylines->showAllLines();
    symbols->stopWinningLines();
    celebrations->stopWinningLines();
}

void JackpotSlotMachine::showReels(bool visible) {
    paylines->setVisible(visible);
    symbols->setVisible(visible);
}

// ---------------------------------------------------------------- bonus wheel

void JackpotSlotMachine::announceWheel() {
    config.showMessage("BONUS WHEEL GAME!");
    symbols->highlightBonusSymbols();
    jackpots->setUpdatesEnabled(false);
    // The delay leaves the highlighted symbols on view. discardWheel cancels it, for example on a
    // reset.
    delayedStep.after(WHEEL_DELAY, this, &JackpotSlotMachine::startWheel);
}

void JackpotSlotMachine::startWheel() {
    // Comes before setPanel, because it calls updatePanel, which would replace the feature game
    // panel.
    onStopAutoSpin();
    setPanel(Panel::FEATURE_GAME);
    config.showMessage(" ", 0);
    symbols->stopHighlightBonusSymbols();
    showReels(false);
    removeWheel();
    wheel = add<BonusWheelGame>(config);
    wheel->moveTo(WHEEL.x, WHEEL.y);
    wheel->on(BonusWheelGame::FEATURE_GAME_COMPLETE, this, &JackpotSlotMachine::onWheelComplete);
    wheel->initWheelLayout(wheelLayout);
    wheel->playWheelGame(*bonusWheelTriggerData);
}

void JackpotSlotMachine::onWheelComplete() {
    // Has to be empty before showResults runs, or the same wheel would be announced again.
    bonusWheelTriggerData.reset();
    removeWheel();
    symbols->undimAllSymbols();
    updatePanel();
    showResults();
    UserInfo::getInstance().showCustomerBalance();
}

/// Closes the bonus wheel of an earlier spin, or a preview, and shows the balance on the web page around the app again.
/// If the spin is replayed, its wheel hides the balance once more.
void JackpotSlotMachine::discardWheel() {
    // startWheel dereferences the trigger data that is cleared below, so a pending call must be
    // cancelled along with it.
    delayedStep.clear();
    removeWheel();
    showReels(true);
    // Tests and clears the data in one step. A preview never sets it, so discarding one doesn't
    // touch the balance on the page.
    if (std::exchange(bonusWheelTriggerData, std::nullopt)) UserInfo::getInstance().showCustomerBalance();
}

void JackpotSlotMachine::startPreview() {
    stopWinningLines();
    setPanel(Panel::FEATURE_GAME);
    showReels(false);
    config.setHintsEnabled(false);
    config.showMessage(" ", 0);
    removeWheel();
    const auto preview = add<BonusWheelGamePreview>(config);
    // Sharing the pointer with the real wheel lets discardWheel remove a preview too, and makes
    // receiveJackpots hold back new amounts while it is open.
    wheel = preview;
    preview->moveTo(WHEEL.x, WHEEL.y);
    preview->on(BonusWheelGame::FEATURE_GAME_COMPLETE, this, [this] {
        removeWheel();
        updatePanel();
        // The player may have bought chips during the preview.
        controlPanel->updateBalance();
        showReels(true);
        config.setHintsEnabled(true);
    });
    preview->play();
}

void JackpotSlotMachine::removeWheel() {
    // Empties the member before the removal, so code that runs during it finds no wheel. The local
    // pointer keeps the object alive until the call returns.
    if (const auto last = std::exchange(wheel, nullptr)) removeChild(last.get(), true);
}

void JackpotSlotMachine::receiveJackpots(const JackpotAmountData& amounts) {
    wheel ? jackpots->stopUpdateAmounts() : jackpots->updateAmounts(amounts);
}

// ---------------------------------------------------------------- auto spins and free spins

void JackpotSlotMachine::onStartAutoSpin(int spins) {
    if (!messageHandler) return;
    // Set before the state changes, because prepareSpin picks its message by this flag and count.
    isAutoSpinActive = true;
    numAutoSpins = spins;
    messageHandler->sendAutoSpinMsg(true, spins, controlPanel->getPaylines(), controlPanel->stakeCT());
    controlPanel->updateAutoSpin(spins);
    setState(State::AUTO_SPINNING);
}

// Needs the handler from start. It leaves the state alone, so a spin that is under way still runs
// to its end, and it sends the stop message even if no auto spins were active.
void JackpotSlotMachine::onStopAutoSpin() {
    isAutoSpinActive = false;
    numAutoSpins = 0;
    messageHandler->sendAutoSpinMsg(false, 0, {}, {});
    controlPanel->updateAutoSpin(0);
    updatePanel();
}

void JackpotSlotMachine::receiveAutoSpinData(int left) {
    // The connection was lost before the server received the player's request to stop.
    if (left > 0 && !isAutoSpinActive && messageHandler) return onStopAutoSpin();
    // A positive count arrives here if auto spins are running, or before start, when the server's
    // count is adopted. A negative one is stored as 0.
    isAutoSpinActive = left > 0;
    numAutoSpins = std::max(left, 0);
    if (!isFreeSpinActive()) controlPanel->updateAutoSpin(numAutoSpins);
}

void JackpotSlotMachine::receiveFreeSpinData(int left) {
    // Zero still passes during a series, since it marks the last free spin.
    if (left <= 0 && !hasFreeSpins()) return;
    // Skip the introduction for a player who rejoins during a series of free spins.
    if (!hasFreeSpins()) intro->dispatch(IntroScreenManager::INTRO_SCREEN_CLOSE);
    celebrations->updateFreeSpin(left);
}

void JackpotSlotMachine::onFreeSpinsStart() {
    onStopAutoSpin();
    state = State::PREPARE_SLOT;
    prepareSlot();
}

void JackpotSlotMachine::onFreeSpinsComplete() {
    // Assigned directly, followed by an explicit call, because the end screen may have been opened
    // from prepareSlot. The state is then PREPARE_SLOT already, and setState would do nothing,
    // leaving the server without its stand-by message.
    state = State::PREPARE_SLOT;
    prepareSlot();
}

// ---------------------------------------------------------------- pay table

void JackpotSlotMachine::openPaytable() {
    paytable->show();
    stopWinningLines();
}

}  // namespace jackpotslot
