#pragma once

#include <map>
#include <string>

namespace craps {

// The game's sounds as constants. Used by the program that creates them, and by the game.

/// The dealer's calls. Each has a male and a female voice.
constexpr const char* CALLS[] = {
    "The Point Is 4",
    "The Point is Five",
    "The Point is 6",
    "The Point is 8",
    "The Point is 9",
    "The Point is 10",
    "Shooting for the 4",
    "Shooting for the Five",
    "Shooting for the 6",
    "Shooting for the 8",
    "Shooting for the 9",
    "Shooting for the 10",
    "The Roll is 4",
    "The Roll is Five",
    "The Roll is 6",
    "The Roll is 8",
    "The Roll is 9",
    "The Roll is 10",
    "2",
    "Three",
    "4 Easy Four",
    "4 Hard Four",
    "Five",
    "6 Easy Six",
    "6 Hard Six",
    "7 Natural",
    "7 natural Winner",
    "7 Out",
    "7 Seven Out",
    "7 Winner Seven",
    "8 Easy Eight",
    "8 Hard Eight",
    "9",
    "10 Easy Ten",
    "10 Hard Ten",
    "Yo Leven",
    "11 Winner Eleven",
    "Craps 12",
    "You Win",
    "Player Wins",
    "Player Wins 2",
    "Push",
    "It's A Push",
    "That's Great",
    "Welcome to the table",
    "Welcome to the Tovra Casino",
    "Get On Roll at Tovra Casino",
    "Good Luck",
    "Place Your Bets",
    "They're Coming out",
    "Theyre Coming out",
    "Fire bet",
    "Fire bet win",
    "Welcome to the fire bet",
    "Blaze",
    "Blaze bet win",
    "Welcome to Blaze Bet",
};

constexpr const char* NOISES[] = {
    "Button Press ROLL",
    "Button Press REBET",
    "Button Press REBET AND ROLL",
    "Button Press CLEAR",
    "Button Press UNDO",
    "Button Press RULES ENTER",
    "Button Press RULES EXIT",
    "Chips",
    "Dice Shake 1",
    "Dice Shake 2",
    "Dice Rolling 1",
    "Dice Rolling 2",
    "Dice Rolling 3",
    "Winning Sound 1",
    "Winning Sound 2",
    "Winning Sound 3",
    "Entry Music",
    "Background Music",
    "Ambient Sound Lobby",
};

/// The id of these sounds equals their file name.
constexpr const char* TABLE_NOISES[] = {"Craps_chip_selection", "Craps_deposit"};

constexpr const char* VOICES[] = {"MALE", "FEMALE"};

inline std::string fileOf(const std::string& noise) { return "CRAPS - " + noise; }
inline std::string fileOf(const std::string& call, const std::string& voice) {
    return "CRAPS - " + call + (call == "2" ? "" : " ") + voice;
}

/// Maps the id of each sound to its file name.
std::map<std::string, std::string> soundsByID();

}  // namespace craps
