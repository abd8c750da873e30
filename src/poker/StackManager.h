#pragma once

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
    /// Moves the pots to their winners, one after the other, and then clears the table. The winners' balances are
    /// already up to date.
    void moveWinningPots(const std::vector<PotWinners>& winners);
    void destroyAllStacks();

private:
    void award(const PotWinners& winner, double delay);
    TablePosition stackPositionOf(int seatID) const;

    const PokerConfig& config;
    TableManager& table;
    const TablePositions STACKS;
    Pool<PokerChipStack> stacks;
    Timeline awards;
};

}  // namespace poker
