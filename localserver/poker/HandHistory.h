#pragma once

#include "localserver/HandRank.h"
#include "localserver/Players.h"

namespace localserver {

/// Short card names such as "4h", and descriptions such as "two pair, kings and fives".
std::string cardName(int card);
std::string cardNames(std::span<const int> cards);
std::string rankName(const HandRank& rank);

/// The log of the last hands at a table, for the app's hand history.
class HandHistory {
public:
    void begin(std::string hand);
    /// Adds a line for all players, or for only one.
    void add(std::string line, const Player* only = nullptr);
    /// The hand's log for this player, as the JSON text that apps expect. Empty for an unknown hand.
    std::string toJson(std::string_view hand, const Player& player) const;

private:
    struct Line {
        std::string text;
        const Player* only;
    };
    struct Hand {
        std::string id;
        std::vector<Line> lines;
    };
    std::deque<Hand> hands;
};

}  // namespace localserver
