#pragma once

#include "blackjack/GameControlsManager.h"
#include "blackjack/TableManager.h"

namespace blackjack {

/// A decision that the server requests from the player.
struct ActionRequest {
    HandKey hand;
    /// The sum of the allowed `Action` values.
    int actions = 0;
    /// The cost of doubling down, if the request contains it.
    std::optional<ChipType> doubleBet;
};

/// A bet or decision for a seat. There is no amount if the player surrenders or declines insurance.
struct SeatStake {
    int seatID;
    std::optional<ChipType> amount;
    int action = 0;
};

/// The whole game: forwards server events to the table and the controls, and dispatches the player's decisions.
class SPBlackJack : public Sprite {
public:
    static constexpr EventType<SeatStake> SEND_BET{"SEND_BET"};
    static constexpr EventType<SeatStake> SEND_ACTION{"SEND_ACTION"};
    static constexpr EventType<SeatStake> SEND_INSURANCE{"SEND_INSURANCE"};
    /// Whether the server should decline all insurance from now on.
    static constexpr EventType<bool> SEND_AUTO_INSURANCE{"SEND_AUTO_INSURANCE"};
    static constexpr EventType<> SEND_STANDBY_OFF{"SEND_STANDBY_OFF"};

    explicit SPBlackJack(SPBlackJackConfig& config) : config(config) {}

    /// The displayed balance changes after the queued animations.
    void updateBalance(const ChipType& balance);

    // The steps of a hand, in order.
    void startHand();
    void onBetFailed();
    /// The server has selected the hand to be played next.
    void changeSelectedSeat(const HandKey& hand);
    void askForInsurance(const SeatStake& offer);
    void onInsuranceFailed();
    void askForAction(const ActionRequest& request);
    /// Also called when the server has refused the last action.
    void showActions();
    /// Called when the server sits the player out. Before the deal, the player can return with a bet.
    void hideAllControls();
    void endHand();

    TableManager& table() { return *tableManager; }

protected:
    void build() override;

private:
    void addBackground();
    void listenToTable();
    void listenToControls();
    void toggleFelt();
    void toggleCardBacks();

    void showBettingControls();
    void placeChip(int seatID);
    void deal();

    void showAfterAnimations(void (SPBlackJack::*show)());
    void showInsurance();
    void answerInsuranceOffer(bool isTaken);
    void setInsuranceOffered(bool isOffered);
    void act(int action, const std::optional<ChipType>& amount = std::nullopt);
    /// Shows a message and returns false if the player has fewer chips.
    bool checkBalance(const ChipType& amount) const;
    void onButton(HudButton button);

    SPBlackJackConfig& config;
    std::shared_ptr<Image> felt;
    std::shared_ptr<TableManager> tableManager;
    std::shared_ptr<GameControlsManager> hud;
    /// The last requests. They are kept after the answer, because the server may refuse it.
    std::optional<ActionRequest> requestedActions;
    std::optional<SeatStake> insuranceOffer;
    /// The last cost of doubling down that the server has sent.
    std::optional<ChipType> doubleBet;
    /// Counts the requests, to detect outdated ones.
    int requests = 0;
};

}  // namespace blackjack
