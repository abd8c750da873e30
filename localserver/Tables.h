#pragma once

#include "localserver/GameTable.h"

namespace localserver {

/// All tables of the house. Routes messages between them and the apps.
class Tables {
public:
    explicit Tables(House& house) : house(house) {}

    /// Adds a table and returns its number: the next free one from 1001 on, or `number` if given.
    int open(std::unique_ptr<GameTable> table, int type = 0, int number = 0);
    /// The game type of a table.
    int typeOf(int number) const { return types.at(number); }
    GameTable& operator[](int number) { return *tables.at(number); }
    bool has(int number) const { return tables.contains(number); }
    /// The table that an app has joined last.
    GameTable& latest() { return *tables.at(lastJoined); }

    /// Creates a table for a game type.
    using TableFactory = std::function<std::unique_ptr<GameTable>()>;
    void offer(int type, TableFactory make) { factories[type] = std::move(make); }
    bool canOpen(int type) const { return factories.contains(type); }
    /// The number of the player's own table of this game; it is created on the first call. Returns 0 for an unknown
    /// game.
    int openFor(int type, const Player& player);

    void receive(Client& client, const boost::json::object& message);
    void remove(Client& client);
    /// Notifies the tables that the player's balance has changed outside a game.
    void sendBalance(const Player& player);
    /// Ends all running rounds and frees all seats.
    void close();
    /// The player's chips at all tables.
    Chips chipsOf(const Player& player) const;

    /// All messages from apps, oldest first, up to a limit.
    std::vector<boost::json::object> messages() const { return {received.begin(), received.end()}; }
    /// Only the messages with this id.
    std::vector<boost::json::object> messages(std::string_view id) const;

    /// While silent, the tables receive messages but answer nothing, not even pings. Scheduled functions are postponed.
    void setSilent(bool silent) { isSilent = silent; }
    bool areSilent() const { return isSilent; }
    void disconnectAll();
    /// Closes all connections in the middle of a message.
    void disconnectAllDuringMessage();

private:
    void welcome(Client& client, const boost::json::object& message);

    House& house;
    std::map<int, std::unique_ptr<GameTable>> tables;
    std::map<int, int> types;
    int lastJoined = 0;
    std::map<int, TableFactory> factories;
    /// The key is game type and player id.
    std::map<std::pair<int, int>, int> owned;
    std::set<Client*> clients;
    std::deque<boost::json::object> received;
    bool isSilent = false;
};

}  // namespace localserver
