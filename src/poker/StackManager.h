#pragma once

#include <set>

#include "platform/event/Timeline.h"
#include "poker/PokerChipStack.h"
#include "poker/PokerRecords.h"
#include "poker/TableView.h"

namespace poker {

class TableManager;

/// The players' bets, and what the winners get.
class StackManager : public Sprite {
public:
    StackManager(const PokerConfig& config, const ChipSet& chips, TableManager& table);

    /// Shows what lies before a seat. Nothing leaves it as it is.
    void updateBet(const ChipType& amount, int seatID);
    /// The same for a bet that the server has changed: here nothing takes it away.
    void adjustBet(const ChipType& amount, int seatID);
    PokerChipStack* getStackBySeatID(int seatID) const;
    /// A seat's bet goes with it to another place on the screen.
    void followSeat(int seatID);

    void movePlayerBetsToMainPot();
    /// The pots travel, one after the other, and then the table is cleared.
    void moveWinningPots(const std::vector<PotWinners>& winners);
    void destroyAllStacks();
    /// The server has told since what the seat has. What it was paid is in it, and lands without a word.
    void keepBalance(int seatID) { unpaidSeats.erase(seatID); }

private:
    void award(const PotWinners& winner, double delay);
    void onAwarded(const PotWinners& winner, PokerChipStack* stack);
    TablePlace placeOfSeat(int seatID) const;

    const PokerConfig& config;
    TableManager& table;
    const TablePlaces STACKS;
    Pool<PokerChipStack> stacks;
    Timeline awards;
    /// Whose balance grows when the chips arrive.
    std::set<int> unpaidSeats;
};

}  // namespace poker
