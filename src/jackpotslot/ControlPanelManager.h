#pragma once

#include "jackpotslot/ControlPanelAutoSpin.h"
#include "jackpotslot/ControlPanelBetPerLine.h"
#include "jackpotslot/ControlPanelMessageTicker.h"
#include "jackpotslot/ControlPanelTotalLines.h"

namespace jackpotslot {

/// The control panel at the lower edge: bet, spin buttons and amounts. The machine decides what is shown, and when the
/// controls are enabled.
class ControlPanelManager : public Sprite {
public:
    enum class State { NORMAL, AUTO_SPINNING, FREE_SPIN_PROMPT, FREE_SPIN_TALLY, FEATURE_GAME };

    static constexpr EventType<> SPIN{"SPIN"};
    static constexpr EventType<> PAYTABLE_OPEN{"PAYTABLE_OPEN"};
    static constexpr EventType<> FEATURE_GAME_PREVIEW_TRIGGER{"FEATURE_GAME_PREVIEW_TRIGGER"};
    static constexpr EventType<> AUDIO_CLICK{"AUDIO_CLICK"};
    static constexpr EventType<> CLOSE_CLICK{"CLOSE_CLICK"};
    static constexpr EventType<> SHOW_CASHIER{"SHOW_CASHIER"};
    // Forwarded from the selectors. `TOTAL_LINES_CHANGE` is also dispatched when the bet per line changes.
    static constexpr auto START_AUTO_SPIN = ControlPanelAutoSpin::START_AUTO_SPIN;
    static constexpr auto STOP_AUTO_SPIN = ControlPanelAutoSpin::STOP_AUTO_SPIN;
    static constexpr auto TOTAL_LINES_CHANGE = ControlPanelTotalLines::TOTAL_LINES_CHANGE;

    explicit ControlPanelManager(JackpotSlotMachineConfig& config) : config(config) {}

    void setState(State next);
    State state() const { return current; }
    /// The buttons to close the game, to switch the sound and to stop auto spins are always enabled.
    void setEnabled(bool enabled);

    void setDenominations();
    void setPlayerBalance(const ChipType& balance);
    /// Stores the results of a spin until `updateBalance` is called.
    void setWinData(const ChipType& balance, const ChipType& win);
    void resetTotalWin();
    /// Does nothing during the bonus wheel, because the balance would reveal its result.
    void updateBalance();
    void updateAutoSpin(int count) { ctrlAutoSpin->updateAutoSpin(count); }

    std::vector<int> getPaylines() const;
    /// The bet per line.
    ChipType stakeCT() const { return ctrlBetPerLine->stakeCT().value_or(config.chipAmount(0)); }

protected:
    void build() override;

private:
    void addBackgrounds();
    void addButtons();
    void addSelectors();
    std::shared_ptr<JackpotSlotMachineButton> addButton(const Textures& looks, const Point& place);
    std::shared_ptr<TextField> addAmount(const std::string& caption, const Point& place);
    void onBetChanged();
    void onSpin();
    void onBetMax();
    void onClose();

    JackpotSlotMachineConfig& config;
    State current = State::NORMAL;
    /// The states in which an object is visible. Objects that aren't listed are always visible.
    struct Part {
        std::shared_ptr<DisplayObject> object;
        bool inNormal, inPrompt, inTally;
    };
    std::vector<Part> parts;

    std::shared_ptr<JackpotSlotMachineButton> btnPaytable, btnFeaturePreview, btnSpin, btnBetMax;
    std::shared_ptr<ControlPanelAutoSpin> ctrlAutoSpin;
    std::shared_ptr<ControlPanelBetPerLine> ctrlBetPerLine;
    std::shared_ptr<ControlPanelTotalLines> ctrlTotalLines;
    std::shared_ptr<TextField> txtBalance, txtTotalBet, txtTotalWin;
    /// Empty until received.
    std::optional<ChipType> balanceCT, newWinCT;
};

}  // namespace jackpotslot
