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

/// The machine. The table's server decides everything; the machine decides when the player may act, and in which order
/// a spin's results are shown: the wheel, the celebration, the lines, the free spins to pick, and the end of a run.
class JackpotSlotMachine : public Sprite {
public:
    enum class State { DISABLED, RESET_SLOT, PREPARE_SLOT, SPINNING, AUTO_SPINNING, SHOW_RESULTS };

    static constexpr auto CLOSE_CLICK = ControlPanelManager::CLOSE_CLICK;
    static constexpr auto SHOW_CASHIER = ControlPanelManager::SHOW_CASHIER;

    explicit JackpotSlotMachine(JackpotSlotMachineConfig& config) : config(config) {}
    void dispose() override;

    /// The table is known: the player can begin.
    void start(JackpotSlotMachineMessageHandlerJSON& table);

    // What the table tells.
    void receiveDenominations() { controlPanel->setDenominations(); }
    void receiveInitData() { symbols->setSymbols(config.table.window, true); }
    void receiveBetRequest();
    /// It wants no bet like that.
    void receiveBetFailed();
    void receivePlayerBalance(const ChipType& balance) { controlPanel->setPlayerBalance(balance); }
    void receiveAutoSpinData(int left);
    void receiveFreeSpinData(int left);
    void receiveSpinStartData();
    void receiveSpinWinData(const SpinResult& result);
    void receiveJackpots(const JackpotAmountData& amounts);
    void receiveWheelLayout(const WheelLayout& layout) { wheelLayout = layout; }
    void receiveWheelBonus(const BonusWheelData& bonus) { bonusWheelTriggerData = bonus; }
    /// After a lost line: forgets what it shows, and then plays the spin once more, if there was one.
    void reset();
    void restart(bool hasSpin);

    void setControlsEnabled(bool enabled) { controlPanel->setEnabled(enabled); }

protected:
    void build() override;

private:
    using Panel = ControlPanelManager::State;

    void addIntro();
    void listen();
    void setState(State next);
    void setPanel(Panel state);
    /// As the runs that are on want it.
    void setUsualPanel();
    void prepareSlot();
    void tellOfSpin();
    void showResults();
    void showNextResult();
    void onResultsComplete();
    void stopWinningLines();
    void showReels(bool visible);
    /// The player has begun with free spins, and not yet seen their end.
    bool isFreeSpinActive() const {
        return hasFreeSpins() && celebrations->freeSpins().state() != FreeSpinRun::State::WON;
    }
    bool hasFreeSpins() const { return celebrations->freeSpins().state() != FreeSpinRun::State::NONE; }

    void announceWheel();
    void startWheel();
    void onWheelComplete();
    void dropWheel();
    void startPreview();
    void removeWheels();

    void onSpin();
    void onStartAutoSpin(int spins);
    void onStopAutoSpin();
    void onFreeSpinsStart();
    void onFreeSpinsComplete();
    void openPaytable();
    static void switchSound();

    JackpotSlotMachineConfig& config;
    JackpotSlotMachineMessageHandlerJSON* messageHandler = nullptr;
    State state = State::DISABLED;
    bool isAutoSpinActive = false;
    int numAutoSpins = 0;
    WheelLayout wheelLayout;
    /// A wheel that the spin has won and that wasn't played yet.
    std::optional<BonusWheelData> bonusWheelTriggerData;

    std::shared_ptr<SlotSymbolManager> symbols;
    std::shared_ptr<PaylineManager> paylines;
    std::shared_ptr<ControlPanelManager> controlPanel;
    std::shared_ptr<CelebrationManager> celebrations;
    std::shared_ptr<JackpotTickerManager> jackpots;
    std::shared_ptr<PaytableManager> paytable;
    std::shared_ptr<IntroScreenManager> intro;
    /// Null unless one is played.
    std::shared_ptr<BonusWheelGame> wheel;
    /// Before the wheel, and before a page of free spins.
    Timeline pause;
};

}  // namespace jackpotslot
