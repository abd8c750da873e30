#pragma once

#include "localserver/House.h"

namespace localserver {

// What comes to a player beside what the games pay. Chips are there before anybody tells of them.

/// The player has just come to a new level.
void rewardLevel(Player& player);
/// A round has just been counted: there may be a badge, a piece of the puzzle or a gift in it.
void rewardRound(const House& house, Player& player, Chips stake);

/// A friend has sent chips.
void receiveGift(Player& player, std::string_view sender);

/// A puzzle that isn't finished in time is over.
void endLatePuzzle(const House& house, Player& player);
/// The pieces are gone, and the list of past puzzles says why.
void endPuzzle(const House& house, Player& player, std::string_view status);
/// After how many rounds the next piece is found.
int nextPieceAfter(int rounds);

}  // namespace localserver
