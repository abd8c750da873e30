#pragma once

#include "poker/PokerEvent.h"
#include "poker/PokerLayout.h"
#include "poker/PokerSeat.h"
#include "poker/PokerSeatPopup.h"

namespace poker {

/// All seats around the table, and the popup over them.
class SeatManager : public Sprite {
public:
    explicit SeatManager(PokerConfig& config);

    /// In the order of the server's numbers.
    std::vector<std::shared_ptr<PokerSeat>> playerSeats;
    /// Where a seat stands, by its screen slot.
    const TablePlaces SEATS;

    // Null when there is none.
    PokerSeat* getSeatByID(int id) const;
    PokerSeat* getSeatByVisualID(int slot) const;
    PokerSeat* getSeatByName(const std::string& name) const;
    /// Of all who sit here.
    std::vector<std::string> getAllSeatNames() const;
    std::map<std::string, bool> getAllSeatNamesAsDictionary() const;

    /// Whoever has no seat may take one of those that are free.
    void enableOpenSeats();
    void disableOpenSeats();
    /// One that a tap could take, by chance; −1 without any.
    int pickOpenSeat() const;
    /// Nobody can sit down any more, and the player would like to.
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

    /// The shop is open.
    void addVirtualItems();
    void updateVirtualGoods(const PlayerGoods& goods);

    /// Everybody gets up: the player goes to another table.
    void clearForMoveTable();
    /// At a fast-fold table everybody else slides away, and the player waits where he sits.
    void clearForRushMoveTable();
    /// The next table's players slide in.
    void moveRushTableOnscreen();

    /// The place at the lower edge where a fast-fold player always sits; −1 at tables of other sizes.
    int rushHomeSlot() const;

private:
    void showPopup(int id);
    void setFreeSeats(int status);
    PokerSeat* ownSeat() const { return getSeatByID(config.playerSeatID); }

    PokerConfig& config;
    std::shared_ptr<PokerSeatPopup> popup;
    /// Stands for the player while the fast-fold table changes.
    std::shared_ptr<PokerSeat> rushSeat;
};

}  // namespace poker
