/*
 * Defines the achievements as a compile-time table that pairs the texts and picture of each with a
 * condition. The conditions read the player's record, or the stake of the round, so the record
 * must include that round before they are evaluated.
 */
#pragma once

#include "localserver/Loyalty.h"

namespace localserver {

// The texts are views and don't own their characters; the string literals in the table live as
// long as the program.
struct Achievement {
    std::string_view name, action, description;
    /// File name in the achievements folder of the content network.
    std::string_view picture;
    /// `stake` is the stake of the round that has just ended.
    bool (*isReached)(const Player& player, Chips stake);
};

// Amounts are in hundredths of a chip: 1'000'00 is 100,000 units, or 1,000 chips. The lambdas
// can't capture anything, because they are stored as plain function pointers. Conditions with `>=`
// on a count hold again in later rounds: `wins >= 50` is true at 50 and at 51.
constexpr std::array ACHIEVEMENTS = std::to_array<Achievement>({
    {"First Win", "Win a round", "Everybody remembers the first one.", "first_win.png",
     [](const Player& player, Chips) { return player.wins >= 1; }},
    {"Regular", "Win 50 rounds", "The house knows how you like your coffee.", "regular.png",
     [](const Player& player, Chips) { return player.wins >= 50; }},
    {"Bold Hand", "Stake 1,000 chips in one round", "Somebody at the next table has put down the glass.",
     "bold_hand.png", [](const Player&, Chips stake) { return stake >= 1'000'00; }},
    {"Big Evening", "Win 10,000 chips in one round", "They will talk about it at the bar.", "big_evening.png",
     [](const Player& player, Chips) { return player.biggestWin >= 10'000'00; }},
    {"Treasurer", "Own 100,000 chips", "The vault has asked for a larger drawer.", "treasurer.png",
     [](const Player& player, Chips) { return player.highestBalance >= 100'000'00; }},
    {"Rising Star", "Reach level 5", "Your picture hangs in the hall now.", "rising_star.png",
     [](const Player& player, Chips) { return levelFor(player.loyaltyPoints) >= 5; }},
    {"Good Eye", "Finish a puzzle", "Six pieces, and none of them under the sofa.", "good_eye.png",
     [](const Player& player, Chips) { return player.progress.finishedPuzzles > 0; }},
    {"Early Bird", "Spin the wheel 3 days in a row", "The wheel turns a little faster for you.", "early_bird.png",
     [](const Player& player, Chips) { return player.progress.wheelStreak >= 3; }},
});

}  // namespace localserver
