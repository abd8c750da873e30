#pragma once

#include "poker/ActionButton.h"
#include "poker/PokerBetSlider.h"
#include "poker/PokerEvent.h"
#include "shell/Dialog.h"

namespace poker {

class ControlsManager;

/// What a player acts with in his turn. The server says what he may do and for how much; a tap tells it what he does.
class ControlsActions : public Sprite {
public:
    ControlsActions(PokerConfig& config, ControlsManager& controlPanelManager);

    /// The same offer comes again when the server has refused an answer.
    void updateUserPossibleActions(const std::vector<PlayerAction>& actions);
    /// One of them by itself, by its action's code.
    void showActionButton(int code, bool isEnabled = true, const std::optional<ChipType>& amount = std::nullopt);
    void hideActionButton(int code);
    /// Checks, or folds to a bet, for a player who wants that.
    void checkSendFoldToAnyBet();
    void requestBlindFromPlayer(const BlindRequest& request);
    /// The blind or ante that the player is being asked for, if any.
    void postAskedBlind();
    void askPlayerToShowCards(bool lose = false, bool win = false);

    // In whole seconds.
    void showTimeBank(int seconds);
    void updateTimeBank(const SeatTime& bank);
    void stopTimeBank();

    void hideAllControls();
    void hideAllBlindsButtons();
    /// Those of a turn, with the slider and the time bank.
    void hideAllActionButtons();
    /// Whether to show the cards.
    void hideHandWinLose();
    void showBettingSlider(const ChipType& min, const ChipType& max, const ChipType& increment, const ChipType& pot) {
        betSlider->enable(min, max, increment, pot);
    }
    void hideBettingSlider() { betSlider->disable(); }

    /// The server waits for the player.
    bool isActionPending = false;

private:
    using ButtonPtr = std::shared_ptr<ActionButton>;
    /// By its amount, a bet can be another action than its button says: all-in, or a double one.
    struct Wager {
        const ButtonPtr button;
        int code = PlayerAction::PA_None;
        std::optional<PlayerAction> special;
    };
    struct WagerKinds {
        int plain, allIn, doubled;
    };

    /// The colour says what a tap means.
    static constexpr const char *STAY = "Poker_StayButton_", *FOLD = "Poker_FoldButton_", *WAGER = "Poker_WagerButton_",
                                *WAIT = "Poker_ActionButton_";
    ButtonPtr addButton(const char* entry, const char* pictures, std::function<void()> onClicked);
    void addBlindButton(const char* entry, int type);

    /// Null for an action without one.
    ButtonPtr buttonOf(int code) const;
    void offerToStay(const std::vector<PlayerAction>& actions);
    void offerWager(Wager& wager, const WagerKinds& kinds, const std::vector<PlayerAction>& actions);
    static void show(const ButtonPtr& button, const std::optional<ChipType>& amount = std::nullopt);
    static void hide(const ButtonPtr& button);
    void clear();

    void send(int code, std::optional<ChipType> amount = std::nullopt);
    void sendWager(const Wager& wager);
    void postBlind(int type);
    void showCards(bool isShown);
    void onFold(int code);
    void fold(int code);
    void countDown();

    PokerConfig& config;
    ControlsManager& controlPanelManager;

    // From the lowest to the topmost.
    const ButtonPtr btnCheckFold, btnShowCards, btnMuckCards, btnWaitForBlind;
    Wager raise, bet;
    /// By their types.
    std::map<int, ButtonPtr> blinds;
    ButtonPtr btnBringIn, btnFoldAndShow, btnFold, btnCheck, btnCall;
    /// Not in every layout.
    std::shared_ptr<TimeBankButton> btnTimeBank;
    std::shared_ptr<TextField> txtWinLose;
    std::shared_ptr<PokerBetSlider> betSlider;

    int callCode = PlayerAction::PA_Call;
    bool isCheckRequested = false;
    /// Fold to any bet has answered the offer already.
    bool isAnswered = false;
    SeatTime runningBank{};
    DialogHandle freeCheckQuestion;
};

}  // namespace poker
