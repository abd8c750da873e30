#pragma once

#include "blackjack/ChipBettingUI.h"
#include "blackjack/ChipsManager.h"
#include "blackjack/PanelOptions.h"
#include "table/TopBar.h"

namespace blackjack {

/// The buttons for bets and decisions.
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

/// The player's controls: the top bar with the amounts, the options, the chip selection, and the buttons. Only the
/// buttons that can be used now are visible.
class GameControlsManager : public Sprite {
public:
    static constexpr EventType<HudButton> BUTTON_CLICK{"BUTTON_CLICK"};

    explicit GameControlsManager(SPBlackJackConfig& config) : config(config) {}

    ChipType selectedChip() const { return carousel->selectedChip(); }
    void setBalance(const ChipType& amount) { topBar->setBalance(amount.clientString()); }
    void setTotalWin(const ChipType& amount) { topBar->setTotalWin(amount.clientString()); }
    /// The sum of all bets in this hand.
    void setTotalBet(double hundredths);
    void addBetValue(double hundredths) { setTotalBet(totalBet + hundredths); }
    /// Applies the selected table colour.
    void updateHudColor();

    void startHand();
    void showBettingControls(const ChipsManager& chips);
    /// `actions` is a sum of `Action` values. The split button is placed over the seat.
    void showGameActionControls(int actions, int seatID);
    /// If the player has chosen an answer for all hands, sends it without asking.
    void showInsuranceActionControls(bool hasSeveralHands);
    /// Discards the answer for all hands, so that the player is asked again.
    void clearInsuranceAnswer();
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
    /// The answer for all hands, valid until the next deal.
    std::optional<bool> insuranceAnswer;
};

}  // namespace blackjack
