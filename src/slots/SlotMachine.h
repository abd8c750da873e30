#pragma once

#include "slots/BonusGameManager.h"
#include "slots/CelebrationManager.h"
#include "slots/ControlPanelManager.h"
#include "slots/PaylineManager.h"
#include "slots/PaytableManager.h"
#include "slots/SlotMachineMessageHandlerJSON.h"
#include "slots/SlotSymbolManager.h"

namespace slots {

/// The slot machine. The server decides all results; this class decides when the player may act, and in which order the
/// results of a spin are shown.
class SlotMachine : public Sprite {
public:
    enum class State { DISABLED, PREPARE_SLOT, SPINNING, AUTO_SPINNING, SHOW_RESULTS, RESET_SLOT };

    explicit SlotMachine(SlotMachineConfig& config) : config(config) {}
    void dispose() override;

    /// Called when the description of the table is complete: enables the game.
    void start(SlotMachineMessageHandlerJSON& tableHandler);

    // Events from the table.
    void receiveBetRequest();
    /// No spin follows the last bet. Ignored during a spin.
    void receiveBetFailed();
    void receiveDenominations() { controlPanel->setDenominations(); }
    void receiveInitData() { symbols->setSymbols(config.table.window, true); }
    void receiveSpinStartData();
    void receiveSpinWinData(const SpinResult& result);
    void receivePlayerBalance(const ChipType& balance) { controlPanel->setPlayerBalance(balance); }
    void receiveAutoSpinData(int left);
    void receiveFreeSpinData(int left);
    /// After a reconnect: `reset` clears everything shown, then `restart` continues. `isSpinReplayed` is true if an
    /// interrupted spin is replayed.
    void reset();
    void restart(bool isSpinReplayed);

    /// During a spin, the controls stay disabled until the next bet request, even if a dialog closes.
    void enableAll() { controlPanel->setEnabled(!isSpinShown); }
    /// Disables the controls until `enableAll` or the next bet request.
    void disableAll();

    /// A covered machine doesn't show results. In a tournament it does, because the time goes on.
    void setCovered(bool covered);

    /// Restores the volume of the music, which may have started while the sound was off.
    void resumeMusic();

protected:
    void build() override;

private:
    void addBackground();
    void listen();

    void setState(State next);
    void prepareSlot();
    void showResults();
    void onResultsComplete(bool hasEnded);
    void stopWinningLines();

    void onSpin();
    void onStartAutoSpin(int spins);
    void onStopAutoSpin();
    void onLinesSelected(int lines);
    void openPaytable(PaytableScreen screen);
    bool isRunning() const { return isAutoSpinActive || celebrations->freeSpins().hasMoreSpins(); }

    SlotMachineConfig& config;
    SlotMachineMessageHandlerJSON* handler = nullptr;
    /// True from the start of the reels until the machine is ready for the next spin.
    bool isSpinShown = false;
    bool isCovered = false;
    bool isResultWaiting = false;
    State state = State::DISABLED;
    bool isAutoSpinActive = false;
    int numAutoSpins = 0;

    std::shared_ptr<SlotSymbolManager> symbols;
    std::shared_ptr<PaylineManager> paylines;
    std::shared_ptr<ControlPanelManager> controlPanel;
    std::shared_ptr<CelebrationManager> celebrations;
    std::shared_ptr<BonusGameManager> bonusGame;
    std::shared_ptr<PaytableManager> paytable;
    /// The delay before a free-spin page is shown.
    Timeline delayedStep;
};

}  // namespace slots
