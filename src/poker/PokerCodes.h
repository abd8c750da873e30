#pragma once

#include <string>
#include <string_view>

namespace poker {

// The numbers that stand for something at a poker table, on the wire and in the app. Where an action or an option has a
// record beside its code, the codes stand in it: `PlayerAction::PA_Fold`, `ITOption::CHECK`.

/// Which blind is asked for, or was posted. An ante comes by messages of its own, and is told as a blind.
struct BlindType {
    enum { NONE, SMALL, BIG, OTHER, KILL, ANTE };

    /// Empty for any other code.
    static std::string_view getBlindString(int code);
    static std::string_view getBlindStringShort(int code);
};

/// When a player who sat out wants to be dealt in.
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

    /// No seat. On the wire, −1 has meanings of its own: nobody is to act, or a card lies on the board.
    static constexpr int SEAT_UNKNOWN = -10;
    enum SeatStatus { SEAT_STATUS_OPEN, SEAT_STATUS_SEATED, SEAT_STATUS_RESERVED, SEAT_STATUS_CLOSED };

    /// In seconds: bets into the pot, and pots to their winners.
    static constexpr double MOVE_CHIPSTACK_SPEED = 0.3;
};

}  // namespace poker
