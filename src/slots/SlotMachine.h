#pragma once

#include "slots/BonusGameManager.h"
#include "slots/CelebrationManager.h"
#include "slots/ControlPanelManager.h"
#include "slots/PaylineManager.h"
#include "slots/PaytableManager.h"
#include "slots/SlotMachineMessageHandlerJSON.h"
#include "slots/SlotSymbolManager.h"

namespace slots {

/// The machine. The table's server decides everything; the machine decides when the player may act, and in which order
/// a spin's results are shown.
class SlotMachine : public Sprite {
public:
    enum class State { DISABLED, PREPARE_SLOT, SPINNING, AUTO_SPINNING, SHOW_RESULTS, RESET_SLOT };

    explicit SlotMachine(SlotMachineConfig& config) : config(config) {}
    void dispose() override;

    /// The table is known: the player can begin.
    void start(SlotMachineMessageHandlerJSON& tableHandler);

    // What the table tells.
    void receiveBetRequest();
    void receiveDenominations() { controlPanel->setDenominations(); }
    void receiveInitData() { symbols->setSymbols(config.table.window, true); }
    void receiveSpinStartData();
    void receiveSpinWinData(const SpinResult& result);
    void receivePlayerBalance(const ChipType& balance) { controlPanel->setPlayerBalance(balance); }
    void receiveAutoSpinData(int left);
    void receiveFreeSpinData(int left);
    /// After a lost line: forgets what it shows, and then plays the spin once more, if there was one.
    void reset();
    void restart(bool hasSpin);

    void enableAll() { controlPanel->setEnabled(true); }
    /// Until the next bet request.
    void disableAll();

    /// After a silence. It may have begun while nothing was heard.
    void resumeMusic();

protected:
    void build() override;

private:
    void addBackground();
    void listen();

    void setState(State next);
    void prepareSlot();
    void showResults();
    void onResultsComplete();
    void stopWinningLines();

    void onSpin();
    void onStartAutoSpin(int spins);
    void onStopAutoSpin();
    void onLinesSelected(int lines);
    void openPaytable(PaytableScreen screen);
    bool isRunning() const { return isAutoSpinActive || celebrations->freeSpins().isOn(); }

    SlotMachineConfig& config;
    SlotMachineMessageHandlerJSON* handler = nullptr;
    State state = State::DISABLED;
    bool isAutoSpinActive = false;
    int numAutoSpins = 0;

    std::shared_ptr<SlotSymbolManager> symbols;
    std::shared_ptr<PaylineManager> paylines;
    std::shared_ptr<ControlPanelManager> controlPanel;
    std::shared_ptr<CelebrationManager> celebrations;
    std::shared_ptr<BonusGameManager> bonusGame;
    std::shared_ptr<PaytableManager> paytable;
    /// Between a spin's results and a page of free spins.
    Timeline pause;
};

}  // namespace slots
