#pragma once

namespace services {

/// The words by which the lobby's lists are asked for.
struct RestOptions {
    /// What a list shows.
    static constexpr const char* POKER_CASH_GAMES = "POKER_CASH_GAMES";
    static constexpr const char* POKER_RUSH_GAMES = "POKER_RUSH";
    static constexpr const char* POKER_SIT_N_GO = "POKER_SIT_N_GO";
    static constexpr const char* POKER_TOURNAMENT = "POKER_TOURNAMENT";
    static constexpr const char* CASINO_TOURNAMENT = "CASINO_TOURNAMENT";

    /// The same in two words, with an underscore between them.
    static constexpr const char* POKER = "POKER";
    static constexpr const char* CASINO = "CASINO";
    static constexpr const char* CASH_GAMES = "CASH_GAMES";
    static constexpr const char* RUSH = "RUSH";
    static constexpr const char* SIT_N_GO = "SIT_N_GO";
    static constexpr const char* TOURNAMENT = "TOURNAMENT";

    /// Which of the games.
    static constexpr const char* HOLDEM = "HOLDEM";
    static constexpr const char* OMAHA = "OMAHA";
    static constexpr const char* STUD7 = "STUD7";
    static constexpr const char* STUD7HL = "STUD7HL";
    static constexpr const char* ALL = "ALL";
};

}  // namespace services
