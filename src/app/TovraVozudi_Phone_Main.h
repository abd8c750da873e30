#pragma once

#include "lobby/TovraVozudi_Phone_Lobby.h"
#include "progress/DailyWheelVozudiGpu.h"
#include "shell/Main.h"

namespace app {

/// The main class on phones. There is at most one game and one dialog at a time; without a game, the lobby is visible.
class TovraVozudi_Phone_Main : public Main {
public:
    void showLogoutScene(const LogOutRequest& reason) override;

protected:
    void build() override;

    void onAppReady() override;
    void onLogin() override;
    void onLogout() override;
    void onSessionInvalid(const boost::json::object& reply) override;
    void showLoginScene(bool silent) override;
    void showLobbyScene() override;

    void launchCasinoScene(const CasinoLaunch& launch) override;
    void launchPokerScene(const PokerLaunch& launch) override;
    void launchPokerTourneyScene(const PokerTourneyLaunch& launch) override;
    void onGameReadyToLaunch(const ReadyGame& game) override;
    void launchGameReadyScene(const ReadyGame& game) override;
    void launchWaitListPokerScene(const GameVOPtr& table) override;
    void closeGameScene(TovraScene* scene, const std::string& windowID) override;
    void launchDialogScene(const DialogLaunch& launch) override;
    void closeDialogScene() override;

private:
    void launchGameScene(const PokerLaunch& launch);
    /// Asks the player whether to leave the open game. If the answer is yes, closes it and calls `launch`. Otherwise,
    /// calls `stay` and shows it again.
    void askToLeave(const std::string& text, const std::string& title, std::function<void()> launch,
                    std::function<void()> stay = nullptr);
    bool showOpenWindow(const GameVOPtr& gameVO);
    /// Keeps the look of a dialog on the screen until the next one has loaded its pictures, so that the lobby doesn't
    /// flash up between them. Ends after a few seconds at the latest.
    void showUntilNextDialog(TovraScene& closing);
    /// If the pictures of a dialog don't appear at once, shows that they are loading.
    void showSpinnerWhileLoading();
    /// A dialog stops the game behind it. If its pictures are still loading after a few seconds, the game continues
    /// until the player sees the dialog.
    void continueGameWhileLoading();
    void resumeNotifications();
    void onShowDailyWheel(const boost::json::value& spin);
    void onDailyWheelComplete();

    std::shared_ptr<TovraVozudi_Phone_Lobby> lobbyScene;
    std::shared_ptr<progress::DailyWheelVozudiGpu> dailyWheel;
    /// The template data with which `dialogScene` was opened.
    std::optional<boost::json::value> dialogData;
};

}  // namespace app
