#pragma once

#include "slots/Panels.h"
#include "slots/SpinButton.h"
#include "table/BetPanel.h"
#include "table/OptionsPanel.h"
#include "table/TopBar.h"

namespace slots {

/// The controls and displays around the reels. Calculates the cost of the next spin.
class ControlPanelManager : public Sprite {
public:
    /// The player has changed the number of lines or the stake. The payload is the number of lines.
    static constexpr EventType<int> LINES_SELECTED{"LINES_SELECTED"};
    /// The balance shown after a spin.
    static constexpr EventType<ChipType> BALANCE_UPDATED{"BALANCE_UPDATED"};
    static constexpr EventType<PaytableScreen> PAYTABLE_OPEN{"PAYTABLE_OPEN"};

    static constexpr const char* STATUS_READY = "Play 20 Lines. Press Spin to Play!";

    explicit ControlPanelManager(SlotMachineConfig& config) : config(config) {}

    /// Called when the description of the table is complete.
    void init();
    /// Takes the table's coin values, and selects the first.
    void setDenominations();

    int lines() const { return chosenLines; }
    /// Wraps around: above the maximum comes 1, below 1 the maximum.
    void setLines(int value);
    /// The stake per line.
    const ChipType& stakeCT() const { return stake; }

    /// Shows the balance immediately.
    void setPlayerBalance(const ChipType& balance);
    /// Stores the results of a spin until `updateBalance` and `showWin` are called.
    void setWinData(const ChipType& balance, const ChipType& win);
    void updateBalance();
    void showWin();
    void hideWin() { topBar->hideWin(); }

    void updateAutoSpin(int left) { btnSpin->updateAutoSpin(left); }
    void updateFreeSpin(int left) { btnSpin->updateFreeSpin(left); }
    void updateStatus(const std::string& text) { panelBet->updateStatus(text); }
    void updateWinningLine(int line, const std::string& amount);

    void setEnabled(bool value);

protected:
    void build() override;

private:
    void addTopBar();
    void addOptions();
    void addBetPanel();
    void addPanels();
    void closeOthers(const SlidePanel* opening);
    void changeLines(int by);
    void changeStake(int by);
    void setStake(int index);
    void betMax();
    void updateTotalBet();

    SlotMachineConfig& config;
    std::shared_ptr<SpinButton> btnSpin;
    std::shared_ptr<TopBar> topBar;
    std::shared_ptr<OptionsPanel> panelOptions;
    std::shared_ptr<BetPanel> panelBet;
    std::shared_ptr<PanelAutoSpin> panelAutoSpin;

    int chosenLines = 0, stakeIndex = 0;
    ChipType stake;
    std::optional<ChipType> balanceCT;
    ChipType newWinCT;
};

}  // namespace slots
