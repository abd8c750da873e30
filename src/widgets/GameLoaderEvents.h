#pragma once

#include "platform/event/EventDispatcher.h"

namespace widgets {

// Events of a game. They go from the table's message handler to the controller, and from there to the window.

// The reasons for closing a game. Most of them show no dialog. CLT_LOGOUT is for players who were idle for too long.
inline constexpr const char* CLT_NO_DIALOG = "CLT_NO_DIALOG";
inline constexpr const char* CLT_LOGOUT = "CLT_LOGOUT";
// The player wants to leave: in general, during a hand, or during a tournament.
inline constexpr const char* CLT_PLAYER_LEAVING = "CLT_PLAYER_LEAVING";
inline constexpr const char* CLT_PLAYER_LEAVING_HAND = "CLT_PLAYER_LEAVING_HAND";
inline constexpr const char* CLT_PLAYER_LEAVING_TOURNEY = "CLT_PLAYER_LEAVING_TOURNEY";
inline constexpr const char* CLT_PLAYER_LEAVING_BJ_TOURNEY = "CLT_PLAYER_LEAVING_BJ_TOURNEY";

struct PreloaderEvent {
    /// The loaded share of the game, from 0 to 1.
    static constexpr EventType<double> PROGRESS{"PROGRESS"};
    /// The game is visible or shows a message, so the loading screen must be hidden.
    static constexpr EventType<> HIDE_PRELOADER{"HIDE_PRELOADER"};
    /// For editions with a small slot machine beside the game.
    static constexpr EventType<> LOAD_MINISLOT{"LOAD_MINISLOT"};
    static constexpr EventType<> MUTE_MINISLOT{"MUTE_MINISLOT"};
};

/// A request to close the game.
struct CloseGameEvent {
    static constexpr EventType<CloseGameEvent> CLOSE_GAME{"CLOSE_GAME"};

    std::string dlgType = CLT_NO_DIALOG;
    std::string gid;
    /// Time at the table, as reported by the game server. −1 if unknown.
    int timeSpent = -1;
};

}  // namespace widgets
