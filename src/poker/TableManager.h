#pragma once

#include "poker/CardManager.h"
#include "poker/CommunityCardManager.h"
#include "poker/DealerButtonManager.h"
#include "poker/GiftManager.h"
#include "poker/MuckCardManager.h"
#include "poker/PotManager.h"
#include "poker/StackManager.h"

namespace poker {

/// The seats, cards, chips and gifts at the table. Shows what the server sends, and contains no rules of the game.
///
/// Seats have the server's numbers. On the screen, each seat has a slot. The player can rotate the table, which changes
/// the slots of all seats.
class TableManager : public Sprite {
public:
    explicit TableManager(PokerConfig& config);

    // Seats.
    void seatHumanPlayer(const HumanPlayer& player);
    void seatPlayer(const SeatedPlayer& player);
    void updateSeatName(const SeatName& seat);
    void updateSeatBalance(const SeatAmount& seat);
    void updateSeatStatus(const SeatState& seat);
    void openSeat(int seatID);
    void closeSeat(int seatID);
    void reserveSeat(int seatID);
    void handlePlayerSitInOut(const SeatSitOut& seat);

    // Turns.
    void setActivePlayer(int seatID);
    void setTimer(const SeatTime& timeout);
    void showTimer(const TurnWarning& warning);
    void handlePlayerAction(const SeatAction& action);
    void postBlindFromOpponent(const PostedBlind& blind);
    void moveDealerButton(int seatID);

    // Cards.
    void dealHand(const std::vector<DealtCard>& cards) { cardManager->dealHand(cards); }
    void dealCommunityCard(const BoardCard& card);
    void updatePlayerCards(const SeatCards& cards);
    void showHoleCards(const ShownCard& card);
    void showWinningHand(const std::vector<WinningCard>& cards);
    void foldHand(int seatID);
    void foldAllHands();

    void updateSeatBet(const SeatAmount& bet) { stackManager->adjustBet(bet.balance, bet.seatID); }

    // Between rounds, hands and tables.
    void endRoundCleanUp();
    void endHandCleanUp();
    void clearForMoveTable();
    void clearForRushMoveTable();
    void moveRushTableOnscreen();

    // Gifts.
    void updateVirtualGood(const std::string& gift, int seatID);
    void handleBuyingVirtualGoods(const GiftPurchase& purchase);

private:
    const ChipSet chips;

public:
    // In drawing order, from back to front.
    const std::shared_ptr<MuckCardManager> muckManager;
    const std::shared_ptr<DealerButtonManager> buttonManager;
    const std::shared_ptr<CommunityCardManager> communityCardManager;
    const std::shared_ptr<SeatManager> seatManager;
    const std::shared_ptr<PotManager> potManager;
    const std::shared_ptr<StackManager> stackManager;
    const std::shared_ptr<CardManager> cardManager;
    /// Null if the table has no gift shop.
    std::shared_ptr<GiftManager> giftManager;

private:
    void updatePlayerAction(int seatID, int code);
    void sitMeHere(int slot);
    void takeNote(int slot);

    PokerConfig& config;
    PokerSeat* activeSeat = nullptr;
    /// Folded hands that are about to move to the middle of the table.
    Timeline mucks;
};

}  // namespace poker
