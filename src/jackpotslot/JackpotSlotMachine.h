#pragma once

#include "jackpotslot/BonusWheelGamePreview.h"
#include "jackpotslot/CelebrationManager.h"
#include "jackpotslot/ControlPanelManager.h"
#include "jackpotslot/IntroScreenManager.h"
#include "jackpotslot/JackpotTickerManager.h"
#include "jackpotslot/PaylineManager.h"
#include "jackpotslot/PaytableManager.h"
#include "jackpotslot/SlotSymbolManager.h"

namespace jackpotslot {

/// The jackpot slot machine. The server decides all results; this class decides when the player may act, and in which
/// order the results of a spin are shown: bonus wheel, big win, winning lines, picking of free spins, and the end of a
/// series.
class JackpotSlotMachine : public Sprite {
public:
    enum class State { DISABLED, RESET_SLOT, PREPARE_SLOT, SPINNING, AUTO_SPINNING, SHOW_RESULTS };

    static constexpr auto CLOSE_CLICK = ControlPanelManager::CLOSE_CLICK;
    static constexpr auto SHOW_CASHIER = ControlPanelManager::SHOW_CASHIER;

    explicit JackpotSlotMachine(JackpotSlotMachineConfig& config) : config(config) {}
    void dispose() override;

    /// Called when the description of the table is complete: enables the game.
    void start(JackpotSlotMachineMessageHandlerJSON& table);

    // Events from the table.
    void receiveDenominations() { controlPanel->setDenominations(); }
    void receiveInitData() { symbols->setSymbols(config.table.window, true); }
    void receiveBetRequest();
    /// No spin follows the last bet. Ignored during a spin and while a preview of the bonus wheel is open.
    void receiveBetFailed();
    void receivePlayerBalance(const ChipType& balance) { controlPanel->setPlayerBalance(balance); }
    void receiveAutoSpinData(int left);
    void receiveFreeSpinData(int left);
    void receiveSpinStartData();
    void receiveSpinWinData(const SpinResult& result);
    void receiveJackpots(const JackpotAmountData& amounts);
    void receiveWheelLayout(const WheelLayout& layout) { wheelLayout = layout; }
    void receiveWheelBonus(const BonusWheelData& bonus) { bonusWheelTriggerData = bonus; }
    /// After a reconnect: `reset` clears everything shown, then `restart` continues. `isSpinReplayed` is true if an
    /// interrupted spin is replayed.
    void reset();
    void restart(bool isSpinReplayed);

    /// A covered machine doesn't show results.
    void setCovered(bool covered);
    /// During a spin, the controls stay disabled until the next bet request, even if a dialog closes.
    void setControlsEnabled(bool enabled) { controlPanel->setEnabled(enabled && !isSpinShown); }

protected:
    void build() override;

private:
    using Panel = ControlPanelManager::State;

    void addIntro();
    void listen();
    void setState(State next);
    void setPanel(Panel state);
    /// Selects the panel for the current state: free spins, auto spins or normal.
    void updatePanel();
    void prepareSlot();
    void prepareSpin();
    void showResults();
    void showNextResult();
    void onResultsComplete();
    void stopWinningLines();
    void showReels(bool visible);
    /// True from the player's start of a series of free spins until its end was shown.
    bool isFreeSpinActive() const {
        return hasFreeSpins() && celebrations->freeSpins().state() != FreeSpinSeries::State::WON;
    }
    bool hasFreeSpins() const { return celebrations->freeSpins().state() != FreeSpinSeries::State::NONE; }

    void announceWheel();
    void startWheel();
    void onWheelComplete();
    void discardWheel();
    void startPreview();
    void removeWheel();

    void onSpin();
    void onStartAutoSpin(int spins);
    void onStopAutoSpin();
    void onFreeSpinsStart();
    void onFreeSpinsComplete();
    void openPaytable();
    static void switchSound();
    void resumeMusic();

    JackpotSlotMachineConfig& config;
    JackpotSlotMachineMessageHandlerJSON* messageHandler = nullptr;
    State state = State::DISABLED;
    /// True from the start of the reels until the machine is ready for the next spin.
    bool isSpinShown = false;
    bool isCovered = false;
    bool isResultWaiting = false;
    bool isAutoSpinActive = false;
    int numAutoSpins = 0;
    WheelLayout wheelLayout;
    /// The bonus wheel that the last spin won, until it was played.
    std::optional<BonusWheelData> bonusWheelTriggerData;

    std::shared_ptr<SlotSymbolManager> symbols;
    std::shared_ptr<PaylineManager> paylines;
    std::shared_ptr<ControlPanelManager> controlPanel;
    std::shared_ptr<CelebrationManager> celebrations;
    std::shared_ptr<JackpotTickerManager> jackpots;
    std::shared_ptr<PaytableManager> paytable;
    std::shared_ptr<IntroScreenManager> intro;
    /// Null unless a bonus wheel or a preview is open.
    std::shared_ptr<BonusWheelGame> wheel;
    /// The delay before the bonus wheel, or before the end of a series of free spins.
    Timeline delayedStep;
};

}  // namespace jackpotslot
