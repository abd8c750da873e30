#pragma once

namespace shell {

/// The kinds of games that the lobby can open. The value of each constant is its name.
struct GameTypes {
    static constexpr const char* NONE = "NONE";
    static constexpr const char* BLACKJACK = "BLACKJACK";
    static constexpr const char* SPBLACKJACK = "SPBLACKJACK";
    static constexpr const char* POKER = "POKER";
    static constexpr const char* BINGO = "BINGO";
    static constexpr const char* JACKPOTSLOTS = "JACKPOTSLOTS";
    static constexpr const char* SLOTS = "SLOTS";
    static constexpr const char* SLOT_TOURNAMENT = "SLOT_TOURNAMENT";
    static constexpr const char* VIDEOPOKER = "VIDEOPOKER";
    static constexpr const char* ROULETTE = "ROULETTE";
    static constexpr const char* CRAPS = "CRAPS";
    static constexpr const char* DAILY_SLOT = "DAILY_SLOT";
    static constexpr const char* DUNMERE = "DUNMERE";
    static constexpr const char* TABLE_GAMES = "TABLE_GAMES";
    static constexpr const char* VIRTUAL_SPORTS = "VIRTUAL_SPORTS";

    // Third-party providers, whose games run in a web view.
    static constexpr const char* IGT = "IGT";
    static constexpr const char* AMAYA = "AMAYA";
    static constexpr const char* AGS = "AGS";
    static constexpr const char* ARISTOCRAT = "ARISTOCRAT";
    static constexpr const char* NYX = "NYX";
    static constexpr const char* MTDYNAMICS = "MTDYNAMICS";
    static constexpr const char* SPINGAMES = "SPINGAMES";
    static constexpr const char* NETENT = "NETENT";
    static constexpr const char* SGI = "SGI";
};

}  // namespace shell
