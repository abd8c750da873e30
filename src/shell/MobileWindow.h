#pragma once

#include "core/GameVO.h"
#include "platform/display/Image.h"
#include "platform/display/MovieClip.h"
#include "platform/display/TextField.h"
#include "shell/GameSettings.h"
#include "widgets/BaseGpuController.h"

namespace shell {

/// Holds one game, and passes on what the game and the shell have to tell each other.
class MobileWindow : public Sprite {
public:
    enum class Type { CASINO_GAME, POKER_GAME, POKER_LOBBY };

    /// The game wants to close. Whoever opened the window closes it.
    static constexpr EventType<widgets::CloseGameEvent> GAME_CLOSE{"GAME_CLOSE"};

    explicit MobileWindow(core::GameVOPtr gameVO, Type type = Type::CASINO_GAME)
        : gameVO(std::move(gameVO)), windowID(this->gameVO->id()), windowType(type) {}

    /// The table is known: the game can begin.
    virtual void initGameDescriptor(const GameSettings& settings);
    /// Asks the game to close.
    void closeWindow();
    void minimize();
    void bringToFront();
    void dispose() override;

    core::GameVOPtr gameVO;
    /// Changes when a table moves.
    std::string windowID;
    const Type windowType;

protected:
    /// Listens to the game and starts it.
    virtual void onWindowReady();
    virtual void onLoadProgress(double /*ratio*/) {}
    virtual void removePreloader() {}

    GameSettings gameDescriptor;
    std::shared_ptr<BaseGpuController> component;
};

/// Covers the game with a picture while it loads. The player can leave meanwhile.
class VozudiWindow : public MobileWindow {
public:
    using MobileWindow::MobileWindow;

protected:
    void onWindowReady() override;
    void onLoadProgress(double ratio) override;
    void removePreloader() override;

    /// Where the game begins, below the lobby's bar.
    int top = 73;

private:
    std::shared_ptr<Sprite> preloader;
    std::shared_ptr<TextField> percentage;
};

}  // namespace shell
