#pragma once

#include <deque>
#include <functional>
#include <map>

#include "localserver/GameTable.h"

namespace localserver {

/// All tables of the house, and the door to them.
class Tables {
public:
    explicit Tables(House& house) : house(house) {}

    /// Gives the number by which an app asks for the table: 1001 and so on, unless it is to be another below that.
    int open(std::unique_ptr<GameTable> table, int type = 0, int number = 0);
    /// The game that is played there.
    int typeOf(int number) const { return types.at(number); }
    GameTable& operator[](int number) { return *tables.at(number); }
    bool has(int number) const { return tables.contains(number); }
    /// The last that an app has entered.
    GameTable& latest() { return *tables.at(entered); }

    /// What a game's type id stands for.
    using MakeTable = std::function<std::unique_ptr<GameTable>()>;
    void offer(int type, MakeTable make) { makers[type] = std::move(make); }
    bool canOpen(int type) const { return makers.contains(type); }
    /// The player's own table of this game, which waits for an app that crashed; 0 when the house has no such game.
    int openFor(int type, const Player& player);

    void receive(Guest& guest, const boost::json::object& message);
    void forget(Guest& guest);
    /// The player has bought chips, or was given some, and can play with them at once.
    void tellBalance(const Player& player);

    /// All that came from apps, oldest first.
    std::vector<boost::json::object> messages() const { return {received.begin(), received.end()}; }
    /// Only those of a kind. There may be thousands of others.
    std::vector<boost::json::object> messages(std::string_view id) const;

    /// While silent, they listen and don't answer, not even to a ping. What the house has to do waits.
    void setSilent(bool silent) { isSilent = silent; }
    bool areSilent() const { return isSilent; }
    void cutLines();
    /// The same in the middle of a message.
    void breakLines();

private:
    void welcome(Guest& guest, const boost::json::object& message);

    House& house;
    std::map<int, std::unique_ptr<GameTable>> tables;
    std::map<int, int> types;
    int entered = 0;
    std::map<int, MakeTable> makers;
    /// By game type and player.
    std::map<std::pair<int, int>, int> owned;
    std::set<Guest*> guests;
    std::deque<boost::json::object> received;
    bool isSilent = false;
};

}  // namespace localserver
