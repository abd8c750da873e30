#pragma once

#include <functional>
#include <set>
#include <vector>

#include "localserver/Guest.h"
#include "localserver/Players.h"

namespace localserver {

/// How many chips a player may bring to a table. Without limits the table plays from the whole balance.
struct BuyIn {
    Chips least = 0, most = 0, usual = 0;
};

struct House;

/// What all tables share: it lets apps in, seats their players and keeps their chips. As it stands it plays
/// no game; one that does overrides the hooks. It can act by itself, too, from `onOpen` on:
///
///     house->after(20, this, [this] { fold(turn); });
class GameTable {
public:
    explicit GameTable(int seats = 1, BuyIn buyIn = {}) : seats(size_t(seats)), buyIn(buyIn) {}
    virtual ~GameTable();

    /// Stands in the house from now on, under the number by which apps ask for it.
    void open(House& where, int number);
    void enter(Guest& guest);
    /// After a lost line the player's seat is still there.
    void comeBack(Guest& guest);
    void leave(Guest& guest);
    void receive(Guest& guest, const boost::json::object& message);
    /// Whoever plays from the whole balance hears that it has changed.
    void tellBalance(const Player& player);

    /// To all apps at the table, but not to those of the one player.
    void broadcast(const boost::json::object& message, const Player* except = nullptr);
    int seatCount() const { return int(seats.size()); }
    /// What the player in this seat plays with.
    virtual Chips& chips(int seat);
    virtual std::string_view currency() const { return "PLAY"; }
    /// What the table is called, when it isn't after its game.
    virtual std::string_view name() const { return ""; }
    /// Where an app that crashed can go on without entering anew, or −1.
    virtual int seatToRejoin(const Player&) const { return -1; }

protected:
    struct Seat {
        Player* player = nullptr;
        bool isPlaying = false;
        Chips chips = 0;
    };

    /// The house is there, and the number.
    virtual void onOpen() {}
    /// An app has come anew, and not after a lost line. Unless the game's app always asks, it is shown the table.
    virtual void onEnter(Guest& guest);
    /// Shows how the table stands to somebody who has come, come back or asked.
    virtual void show(Guest&) {}
    /// Goes on with somebody who has asked, perhaps after a lost line.
    virtual void afterShow(Guest& guest);
    /// Why the player can't have a seat, though it is free; nothing if they can.
    virtual std::string_view refusal(const Player&, int /*seat*/) const { return ""; }
    /// The seat was free and is claimed, or the other way round. Apps aren't told of it, unless the game does.
    virtual void onSeatChanged(int /*seat*/) {}
    /// The player waits for the next hand.
    virtual void onReady(Guest&, int /*seat*/) {}
    /// The player doesn't want the seat any longer.
    virtual void giveUpSeat(int seat) { standUp(seat); }
    /// The player goes. What lies on the felt is settled before the chips of the seat are.
    virtual void onLeave(int /*seat*/) {}
    /// Whatever only this game understands.
    virtual void onMessage(Guest&, std::string_view /*id*/, const boost::json::object& /*message*/) {}

    /// To each app what its player may see.
    void broadcast(const std::function<boost::json::object(const Player&)>& message);
    /// All apps at the table.
    const std::set<Guest*>& audience() const { return guests; }
    /// To this player alone.
    void tell(int seat, const boost::json::object& message);
    /// Whether an app of the player's is at the table.
    bool isHere(int seat) const;
    /// The player's first seat, or −1.
    int seatOf(const Player& player) const;
    bool isPlaying(const Guest& guest) const;

    /// Seats a player with chips of their balance, and tells everybody.
    void sitDown(int seat, Player& player, Chips amount);
    /// Gives the chips back and the seat to others, as when the player leaves.
    void standUp(int seat);

    /// Takes what a player puts at stake. False for more than there is, and then nothing is taken.
    bool stake(int seat, Chips amount);
    void pay(int seat, Chips amount) { chips(seat) += amount; }
    /// Once a round and player, after it is paid. What was won is without the stake that comes back.
    void played(int seat, Chips stake, Chips won);

    /// Waits until the apps have shown the hand, and tells them again when a line has broken meanwhile.
    void endHand();

    House* house = nullptr;
    int number = 0;
    std::vector<Seat> seats;
    const BuyIn buyIn;

private:
    void showAll(Guest& guest);
    void claimSeat(Guest& guest, const boost::json::object& message);
    void joinGame(Guest& guest, const boost::json::object& message);
    void tellWhoSits(int seat);
    /// The number of the seat that the message names, when it belongs to the guest; else −1.
    int ownSeat(const Guest& guest, const boost::json::object& message) const;

    std::set<Guest*> guests;
    /// Those who wait for the next hand, or play it.
    std::set<const Player*> ready;
};

}  // namespace localserver
