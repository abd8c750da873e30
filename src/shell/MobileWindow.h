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

    /// Starts the game. Called when the table is known.
    virtual void initGameDescriptor(const GameSettings& settings);
    void closeWindow() override;
    void minimize() override;
    void bringToFront() override;
    void dispose() override;

    /// The scale at which a game of this size fills the stage, in steps of 0.01.
    static double getNewWindowScale(double width, double height);

protected:
    /// Adds listeners to the game and starts it.
    virtual void onWindowReady();
    virtual void addSessionInfo();
    virtual void onLoadProgress(double ratio);
    /// Called when the game is ready to be shown.
    virtual void removePreloader();

    std::shared_ptr<BaseGpuController> component;
    /// Null in editions without this strip.
    std::shared_ptr<SessionInfo> sessionInfo;

private:
    void onCloseGameRequest(const CloseGameEvent& close);

    bool isInFront = true;
};

/// Shows a loading picture in front of the game until the game is ready. The player can leave during that time.
class VozudiWindow : public MobileWindow {
public:
    using MobileWindow::MobileWindow;

protected:
    void build() override;
    void addSessionInfo() override {}
    void onLoadProgress(double ratio) override;
    void removePreloader() override;

    /// The y position of the game, below the lobby's bar.
    int top = 73;

private:
    std::shared_ptr<Sprite> preloader;
    std::shared_ptr<TextField> percentage;
};

}  // namespace shell
