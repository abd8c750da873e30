#pragma once

#include <set>

#include "platform/event/Timeline.h"
#include "poker/PokerChipStack.h"
#include "poker/PokerRecords.h"
#include "poker/TableView.h"

namespace poker {

class TableManager;

/// The chips of the players' bets, and of the pots on their way to the winners.
class StackManager : public Sprite {
public:
    StackManager(const PokerConfig& config, const ChipSet& chips, TableManager& table);

    /// Sets the bet in front of a seat. An amount of 0 changes nothing.
    void updateBet(const ChipType& amount, int seatID);
    /// The same for a bet that the server has changed. Here, 0 removes the bet.
    void adjustBet(const ChipType& amount, int seatID);
    PokerChipStack* getStackBySeatID(int seatID) const;
    /// Moves a seat's bet after the seat has moved to another slot.
    void followSeat(int seatID);

    void movePlayerBetsToMainPot();
    /// Moves the pots to their winners, one after the other, and then clears the table.
    void moveWinningPots(const std::vector<PotWinners>& winners);
    void destroyAllStacks();
    /// Called when the server has sent a new balance for the seat. It includes the winnings, so the balance doesn't
    /// change when their chips arrive.
    void keepBalance(int seatID) { unpaidSeats.erase(seatID); }

private:
    void award(const PotWinners& winner, double delay);
    void onAwarded(const PotWinners& winner, PokerChipStack* stack);
    TablePosition stackPositionOf(int seatID) const;

    const PokerConfig& config;
    TableManager& table;
    const TablePositions STACKS;
    Pool<PokerChipStack> stacks;
    Timeline awards;
    /// Seats whose balance is updated when the chips arrive.
    std::set<int> unpaidSeats;
};

}  // namespace poker
