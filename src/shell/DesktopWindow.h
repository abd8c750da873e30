#pragma once

#include "platform/display/NativeWindow.h"
#include "shell/GameWindow.h"
#include "shell/ModuleLoader.h"

namespace shell {

/// A game of the desktop edition. The object stands for it among the open games; what the player sees is a window of
/// the system's, in which the game's module runs. Only its owner closes it.
class DesktopWindow : public GameWindow {
public:
    /// What a game is drawn for.
    static constexpr double GAME_WIDTH = 1024, GAME_HEIGHT = 570;
    /// What the system's frame adds.
    static constexpr double BORDER_WIDTH = 12, BORDER_HEIGHT = 36;

    DesktopWindow(const std::string& id, core::GameVOPtr gameVO, Type type = Type::CASINO_GAME);

    /// Back to its normal state.
    void maximize();
    void minimize() override;
    void bringToFront() override;
    void changeID(const std::string& id) override;
    void dispose() override;

    bool isResizable = true;
    /// Frames a second and memory over the game, from when it is loaded.
    bool showStats = false;

protected:
    // What an edition's own windows do, in this order.
    virtual void createWindow();
    virtual void initGameVO(core::GameVOPtr) {}
    virtual void initGameDescriptor(const GameSettings&) {}
    virtual void onWindowReady();
    /// The module's path from the program's folder.
    virtual void loadGame(const std::string& path);
    virtual void onGameLoadedDelay();
    virtual void onGameLoaded();
    virtual void onRemovePreloader();
    virtual void onUpdateBalance() {}
    virtual void onCloseGameRequest(const widgets::CloseGameEvent& close);

    /// Shown until the game can be seen, where an edition has one.
    std::shared_ptr<DisplayObject> preloader;
    std::shared_ptr<NativeWindow> nativeWindow;
    std::shared_ptr<ModuleLoader> loader;
    std::shared_ptr<BaseClassicController> component;

private:
    void showTitle();
    void onResizing(const Point& wanted);
};

}  // namespace shell
