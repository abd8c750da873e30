#pragma once

#include "table/BetPanel.h"
#include "table/OptionsPanel.h"
#include "table/TopBar.h"
#include "videopoker/VideoPokerConfig.h"

namespace videopoker {

/// The large button for the next step of the hand, with the cost of the hand.
class SpinButton : public Sprite {
public:
    static constexpr EventType<> SPIN{"SPIN"};

    explicit SpinButton(const VideoPokerTextureManager& textures);

    void setEnabled(bool value) { button->setEnabled(value); }
    void setButtonText(const std::string& text) { caption->setText(text); }
    void updateValue(const std::string& text) { amount->setText(text); }

private:
    std::shared_ptr<TextureButton> button;
    std::shared_ptr<TextFieldFilters> caption, amount;
};

/// All controls except the cards.
class ControlPanelManager : public Sprite {
public:
    static constexpr auto SPIN = SpinButton::SPIN;
    static constexpr EventType<> BETMAX{"BETMAX"};
    static constexpr EventType<> PAYTABLE_OPEN{"PAYTABLE_OPEN"};
    /// The player has changed the number of coins or the value of a coin.
    static constexpr EventType<> BET_CHANGED{"BET_CHANGED"};
    static constexpr auto CLOSE_CLICK = TopBar::QUIT;

    explicit ControlPanelManager(VideoPokerConfig& config) : config(config) {}

    /// Affects everything except the quit button.
    void setEnabled(bool value);
    /// The button also shows the cost of the hand, unless the text is "DRAW".
    void enableDealButton(const std::string& text);
    void disableDealButton() { btnSpin->setEnabled(false); }
    void disableBetControls() { panelBet->setEnabled(false); }
    void handleBetChange();

    void setPlayerBalance(const ChipType& balance) { topBar->setBalance(balance.clientString()); }
    void setWinningHandLabel(const std::string& text) { lblWinningHand->setText(text); }
    /// Shows the win for 10 seconds.
    void showWin();
    void hideWin() { topBar->hideWin(); }
    void updateStatus(const std::string& text) { panelBet->updateStatus(text); }

protected:
    void build() override;

private:
    void addTopBar();
    void addBetPanel();
    void addOptions();
    void change(void (VideoPokerConfig::*move)(int), int by);
    void betMax();
    std::string betText() const;

    VideoPokerConfig& config;
    std::shared_ptr<TopBar> topBar;
    std::shared_ptr<TextField> lblWinningHand;
    std::shared_ptr<BetPanel> panelBet;
    std::shared_ptr<OptionsPanel> panelOptions;
    std::shared_ptr<SpinButton> btnSpin;
};

}  // namespace videopoker
