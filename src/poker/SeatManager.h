#pragma once

#include "poker/PokerEvent.h"
#include "poker/PokerLayout.h"
#include "poker/PokerSeat.h"
#include "poker/PokerSeatPopup.h"

namespace poker {

/// All seats of the table, and the popup for the seats of other players.
class SeatManager : public Sprite {
public:
    explicit SeatManager(PokerConfig& config);

    /// In the order of the server's numbers.
    std::vector<std::shared_ptr<PokerSeat>> playerSeats;
    /// The positions of the seats, by screen slot.
    const TablePositions SEATS;

    // Null if there is none.
    PokerSeat* getSeatByID(int id) const;
    PokerSeat* getSeatByVisualID(int slot) const;
    PokerSeat* getSeatByName(const std::string& name) const;
    std::vector<std::string> getAllSeatNames() const;
    std::map<std::string, bool> getAllSeatNamesAsDictionary() const;

    /// Offers the free seats, unless the player already has one.
    void enableOpenSeats();
    void disableOpenSeats();
    /// A random free seat, or −1 if there is none.
    int pickOpenSeat() const;
    /// True if all seats are taken and the player has none. Always false at fast-fold tables.
    bool isTableFull() const;

    void showAllSeats();
    void hideAllSeats();
    void hideAllPlayerTimers();
    void clearAllSeats();
    void dimAllCards();
    void updateTimeBank(const SeatTime& bank);
    void hideTimeBanks();

    void updatePlayerNotes(const std::vector<PlayerNote>& notes);
    void updateSinglePlayerNote(const PlayerNote& note);
    void deletePlayerNotes(const std::string& name);

    /// Called when the gift catalogue is loaded.
    void addVirtualItems();
    void updateVirtualGoods(const PlayerGoods& goods);

    /// Closes all seats, because the player moves to another table.
    void clearForMoveTable();
    /// For fast-fold tables: moves the other players' seats off the stage. The player's own seat stays visible.
    void clearForRushMoveTable();
    /// Moves the seats of the next fast-fold table onto the stage.
    void moveRushTableOnscreen();

    /// The slot at the lower edge where the player always sits at a fast-fold table. −1 for tables without such a slot.
    int rushHomeSlot() const;

private:
    void showPopup(int id);
    void setFreeSeats(int status);
    PokerSeat* ownSeat() const { return getSeatByID(config.playerSeatID); }

    PokerConfig& config;
    std::shared_ptr<PokerSeatPopup> popup;
    /// Shown in place of the player's own seat while the fast-fold table changes.
    std::shared_ptr<PokerSeat> rushSeat;
};

}  // namespace poker
