#pragma once

#include "blackjack/ChipsManager.h"
#include "blackjack/HandManager.h"
#include "blackjack/SeatManager.h"

namespace blackjack {

/// What became of a hand, or what the player has done with it.
struct ActionUpdate {
    HandKey hand;
    int action;
    /// All that comes back, the stake included; or what was added to it.
    double amount;
    std::optional<ChipType> balance;
};

/// What the player has, and has won in this hand.
struct Totals {
    ChipType balance, win;
};

/// The felt with all that lies on it. It shows what the server tells, one thing after the other.
class TableManager : public Sprite {
public:
    /// A seat was tapped, at any time.
    static constexpr EventType<int> TABLE_SEAT_CLICKED = SeatManager::TABLE_SEAT_CLICKED;
    /// Whoever watches the table sees now what has come of a hand.
    static constexpr EventType<Totals> UPDATE_SHOWN{"UPDATE_SHOWN"};
    /// The player has put more at stake.
    static constexpr EventType<double> STAKE_ADDED{"STAKE_ADDED"};
    /// All is shown: the next hand can begin.
    static constexpr EventType<> SEND_STANDBY_OFF{"SEND_STANDBY_OFF"};

    explicit TableManager(SPBlackJackConfig& config) : config(config) {}

    /// What is still to be shown of the last hand is dropped.
    void startHand();
    /// No seat invites a bet any more, and none is played until a hand is activated.
    void deselectSeats();
    /// The player decides on it.
    void activateHand(const HandKey& hand);
    /// The dealer's hidden card begins the dealer's turn: no seat is played any more.
    void reveal(const SPBlackJackCardModel& card);
    void updateActionFromServer(const ActionUpdate& update);
    void endHandCleanup();
    void updateCardBackColors();

    ChipsManager& chips() { return *chipsManager; }
    HandManager& hands() { return *handManager; }
    /// What the player is asked waits until they have seen all before it.
    SPBlackJackAnimationQue& que() { return animationQue; }

protected:
    void build() override;

private:
    void addFurniture();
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
