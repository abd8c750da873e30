#pragma once

namespace services {

/// Names of the lobby's lists, and of their filters.
struct RestOptions {
    /// List types.
    static constexpr const char* POKER_CASH_GAMES = "POKER_CASH_GAMES";
    static constexpr const char* POKER_RUSH_GAMES = "POKER_RUSH";
    static constexpr const char* POKER_SIT_N_GO = "POKER_SIT_N_GO";
    static constexpr const char* POKER_TOURNAMENT = "POKER_TOURNAMENT";
    static constexpr const char* CASINO_TOURNAMENT = "CASINO_TOURNAMENT";
    // List types without rows in `GameListVO`.
    static constexpr const char* BLACKJACK_CASH_GAMES = "BLACKJACK_CASH_GAMES";
    static constexpr const char* BLACKJACK_SIT_N_GO = "BLACKJACK_SIT_N_GO";
    static constexpr const char* BLACKJACK_TOURNAMENT = "BLACKJACK_TOURNAMENT";
    static constexpr const char* CASINO_CASH_GAMES = "CASINO_CASH_GAMES";
    static constexpr const char* CASINO_SIT_N_GO = "CASINO_SIT_N_GO";

    /// The two parts of a list type, which are joined by an underscore.
    static constexpr const char* POKER = "POKER";
    static constexpr const char* BLACKJACK = "BLACKJACK";
    static constexpr const char* CASINO = "CASINO";
    static constexpr const char* CASH_GAMES = "CASH_GAMES";
    static constexpr const char* RUSH = "RUSH";
    static constexpr const char* SIT_N_GO = "SIT_N_GO";
    static constexpr const char* TOURNAMENT = "TOURNAMENT";

    /// Poker variants.
    static constexpr const char* HOLDEM = "HOLDEM";
    static constexpr const char* OMAHA = "OMAHA";
    static constexpr const char* STUD7 = "STUD7";
    static constexpr const char* STUD7HL = "STUD7HL";
    static constexpr const char* ALL = "ALL";

    /// Tournament status.
    static constexpr const char* OPEN = "OPEN";
    static constexpr const char* PLAYING = "PLAYING";
    static constexpr const char* COMPLETED = "COMPLETED";
    static constexpr const char* ANNOUNCED = "ANNOUNCED";
};

}  // namespace services
