#pragma once

#include "localserver/House.h"

namespace localserver {

// Rewards apart from the winnings of games. The chips are granted before the notification is queued.

/// For linking an account of the social network.
constexpr Chips NETWORK_BONUS = 25'000'00;

/// Id of the campaign that sells cheap chips to returning players.
constexpr const char* WELCOME_BACK = "welcome_back";

/// Call at every login. After a missed day, the player is offered cheap chips.
void welcomeBack(const House& house, Player& player);

/// Call when the player has reached a new level.
void rewardLevel(Player& player);
/// Grants achievements, puzzle pieces and gifts that are due after a round.
void rewardRound(const House& house, Player& player, Chips stake);

/// Grants the chips that a friend has sent.
void receiveGift(Player& player, std::string_view sender);

/// Ends the player's puzzle if its time is over.
void endExpiredPuzzle(const House& house, Player& player);
/// Removes the player's puzzle and adds it to the list of past puzzles with this status.
void endPuzzle(const House& house, Player& player, std::string_view status);
/// The number of rounds at which the next puzzle piece is found.
int nextPieceAfter(int rounds);

}  // namespace localserver
