#pragma once

#include "localserver/Client.h"
#include "localserver/Players.h"

namespace localserver {

/// Limits for the chips that a player brings to a table. Without limits, the player bets directly from the balance.
struct BuyIn {
    Chips min = 0, max = 0, standard = 0;
};

struct House;

/// Base class of all tables: manages connections, seats and chips. Derived classes override the hooks to implement a
/// game. From `onOpen` on, a table can also schedule actions:
///
///     house->after(20, this, [this] { fold(turn); });
class GameTable {
public:
    explicit GameTable(int seats = 1, BuyIn buyIn = {}) : seats(size_t(seats)), buyIn(buyIn) {}
    virtual ~GameTable();

    /// Adds the table to the house. Apps connect to it by `number`.
    void open(House& where, int number);
    /// Continues the player's game from an earlier run of the server. Called only for a player's own table.
    virtual void resume(const Player&) {}
    void enter(Client& client);
    /// Handles a reconnect. The player's seat was kept.
    void reconnect(Client& client);
    /// Called when an app has disconnected. Its player keeps the seat.
    virtual void leave(Client& client);
    void receive(Client& client, const boost::json::object& message);
    /// Sends the new balance to players who bet directly from it.
    void sendBalance(const Player& player);
    /// Gives up the player's seats, as if the player had left the table.
    void removePlayer(const Player& player);
    /// Ends the running round and frees all seats, because the house closes.
    virtual void close();
    /// The player's chips that are at this table instead of in the balance, including running bets.
    Chips chipsOf(const Player& player) const;

    /// Sends to all apps at the table except those of the given player.
    void broadcast(const boost::json::object& message, const Player* except = nullptr);
    int seatCount() const { return int(seats.size()); }
    /// The chips that the player in this seat can bet.
    virtual Chips& chips(int seat);
    virtual std::string_view currency() const { return "PLAY"; }
    /// The table's display name; empty for the name of the game.
    virtual std::string_view name() const { return ""; }
    /// Whether a slot tournament has begun at this table and isn't over.
    virtual bool hasUnfinishedTournament() const { return false; }
    /// The seat at which a restarted app can continue without a new buy-in, or −1.
    virtual int seatToRejoin(const Player&) const { return -1; }

protected:
    struct Seat {
        Player* player = nullptr;
        bool isPlaying = false;
        Chips chips = 0;
    };

    /// Called when `house` and `number` are set.
    virtual void onOpen() {}
    /// Called when an app connects, but not when it reconnects. Sends the table's state; override if the game's app
    /// always requests it.
    virtual void onEnter(Client& client);
    /// Sends the table's state to an app that has connected, reconnected or requested it.
    virtual void show(Client&) {}
    /// Continues the game for an app that requested the table's state, possibly after a reconnect.
    virtual void afterShow(Client& client);
    /// The reason why the player can't take this free seat; empty if the player can.
    virtual std::string_view refusal(const Player&, int /*seat*/) const { return ""; }
    /// Replies to an app that reconnects when its player no longer has a seat. By default, the app then joins the table
    /// again, like a new player.
    virtual void onSeatLost(Client& client);
    /// Called when a free seat was claimed or a seat became free. Apps are notified only if the game does so here.
    virtual void onSeatChanged(int /*seat*/) {}
    /// The chips in this seat that the player gets back if the house closes without notice.
    virtual Chips chipsInPlay(int /*seat*/) const { return 0; }
    /// Called when the player is ready for the next hand.
    virtual void onReady(Client&, int /*seat*/) {}
    /// Called when the player gives up the seat.
    virtual void giveUpSeat(int seat) { standUp(seat); }
    /// Called before a player leaves the seat. Running bets must be settled here, because the seat's chips are paid out
    /// next.
    virtual void onLeave(int /*seat*/) {}
    /// Handles messages that only this game knows.
    virtual void onMessage(Client&, std::string_view /*id*/, const boost::json::object& /*message*/) {}

    /// Sends each app the message for its player, for example without the other players' cards.
    void broadcast(const std::function<boost::json::object(const Player&)>& message);
    /// All apps connected to this table.
    const std::set<Client*>& connectedClients() const { return clients; }
    /// Sends to the apps of the player in this seat.
    void sendToSeat(int seat, const boost::json::object& message);
    /// Whether the player in this seat is connected to the table.
    bool isConnected(int seat) const;
    /// The player's first seat, or −1.
    int seatOf(const Player& player) const;
    bool isPlaying(const Client& client) const;

    /// Moves chips from the player's balance to the seat and announces the player.
    void sitDown(int seat, Player& player, Chips amount);
    /// Returns the seat's chips to the balance and frees the seat.
    void standUp(int seat);

    /// Takes a bet from the player's chips. Returns false and takes nothing if the player has too few.
    bool stake(int seat, Chips amount);
    void pay(int seat, Chips amount) { chips(seat) += amount; }
    /// Must be called once per round and player, after the payout. For `won`, see `House::recordRound`.
    void recordRound(int seat, Chips stake, Chips won);

    /// Tells the apps that the hand is over. Reconnecting apps are told again until their player is ready.
    void endHand();

    House* house = nullptr;
    int number = 0;
    std::vector<Seat> seats;
    const BuyIn buyIn;

private:
    /// Adds the connection, and ends earlier ones of the same player. Otherwise, a phone that the player no longer uses
    /// would give up the seat when it is logged out.
    void connect(Client& client);
    void showAll(Client& client);
    void claimSeat(Client& client, const boost::json::object& message);
    void joinGame(Client& client, const boost::json::object& message);
    void announcePlayer(int seat);
    /// The seat number in the message if that seat belongs to the player, otherwise −1.
    int ownSeat(const Client& client, const boost::json::object& message) const;

    std::set<Client*> clients;
    /// Players who are ready for the next hand or are playing it.
    std::set<const Player*> ready;
};

}  // namespace localserver
