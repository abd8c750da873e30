#pragma once

#include "platform/display/Sprite.h"
#include "shell/GameSettings.h"
#include "widgets/GameLoaderEvents.h"

namespace shell {

/// The interface between a game window and the game in it. The controller owns all objects of the game.
class BaseGpuController : public Sprite {
public:
    virtual void initialize(const GameSettings&) {}
    /// Called when the game is ready: makes the window remove its loading picture.
    virtual void removePreloader() {}
    /// Closes the game on its own initiative, for this reason.
    virtual void closeGameNoRequest(const std::string& /*reason*/ = CLT_NO_DIALOG) {}
    /// Called when the window wants to close the game.
    virtual void closeGameRequest() {}
    /// Called when the window is hidden, and when it is shown again.
    virtual void gameInBackground() {}
    virtual void gameInForeground() {}
};

/// Games of the desktop edition use the same interface.
using BaseClassicController = BaseGpuController;

}  // namespace shell
