#pragma once

#include <deque>
#include <string>
#include <string_view>

namespace localserver {

/// Hundredths of a play chip.
using Chips = int64_t;

/// As tables write it.
boost::json::object toJson(Chips chips);

struct Player {
    int id = 0;
    std::string name;
    /// What an app shows instead of the player's password, once it is signed in.
    std::string session;
    int avatar = 1;
    Chips balance = 0;
};

class Players {
public:
    Player& add(std::string name, Chips balance);
    Player* findBySession(std::string_view session);

private:
    /// Tables and services point at players, so nobody ever moves.
    std::deque<Player> players;
};

}  // namespace localserver
