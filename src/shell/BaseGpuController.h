#pragma once

#include "platform/display/Sprite.h"
#include "shell/GameSettings.h"
#include "widgets/GameLoaderEvents.h"

namespace shell {

/// What a game window knows of the game that runs in it. The controller owns everything of that game.
class BaseGpuController : public Sprite {
public:
    virtual void initialize(const GameSettings&) {}
    /// The game is ready: its window takes the loading picture away.
    virtual void removePreloader() {}
    /// The game itself wants to close, for a reason.
    virtual void closeGameNoRequest(const std::string& /*reason*/ = CLT_NO_DIALOG) {}
    /// The window asks it to close.
    virtual void closeGameRequest() {}
    /// The window was hidden, or is shown again.
    virtual void gameInBackground() {}
    virtual void gameInForeground() {}
};

/// The desktop edition's games say the same to their windows.
using BaseClassicController = BaseGpuController;

}  // namespace shell
