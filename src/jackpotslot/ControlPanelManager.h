#pragma once

#include "jackpotslot/ControlPanelAutoSpin.h"
#include "jackpotslot/ControlPanelBetPerLine.h"
#include "jackpotslot/ControlPanelMessageTicker.h"
#include "jackpotslot/ControlPanelTotalLines.h"

namespace jackpotslot {

/// The lower edge of the screen: the bet, the ways to spin it, and the amounts. It decides nothing: the machine tells
/// what it shows, and when it can be touched.
class ControlPanelManager : public Sprite {
public:
    enum class State { NORMAL, AUTO_SPINNING, FREE_SPIN_PROMPT, FREE_SPIN_TALLY, FEATURE_GAME };

    static constexpr EventType<> SPIN{"SPIN"};
    static constexpr EventType<> PAYTABLE_OPEN{"PAYTABLE_OPEN"};
    static constexpr EventType<> FEATURE_GAME_PREVIEW_TRIGGER{"FEATURE_GAME_PREVIEW_TRIGGER"};
    static constexpr EventType<> AUDIO_CLICK{"AUDIO_CLICK"};
    static constexpr EventType<> CLOSE_CLICK{"CLOSE_CLICK"};
    static constexpr EventType<> SHOW_CASHIER{"SHOW_CASHIER"};
    // Passed on from the selectors. The second also tells of another bet on each line.
    static constexpr auto START_AUTO_SPIN = ControlPanelAutoSpin::START_AUTO_SPIN;
    static constexpr auto STOP_AUTO_SPIN = ControlPanelAutoSpin::STOP_AUTO_SPIN;
    static constexpr auto TOTAL_LINES_CHANGE = ControlPanelTotalLines::TOTAL_LINES_CHANGE;

    explicit ControlPanelManager(JackpotSlotMachineConfig& config) : config(config) {}

    void setState(State next);
    State state() const { return current; }
    /// The ways out, to silence and to the end of a run always work.
    void setEnabled(bool enabled);

    void setDenominations();
    void setPlayerBalance(const ChipType& balance);
    /// Shown by `updateBalance`.
    void setWinData(const ChipType& balance, const ChipType& win);
    void resetTotalWin();
    /// Not while the wheel still decides.
    void updateBalance();
    void updateAutoSpin(int count) { ctrlAutoSpin->updateAutoSpin(count); }

    std::vector<int> getPaylines() const;
    /// The bet on a line.
    ChipType stakeCT() const { return ctrlBetPerLine->stakeCT().value_or(config.money(0)); }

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
    /// In which states it shows. What isn't listed always does.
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
    /// Nothing until it is known.
    std::optional<ChipType> balanceCT, newWinCT;
};

}  // namespace jackpotslot
