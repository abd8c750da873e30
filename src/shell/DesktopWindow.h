#pragma once

#include "platform/display/NativeWindow.h"
#include "shell/GameWindow.h"
#include "shell/ModuleLoader.h"

namespace shell {

/// A game of the desktop edition. This object represents the game in the list of open games. The game itself is a
/// module that runs in a native window, whose close button has no effect.
class DesktopWindow : public GameWindow {
public:
    /// The stage size of a game.
    static constexpr double GAME_WIDTH = 1024, GAME_HEIGHT = 570;
    /// The size that the frame of the native window adds.
    static constexpr double BORDER_WIDTH = 12, BORDER_HEIGHT = 36;

    DesktopWindow(const std::string& id, GameVOPtr gameVO, Type type = Type::CASINO_GAME);

    /// Restores the normal size of the window.
    void maximize();
    void minimize() override;
    void bringToFront() override;
    void changeID(const std::string& id) override;
    void dispose() override;

    bool isResizable = true;
    /// Shows the frame rate and memory usage in front of the game. Must be set before the game is loaded.
    bool showStats = false;

protected:
    // The steps of opening a game, in this order. Editions can override them.
    virtual void createWindow();
    virtual void initGameVO(GameVOPtr) {}
    virtual void initGameDescriptor(const GameSettings&) {}
    virtual void onWindowReady();
    /// `path` is relative to the program's folder.
    virtual void loadGame(const std::string& path);
    virtual void onGameLoadedDelay();
    virtual void onGameLoaded();
    virtual void onRemovePreloader();
    virtual void onUpdateBalance() {}
    virtual void onCloseGameRequest(const CloseGameEvent& close);

    /// Shown until the game is ready. Null in editions without a loading picture.
    std::shared_ptr<DisplayObject> preloader;
    std::shared_ptr<NativeWindow> nativeWindow;
    std::shared_ptr<ModuleLoader> loader;
    std::shared_ptr<BaseClassicController> component;

private:
    void showTitle();
    void keepAspectRatio(const Point& wanted);
};

}  // namespace shell
