#pragma once

#include <set>
#include <vector>

#include "localserver/Guest.h"
#include "localserver/Players.h"

namespace localserver {

/// How many chips a player may bring to a table. Without limits the table plays from the whole balance.
struct BuyIn {
    Chips least = 0, most = 0, usual = 0;
};

/// What all tables share: it lets apps in, seats their players and keeps their chips. As it stands it plays
/// no game; one that does overrides the hooks.
class GameTable {
public:
    explicit GameTable(int seats = 1, BuyIn buyIn = {}) : seats(size_t(seats)), buyIn(buyIn) {}
    virtual ~GameTable() = default;

    void enter(Guest& guest);
    /// After a lost line the player's seat is still there.
    void comeBack(Guest& guest);
    void leave(Guest& guest);
    void receive(Guest& guest, const boost::json::object& message);

    void broadcast(const boost::json::object& message);
    int seatCount() const { return int(seats.size()); }
    /// What the player in this seat plays with.
    virtual Chips& chips(int seat);
    virtual std::string_view currency() const { return "PLAY"; }
    /// An app at the table has said something, if only that it is still there.
    virtual void onSign(Guest&) {}

protected:
    struct Seat {
        Player* player = nullptr;
        bool isPlaying = false;
        Chips chips = 0;
    };

    /// An app has come anew, and not after a lost line.
    virtual void onEnter(Guest&) {}
    /// Shows how the table stands to somebody who has come, come back or asked.
    virtual void show(Guest&) {}
    /// Goes on with a player whose line had broken.
    virtual void afterShow(Guest& guest);
    /// The player waits for the next hand.
    virtual void onReady(Guest&, int /*seat*/) {}
    /// Whatever only this game understands.
    virtual void onMessage(Guest&, std::string_view /*id*/, const boost::json::object& /*message*/) {}

    /// Takes what a player puts at stake. False for more than there is, and then nothing is taken.
    bool stake(int seat, Chips amount);
    /// What a hand brought. What is more than the stake that comes back counts for the player's records.
    void pay(int seat, Chips amount, Chips stake = 0);

    /// Waits until the apps have shown the hand, and tells them again when a line has broken meanwhile.
    void endHand();

    std::vector<Seat> seats;
    const BuyIn buyIn;

private:
    bool isPlaying(const Guest& guest) const;
    void showAll(Guest& guest);
    void claimSeat(Guest& guest, const boost::json::object& message);
    void joinGame(Guest& guest, const boost::json::object& message);
    void seatPlayer(Guest& guest, const Seat& seat);
    void freeSeat(Guest& guest, const boost::json::object& message);
    /// The seat that the message names, when it belongs to the guest.
    Seat* seatOf(const Guest& guest, const boost::json::object& message);

    std::set<Guest*> guests;
    /// Those who wait for the next hand, or play it.
    std::set<const Player*> ready;
};

}  // namespace localserver
