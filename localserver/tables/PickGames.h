#pragma once

#include <random>

#include "localserver/Players.h"

namespace localserver {

/// A bonus game in which the player reveals hidden prizes. The result of each pick is fixed in advance.
struct PickGame {
    std::string name;
    boost::json::object script;
    /// The sum of all prizes that the player will reveal.
    Chips total = 0;
};

/// Levels with several boxes each. One box per level leads to the next level; the last level is a jackpot.
PickGame brightmarch(std::random_device& chance, Chips bet);
/// Four levels with five items each. An item contains a prize or ends the game.
PickGame cinderpath(std::random_device& chance, Chips bet);

}  // namespace localserver
