#pragma once

#include <random>

#include "localserver/People.h"
#include "localserver/poker/PokerHand.h"

namespace localserver {

/// One of the house's own people at a poker table.
struct Regular {
    Regular(const PokerFace& face, std::mt19937& chance);

    /// What they do when it is their turn. They see their own cards, and the board.
    PokerHand::Move decide(const PokerHand& hand, std::mt19937& chance) const;

    Player player;
    /// How often they bet and raise with a strong hand, and bet with none; how much better than its price a hand must
    /// be for them.
    double betting, raising, bluffing, caution;
};

/// The part of the pot that a seat's cards win, in as many random deals, against so many unknown hands.
double shareOf(const PokerHand& hand, int seat, int others, int deals, std::mt19937& chance);

}  // namespace localserver
