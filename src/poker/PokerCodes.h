#pragma once

namespace poker {

// Codes that are used in messages and in the app. Those of actions and options are part of their records:
// `PlayerAction::PA_Fold`, `ITOption::CHECK`.

/// The kind of a blind. Antes have their own messages, but the app treats them as blinds.
struct BlindType {
    enum { NONE, SMALL, BIG, OTHER, KILL, ANTE };

    /// Empty for an unknown code.
    static std::string_view getBlindString(int code);
    static std::string_view getBlindStringShort(int code);
};

/// When a player who is sitting out wants to be dealt in.
struct GameJoinMode {
    enum { Now, InTurn, AfterButton, Never };
};

struct PokerConstants {
    static constexpr std::string_view TOURNEY_BEGIN_MESSAGE = "Tournament will start momentarily";
    static constexpr std::string_view TOURNEY_DEAL_FOR_BUTTON_MESSAGE = "Dealing for button...";

    enum GameType {
        GAME_STUD = 0,
        GAME_HOLDEM = 51,
        GAME_OMAHA_HL = 53,
        GAME_STUD7 = 54,
        GAME_OMAHA = 56,
        GAME_STUD7_8B = 62,
    };
    static constexpr int NUMCARDS_HOLDEM = 2, NUMCARDS_OMAHA = 4, NUMCARDS_7STUD = 7;
    static constexpr int LAST_CARD = 51;

    /// No seat. Messages also use −1, with other meanings: nobody's turn, or a card on the board.
    static constexpr int SEAT_UNKNOWN = -10;
    enum SeatStatus { SEAT_STATUS_OPEN, SEAT_STATUS_SEATED, SEAT_STATUS_RESERVED, SEAT_STATUS_CLOSED };

    /// Duration in seconds of moving bets to the pot, and pots to their winners.
    static constexpr double MOVE_CHIPSTACK_SPEED = 0.3;
};

}  // namespace poker
