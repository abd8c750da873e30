#pragma once

#include "blackjack/ChipsManager.h"
#include "blackjack/HandManager.h"
#include "blackjack/SeatManager.h"

namespace blackjack {

/// The result of a hand, or an action of the player.
struct ActionUpdate {
    HandKey hand;
    int action;
    /// The chips that the player gets back, including the bet, or the chips that were added to the bet.
    double amount;
    std::optional<ChipType> balance;
};

/// The player's balance, and the chips won in this hand.
struct Totals {
    ChipType balance, win;
};

/// The table with its seats, cards and chips. It shows the server's updates one after the other.
class TableManager : public Sprite {
public:
    /// Dispatched for every tap, even while no bets are accepted.
    static constexpr EventType<int> TABLE_SEAT_CLICKED = SeatManager::TABLE_SEAT_CLICKED;
    /// Dispatched when the table starts to show an update, with the new amounts.
    static constexpr EventType<Totals> UPDATE_SHOWN{"UPDATE_SHOWN"};
    /// The player's bets have increased by this amount during the hand.
    static constexpr EventType<double> STAKE_ADDED{"STAKE_ADDED"};
    /// All animations of the hand are finished, so the next hand can begin.
    static constexpr EventType<> SEND_STANDBY_OFF{"SEND_STANDBY_OFF"};

    explicit TableManager(SPBlackJackConfig& config) : config(config) {}

    /// Cancels the remaining animations of the last hand.
    void startHand();
    /// Hides the prompts immediately. The highlight is removed after the queued animations.
    void deselectSeats();
    /// Highlights the hand that the player has to decide on.
    void activateHand(const HandKey& hand);
    /// Turns up a card. If it is the dealer's, the seats' highlight is removed, because the dealer's turn begins.
    void reveal(const SPBlackJackCardModel& card);
    void updateActionFromServer(const ActionUpdate& update);
    void endHandCleanup();
    void updateCardBackColors();

    ChipsManager& chips() { return *chipsManager; }
    HandManager& hands() { return *handManager; }
    /// Requests to the player are queued here, too, so that they appear after all earlier animations.
    SPBlackJackAnimationQue& que() { return animationQue; }

protected:
    void build() override;

private:
    void addShoeAndTray();
    void showStakes(const ActionUpdate& update);
    void showResult(const ActionUpdate& update);
    void handFinished();

    SPBlackJackConfig& config;
    SPBlackJackAnimationQue animationQue;
    std::shared_ptr<MovieClip> dealerShoe, discard;
    std::shared_ptr<SeatManager> seatManager;
    std::shared_ptr<HandManager> handManager;
    std::shared_ptr<ChipsManager> chipsManager;
    double totalWin = 0;
};

}  // namespace blackjack
