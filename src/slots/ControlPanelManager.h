#pragma once

#include "slots/Panels.h"
#include "slots/SpinButton.h"
#include "table/BetPanel.h"
#include "table/OptionsPanel.h"
#include "table/TopBar.h"

namespace slots {

/// All that the player holds on to, and what is read while playing. It knows what the next spin costs.
class ControlPanelManager : public Sprite {
public:
    /// How many lines are played from now on, or another stake.
    static constexpr EventType<int> LINES_SELECTED{"LINES_SELECTED"};
    /// The balance that is shown after a spin.
    static constexpr EventType<ChipType> BALANCE_UPDATED{"BALANCE_UPDATED"};
    static constexpr EventType<PaytableScreen> PAYTABLE_OPEN{"PAYTABLE_OPEN"};

    static constexpr const char* STATUS_READY = "Play 20 Lines. Press Spin to Play!";

    explicit ControlPanelManager(SlotMachineConfig& config) : config(config) {}

    /// The table is known by now.
    void init();
    /// Takes the values that a coin can have, and begins with the first.
    void setDenominations();

    int lines() const { return chosenLines; }
    /// Beyond the last comes the first, and the other way round.
    void setLines(int value);
    /// What is played on a line.
    const ChipType& stakeCT() const { return stake; }

    /// Shows a balance at once.
    void setPlayerBalance(const ChipType& balance);
    /// What a spin brought is kept until it is its turn to be shown.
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
    void setStake(int number);
    void betMax();
    void updateTotalBet();

    SlotMachineConfig& config;
    std::shared_ptr<SpinButton> btnSpin;
    std::shared_ptr<TopBar> topBar;
    std::shared_ptr<OptionsPanel> panelOptions;
    std::shared_ptr<BetPanel> panelBet;
    std::shared_ptr<PanelAutoSpin> panelAutoSpin;

    int chosenLines = 0, stakes = 0;
    ChipType stake;
    std::optional<ChipType> balanceCT;
    ChipType newWinCT;
};

}  // namespace slots
