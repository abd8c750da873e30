#pragma once

#include <string>

#include "platform/event/EventDispatcher.h"

namespace widgets {

// What a game tells those around it: its table's handler its controller, and the controller the window.

// Why a game closes. Most ask for no dialog; CLT_LOGOUT is for a player who was idle for too long.
inline constexpr const char* CLT_NO_DIALOG = "CLT_NO_DIALOG";
inline constexpr const char* CLT_LOGOUT = "CLT_LOGOUT";
// The player wants to leave: at any time, in a hand, or a tournament.
inline constexpr const char* CLT_PLAYER_LEAVING = "CLT_PLAYER_LEAVING";
inline constexpr const char* CLT_PLAYER_LEAVING_HAND = "CLT_PLAYER_LEAVING_HAND";
inline constexpr const char* CLT_PLAYER_LEAVING_TOURNEY = "CLT_PLAYER_LEAVING_TOURNEY";
inline constexpr const char* CLT_PLAYER_LEAVING_BJ_TOURNEY = "CLT_PLAYER_LEAVING_BJ_TOURNEY";

struct PreloaderEvent {
    /// The share of the game that is loaded.
    static constexpr EventType<double> PROGRESS{"PROGRESS"};
    /// The game can be seen, or has something to say: the loading picture is in the way.
    static constexpr EventType<> HIDE_PRELOADER{"HIDE_PRELOADER"};
    /// A little slot beside the game, for editions that have one.
    static constexpr EventType<> LOAD_MINISLOT{"LOAD_MINISLOT"};
    static constexpr EventType<> MUTE_MINISLOT{"MUTE_MINISLOT"};
};

/// The game wants to be closed.
struct CloseGameEvent {
    static constexpr EventType<CloseGameEvent> CLOSE_GAME{"CLOSE_GAME"};

    std::string dlgType = CLT_NO_DIALOG;
    std::string gid;
    /// At the seat, as the game server counts it. −1 when it told nothing.
    int timeSpent = -1;
};

}  // namespace widgets
