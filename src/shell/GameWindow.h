#pragma once

#include "core/GameVO.h"
#include "platform/display/Sprite.h"
#include "shell/GameSettings.h"
#include "widgets/GameLoaderEvents.h"

namespace shell {

/// Holds one game, and passes on what the game and the shell have to tell each other.
class GameWindow : public Sprite {
public:
    enum class Type { CASINO_GAME, POKER_GAME, POKER_LOBBY };

    /// The game wants to close. Whoever opened the window closes it.
    static constexpr EventType<widgets::CloseGameEvent> GAME_CLOSE{"GAME_CLOSE"};

    explicit GameWindow(core::GameVOPtr gameVO, Type type = Type::CASINO_GAME)
        : gameVO(std::move(gameVO)), windowID(this->gameVO->id()), windowType(type) {}

    /// The game's name and number, for people. Empty when nobody has named it.
    std::string title() const;

    /// Asks the game to close.
    virtual void closeWindow() {}
    /// Has the window closed at once, whatever the game says.
    void closeGame() { dispatchBubbling(GAME_CLOSE, {}); }
    /// For a game that asks the player whether to leave: the dialog's answer.
    void onCloseGameRequestComplete(int answer);
    virtual void minimize() {}
    virtual void bringToFront() {}
    /// False for a game that goes on without its player: nothing that can wait may cover it.
    virtual bool canWait() const { return true; }
    virtual void changeID(const std::string& id) { windowID = id; }
    /// The window goes on with another game, or another stage of it.
    virtual void updateWindowID(const std::string& id, core::GameVOPtr gameVO);

    core::GameVOPtr gameVO;
    /// Changes when a table moves.
    std::string windowID;
    const Type windowType;

protected:
    /// Tells whoever opened the window that the game wants to close. The name is the window's own in the log.
    void passOnClose(const std::string& name, widgets::CloseGameEvent close);

    GameSettings gameDescriptor;
};

}  // namespace shell
