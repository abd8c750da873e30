#pragma once

#include <random>

#include "localserver/SimulatedPlayers.h"
#include "localserver/poker/PokerHand.h"

namespace localserver {

/// A simulated poker player.
struct Bot {
    Bot(const BotProfile& profile, std::mt19937& chance);

    /// Chooses an action. Uses only the player's own cards and the board.
    PokerHand::Move decide(const PokerHand& hand, std::mt19937& chance) const;

    Player player;
    /// The probabilities of a bet or raise with a strong hand and of a bluff, and how much a hand's value must exceed
    /// its pot odds for a call.
    double betting, raising, bluffing, caution;
};

/// Adds a simulated player who isn't in the list yet.
Player& addBot(std::list<Bot>& bots, std::mt19937& chance);

/// The share of the pot that the seat's hand wins on average against `others` unknown hands, estimated from random
/// deals.
double shareOf(const PokerHand& hand, int seat, int others, int deals, std::mt19937& chance);

}  // namespace localserver
