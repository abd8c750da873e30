#pragma once

#include "core/GameVO.h"
#include "platform/event/EventDispatcher.h"

namespace shell {

/// Opens an in-house or third-party casino game.
struct CasinoLaunch {
    /// One of `GameTypes`. If empty, the type in `gameVO` is used.
    std::string type;
    GameVOPtr gameVO;
};

/// Opens a poker table, or the lobby of a tournament.
struct PokerLaunch {
    /// The scene's name in the registry.
    std::string scene;
    GameVOPtr gameVO;
    /// The description of a tournament that starts.
    boost::json::value gameDesc;
    std::optional<double> buyin;
    /// Whether the table keeps a seat for the player, who was on its wait list.
    bool isSeatReserved = false;
};

/// Opens the lobby of a poker tournament. `PokerLaunch` does the same with the name of the scene.
struct PokerTourneyLaunch {
    GameVOPtr gameVO;
    bool isSnG = false;
};

struct DialogLaunch {
    /// The scene's name in the registry.
    std::string scene;
    /// The data of a server-driven dialog.
    std::optional<boost::json::value> templateData;
    /// Whether it opens without a tap, so that the player isn't waiting for it.
    bool isUnasked = false;
    /// The reason why the player was logged out.
    bool inactive = false, timeLimit = false;
};

/// Starts a check of the player's location.
struct LocvaneLaunch {
    bool silent = false;
    std::string reason;
    Callback<> callbackFunc;
};

struct LogOutRequest {
    bool silent = false, inactive = false, timeLimit = false, disconnect = false;
};

struct GameSceneClose {
    /// The window's id.
    std::string id;
    /// The data of a game that closed itself: `dlgType` and `timeSpent`.
    boost::json::value closeData;
};

/// Requests from scenes to the main class: `dispatchBubbling(SceneEvents::CLOSE_DIALOG_SCENE)`. They only arrive while
/// the scene is on the stage.
struct SceneEvents {
    static constexpr EventType<> LOGIN_SUCCESSFUL{"LOGIN_SUCCESSFUL"};
    static constexpr EventType<> LOGOUT_SUCCESSFUL{"LOGOUT_SUCCESSFUL"};
    static constexpr EventType<LogOutRequest> LOG_USER_OUT{"LOG_USER_OUT"};

    static constexpr EventType<> LAUNCH_LOGIN_SCENE{"LAUNCH_LOGIN_SCENE"};
    static constexpr EventType<> LAUNCH_LOGIN_SILENT_SCENE{"LAUNCH_LOGIN_SILENT_SCENE"};
    static constexpr EventType<CasinoLaunch> LAUNCH_CASINO_SCENE{"LAUNCH_CASINO_SCENE"};
    static constexpr EventType<PokerLaunch> LAUNCH_POKER_SCENE{"LAUNCH_POKER_SCENE"};
    static constexpr EventType<DialogLaunch> LAUNCH_DIALOG_SCENE{"LAUNCH_DIALOG_SCENE"};
    static constexpr EventType<PokerTourneyLaunch> LAUNCH_POKER_TOURNEY_SCENE{"LAUNCH_POKER_TOURNEY_SCENE"};
    /// Opens a poker table for friends. The record contains the `type`.
    static constexpr EventType<GameVOPtr> LAUNCH_HOME_POKER_SCENE{"LAUNCH_HOME_POKER_SCENE"};
    /// The payload is the scene's name.
    static constexpr EventType<std::string> LAUNCH_ACCOUNT_SCENE{"LAUNCH_ACCOUNT_SCENE"};
    static constexpr EventType<LocvaneLaunch> LAUNCH_LOCVANE_SCENE{"LAUNCH_LOCVANE_SCENE"};

    static constexpr EventType<> CLOSE_LOGIN_SCENE{"CLOSE_LOGIN_SCENE"};
    static constexpr EventType<> CLOSE_LOGOUT_SCENE{"CLOSE_LOGOUT_SCENE"};
    static constexpr EventType<GameSceneClose> CLOSE_GAME_SCENE{"CLOSE_POKER_SCENE"};
    static constexpr EventType<> CLOSE_DIALOG_SCENE{"CLOSE_DIALOG_SCENE"};
    static constexpr EventType<> CLOSE_ACCOUNT_SCENE{"CLOSE_TOVRA_ACCOUNT_SCENE"};
    static constexpr EventType<> CLOSE_LOCVANE_SCENE{"CLOSE_LOCVANE_SCENE"};

    static constexpr EventType<> REFRESH_LOBBY{"REFRESH_LOBBY"};
    /// A tester has selected the servers. Also used by the start-up, before the main class exists.
    static constexpr EventType<> ENVIRONMENT_SELECTED{"ENVIRONMENT_SELECTED"};
};

}  // namespace shell
