#pragma once

#include <optional>
#include <string>

#include "core/GameVO.h"
#include "platform/event/EventDispatcher.h"

namespace shell {

/// A game of the house, or another maker's.
struct CasinoLaunch {
    /// One of `GameTypes`. Without it the record's own type counts.
    std::string type;
    core::GameVOPtr gameVO;
};

/// A poker table, or the lobby of a tournament.
struct PokerLaunch {
    /// The scene's name in the registry.
    std::string scene;
    core::GameVOPtr gameVO;
    /// Of a tournament that starts.
    boost::json::value gameDesc;
    std::optional<double> buyin;
};

/// The lobby of a poker tournament, as `PokerLaunch` opens it by its scene.
struct PokerTourneyLaunch {
    core::GameVOPtr gameVO;
    bool isSnG = false;
};

struct DialogLaunch {
    /// The scene's name in the registry.
    std::string scene;
    /// What a server-driven dialog is about.
    std::optional<boost::json::value> templateData;
    /// Why the player was logged out.
    bool inactive = false, timeLimit = false;
};

/// A look at where the player is.
struct LocvaneLaunch {
    bool silent = false;
    std::string reason;
    Callback<> callbackFunc;
};

struct LogOutRequest {
    bool silent = false, inactive = false, timeLimit = false, disconnect = false;
};

struct GameSceneClose {
    /// The window's.
    std::string id;
    /// What the game told when it closed by itself: `dlgType` and `timeSpent`.
    boost::json::value closeData;
};

/// What any scene inside the main class's layers asks of it: `dispatchBubbling(SceneEvents::CLOSE_DIALOG_SCENE)`.
/// Whoever isn't on the display, or was just taken off it, reaches nobody.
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
    /// A table among friends. Its record has the `type`.
    static constexpr EventType<core::GameVOPtr> LAUNCH_HOME_POKER_SCENE{"LAUNCH_HOME_POKER_SCENE"};
    /// The scene's name.
    static constexpr EventType<std::string> LAUNCH_ACCOUNT_SCENE{"LAUNCH_ACCOUNT_SCENE"};
    static constexpr EventType<LocvaneLaunch> LAUNCH_LOCVANE_SCENE{"LAUNCH_LOCVANE_SCENE"};

    static constexpr EventType<> CLOSE_LOGIN_SCENE{"CLOSE_LOGIN_SCENE"};
    static constexpr EventType<> CLOSE_LOGOUT_SCENE{"CLOSE_LOGOUT_SCENE"};
    static constexpr EventType<GameSceneClose> CLOSE_GAME_SCENE{"CLOSE_POKER_SCENE"};
    static constexpr EventType<> CLOSE_DIALOG_SCENE{"CLOSE_DIALOG_SCENE"};
    static constexpr EventType<> CLOSE_ACCOUNT_SCENE{"CLOSE_TOVRA_ACCOUNT_SCENE"};
    static constexpr EventType<> CLOSE_LOCVANE_SCENE{"CLOSE_LOCVANE_SCENE"};

    static constexpr EventType<> REFRESH_LOBBY{"REFRESH_LOBBY"};
    /// A tester has chosen the servers. The start-up asks before there is a main class.
    static constexpr EventType<> ENVIRONMENT_SELECTED{"ENVIRONMENT_SELECTED"};
};

}  // namespace shell
