#pragma once

#include <boost/json.hpp>
#include <random>
#include <string>

#include "localserver/Players.h"

namespace localserver {

/// A bonus game of hidden prizes. What each pick reveals is written before the player picks.
struct PickGame {
    std::string name;
    boost::json::object script;
    /// What the player will have found in the end.
    Chips total = 0;
};

/// Rows of boxes with a way up in each, and a jackpot above the last.
PickGame brightmarch(std::mt19937& chance, Chips bet);
/// Four places with a prize or the end behind each of five things.
PickGame cinderpath(std::mt19937& chance, Chips bet);

}  // namespace localserver
