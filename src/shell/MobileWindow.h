#pragma once

#include "platform/display/Image.h"
#include "platform/display/MovieClip.h"
#include "platform/display/TextField.h"
#include "shell/BaseGpuController.h"
#include "shell/GameWindow.h"
#include "shell/SessionInfo.h"

namespace shell {

/// A game's window on a phone.
class MobileWindow : public GameWindow {
public:
    using GameWindow::GameWindow;

    /// The table is known: the game can begin.
    virtual void initGameDescriptor(const GameSettings& settings);
    void closeWindow() override;
    void minimize() override;
    void bringToFront() override;
    void dispose() override;

    /// How much larger or smaller a game of this size is shown to fill the stage, in steps of a hundredth.
    static double getNewWindowScale(double width, double height);

protected:
    /// Listens to the game and starts it.
    virtual void onWindowReady();
    virtual void addSessionInfo();
    virtual void onLoadProgress(double ratio);
    /// The game can be seen.
    virtual void removePreloader();

    std::shared_ptr<BaseGpuController> component;
    /// Null where the lobby tells the time.
    std::shared_ptr<SessionInfo> sessionInfo;

private:
    void onCloseGameRequest(const widgets::CloseGameEvent& close);

    bool isInFront = true;
};

/// Shows a picture until the game, which stands behind it, can be seen. The player can leave meanwhile.
class VozudiWindow : public MobileWindow {
public:
    using MobileWindow::MobileWindow;

protected:
    void build() override;
    void addSessionInfo() override {}
    void onLoadProgress(double ratio) override;
    void removePreloader() override;

    /// Where the game begins, below the lobby's bar.
    int top = 73;

private:
    std::shared_ptr<Sprite> preloader;
    std::shared_ptr<TextField> percentage;
};

}  // namespace shell
