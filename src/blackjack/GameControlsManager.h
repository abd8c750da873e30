#pragma once

#include "blackjack/ChipBettingUI.h"
#include "blackjack/ChipsManager.h"
#include "blackjack/PanelOptions.h"
#include "table/TopBar.h"

namespace blackjack {

/// What stands for a button along the table's edge.
enum class HudButton {
    REBET_AND_DEAL,
    DOUBLE_AND_DEAL,
    PLAY_ALL,
    DEAL,
    DOUBLE_BETS,
    UNDO,
    CLEAR_ALL,
    STAND,
    HIT,
    SURRENDER,
    DOUBLE_DOWN,
    SPLIT,
    INS_YES,
    INS_NO,
    INS_YES_ALL,
    INS_NO_ALL,
    INS_NEVER
};

/// What the player holds on to: the bar with the amounts, the chips to bet with, and of all buttons those that can be
/// used now.
class GameControlsManager : public Sprite {
public:
    static constexpr EventType<HudButton> BUTTON_CLICK{"BUTTON_CLICK"};

    explicit GameControlsManager(SPBlackJackConfig& config) : config(config) {}

    ChipType selectedChip() const { return carousel->selectedChip(); }
    void setBalance(const ChipType& amount) { topBar->setBalance(amount.clientString()); }
    void setTotalWin(const ChipType& amount) { topBar->setTotalWin(amount.clientString()); }
    /// What was staked in this hand so far.
    void setTotalBet(double hundredths);
    void addBetValue(double hundredths) { setTotalBet(totalBet + hundredths); }
    /// In the table's colour.
    void updateHudColor();

    void startHand();
    void showBettingControls(const ChipsManager& chips);
    /// The split stands over the hand that it splits.
    void showGameActionControls(int actions, int seatID);
    /// Or answers by itself, when the player has done so for all hands.
    void showInsuranceActionControls(bool hasSeveralHands);
    /// The player has to be asked again.
    void forgetInsuranceAnswer();
    void hideAllControls();

protected:
    void build() override;

private:
    void addLimits();
    void addButtons();
    void addTopBar();
    void onButton(HudButton button);
    void answerInsurance();
    void show(std::initializer_list<std::pair<HudButton, bool>> buttons);

    SPBlackJackConfig& config;
    std::shared_ptr<PanelOptions> options;
    std::shared_ptr<TopBar> topBar;
    std::shared_ptr<ChipBettingUI> carousel;
    std::map<HudButton, std::shared_ptr<TextureButton>> buttons;
    double totalBet = 0;
    /// For the rest of the hand.
    std::optional<bool> insuranceAnswer;
};

}  // namespace blackjack
