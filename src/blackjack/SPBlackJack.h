#pragma once

#include "blackjack/GameControlsManager.h"
#include "blackjack/TableManager.h"

namespace blackjack {

/// What the server asks the player to decide.
struct ActionRequest {
    HandKey hand;
    /// The sum of those allowed.
    int actions = 0;
    /// What a double costs, if it was told anew.
    std::optional<ChipType> doubleBet;
};

/// An amount for a seat. Who declines insurance, gives up a hand or just wants a card has none.
struct SeatStake {
    int seatID;
    std::optional<ChipType> amount;
    int action = 0;
};

/// The whole table: it takes the server's word to the felt and to the controls, and the player's wishes to the server.
class SPBlackJack : public Sprite {
public:
    static constexpr EventType<SeatStake> SEND_BET{"SEND_BET"};
    static constexpr EventType<SeatStake> SEND_ACTION{"SEND_ACTION"};
    static constexpr EventType<SeatStake> SEND_INSURANCE{"SEND_INSURANCE"};
    /// Whether the server is to decline all insurance from now on.
    static constexpr EventType<bool> SEND_AUTO_INSURANCE{"SEND_AUTO_INSURANCE"};
    static constexpr EventType<> SEND_STANDBY_OFF{"SEND_STANDBY_OFF"};

    explicit SPBlackJack(SPBlackJackConfig& config) : config(config) {}

    /// Whoever still watches how chips were lost sees the new ones afterwards.
    void updateBalance(const ChipType& balance);

    // A hand, from the first chip to the last card.
    void startHand();
    void onBetFailed();
    /// That hand is to be played.
    void changeSelectedSeat(const HandKey& hand);
    void askForInsurance(const SeatStake& offer);
    void onInsuranceFailed();
    void askForAction(const ActionRequest& request);
    /// Again when the last answer was refused.
    void showActions();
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

    void showInTurn(void (SPBlackJack::*show)());
    void showInsurance();
    void insure(bool isTaken);
    void setInsuranceOffered(bool isOffered);
    void act(int action, const std::optional<ChipType>& amount = std::nullopt);
    bool canPay(const ChipType& amount) const;
    void onButton(HudButton button);

    SPBlackJackConfig& config;
    std::shared_ptr<Image> felt;
    std::shared_ptr<TableManager> tableManager;
    std::shared_ptr<GameControlsManager> hud;
    /// What isn't decided yet, or may have to be once more.
    std::optional<ActionRequest> requestedActions;
    std::optional<SeatStake> insuranceOffer;
    /// As it was told last.
    std::optional<ChipType> doubleBet;
    /// So far.
    int requests = 0;
};

}  // namespace blackjack
