#pragma once

#include <deque>

#include "localserver/HandRank.h"
#include "localserver/Players.h"

namespace localserver {

/// "4h", and "two pairs, kings and fives".
std::string cardName(int card);
std::string cardNames(std::span<const int> cards);
std::string rankName(const HandRank& rank);

/// What happened at a table in the last hands, as each player saw it.
class HandRecord {
public:
    void begin(std::string hand);
    /// A line for all, or for one player.
    void add(std::string line, const Player* only = nullptr);
    /// A JSON text, as apps want it. Empty for a hand that nobody remembers.
    std::string tell(std::string_view hand, const Player& player) const;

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
