#pragma once

#include "poker/ActionButton.h"
#include "poker/PokerBetSlider.h"
#include "poker/PokerEvent.h"
#include "shell/Dialog.h"

namespace poker {

class ControlsManager;

/// The buttons for the player's turn. The server sends the possible actions and their limits. A tap sends the chosen
/// action.
class ControlsActions : public Sprite {
public:
    ControlsActions(PokerConfig& config, ControlsManager& controlPanelManager);

    /// Shows the buttons for these actions. Called again with the same actions if the server rejected the player's
    /// choice.
    void updateUserPossibleActions(const std::vector<PlayerAction>& actions);
    /// `code` is a `PlayerAction::Code`.
    void showActionButton(int code, bool isEnabled = true, const std::optional<ChipType>& amount = std::nullopt);
    void hideActionButton(int code);
    /// If "fold to any bet" is on, checks if that is possible, and folds otherwise.
    void checkSendFoldToAnyBet();
    void requestBlindFromPlayer(const BlindRequest& request);
    /// Posts the blind or ante that the server is asking for, if any.
    void postRequestedBlind();
    void askPlayerToShowCards(bool lose = false, bool win = false);

    // Times are in whole seconds.
    void showTimeBank(int seconds);
    void updateTimeBank(const SeatTime& bank);
    void stopTimeBank();

    /// Whether the controls for calls, bets and raises react to taps.
    void setBetsTouchable(bool value);
    void hideAllControls();
    void hideAllBlindsButtons();
    /// Hides the buttons of the turn, the slider and the time bank.
    void hideAllActionButtons();
    /// Hides the question whether to show the cards.
    void hideHandWinLose();
    void showBettingSlider(const ChipType& min, const ChipType& max, const ChipType& increment, const ChipType& pot) {
        betSlider->enable(min, max, increment, pot);
    }
    void hideBettingSlider() { betSlider->disable(); }

    /// The server is waiting for the player's action.
    bool isActionPending = false;

private:
    using ButtonPtr = std::shared_ptr<ActionButton>;
    /// A bet or raise button. If the chosen amount is that of `special` (all-in or double), that action is sent instead
    /// of `code`.
    struct Wager {
        const ButtonPtr button;
        int code = PlayerAction::PA_None;
        std::optional<PlayerAction> special;
    };
    struct WagerCodes {
        int plain, allIn, doubled;
    };

    /// Pictures of the buttons. The colour shows the kind of action.
    static constexpr const char *STAY = "Poker_StayButton_", *FOLD = "Poker_FoldButton_", *WAGER = "Poker_WagerButton_",
                                *WAIT = "Poker_ActionButton_";
    ButtonPtr addButton(const char* entry, const char* pictures, std::function<void()> onClicked);
    void addBlindButton(const char* entry, int type);

    /// Null for an action without a button.
    ButtonPtr buttonOf(int code) const;
    void showPlainActions(const std::vector<PlayerAction>& actions);
    void showWager(Wager& wager, const WagerCodes& codes, const std::vector<PlayerAction>& actions);
    static void show(const ButtonPtr& button, const std::optional<ChipType>& amount = std::nullopt);
    static void hide(const ButtonPtr& button);
    void clear();

    void send(int code, std::optional<ChipType> amount = std::nullopt);
    void sendWager(const Wager& wager);
    void postBlind(int type);
    void showCards(bool isShown);
    bool canCheck() const { return btnCheck->isVisible() || btnCheckFold->isVisible(); }
    void onFold(int code);
    void fold(int code);
    void countDown();

    PokerConfig& config;
    ControlsManager& controlPanelManager;

    // In drawing order, from back to front.
    const ButtonPtr btnCheckFold, btnShowCards, btnMuckCards, btnWaitForBlind;
    Wager raise, bet;
    /// The buttons for blinds and antes, by `BlindType`.
    std::map<int, ButtonPtr> blinds;
    ButtonPtr btnBringIn, btnFoldAndShow, btnFold, btnCheck, btnCall;
    /// Null if the layout has no such button.
    std::shared_ptr<TimeBankButton> btnTimeBank;
    std::shared_ptr<TextField> txtWinLose;
    std::shared_ptr<PokerBetSlider> betSlider;

    int callCode = PlayerAction::PA_Call;
    /// "Fold to any bet" has already answered the current offer.
    bool isAutoAnswered = false;
    SeatTime runningTimeBank{};
    OwnedDialog freeCheckQuestion;
};

}  // namespace poker
