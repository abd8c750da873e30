#pragma once

#include "core/GameVO.h"
#include "platform/display/Sprite.h"
#include "shell/GameSettings.h"
#include "widgets/GameLoaderEvents.h"

namespace shell {

/// A window that contains one game, and passes messages between the game and the shell.
class GameWindow : public Sprite {
public:
    enum class Type { CASINO_GAME, POKER_GAME, POKER_LOBBY };

    /// The game wants to close. The code that opened the window must close it.
    static constexpr EventType<CloseGameEvent> GAME_CLOSE{"GAME_CLOSE"};

    explicit GameWindow(GameVOPtr gameVO, Type type = Type::CASINO_GAME)
        : gameVO(std::move(gameVO)), windowID(this->gameVO->id()), windowType(type) {}

    /// The display name of the game with its number. Empty if the game has no name.
    std::string title() const;

    /// Asks the game to close. The window stays open until the game agrees.
    virtual void closeWindow() {}
    /// Closes the window immediately, without asking the game.
    void closeGame() { dispatchBubbling(GAME_CLOSE, {}); }
    /// Receives the answer if the game asks the player whether to leave.
    void onCloseGameRequestComplete(int answer);
    virtual void minimize() {}
    virtual void bringToFront() {}
    /// False for a game that continues without its player. Dialogs that can wait must not cover it.
    virtual bool canBeInterrupted() const { return true; }
    virtual void changeID(const std::string& id) { windowID = id; }
    /// Reuses the window for another game, or for the next stage of the same game.
    virtual void updateWindowID(const std::string& id, GameVOPtr gameVO);

    GameVOPtr gameVO;
    /// Changes when the player is moved to another table.
    std::string windowID;
    const Type windowType;

protected:
    /// Dispatches `GAME_CLOSE` for a game that wants to close. `name` is the window's name in the log.
    void dispatchGameClose(const std::string& name, CloseGameEvent close);

    GameSettings gameDescriptor;
};

}  // namespace shell
