#pragma once

#include "managers/DailyManager.h"
#include "managers/GameManagerVozudi.h"
#include "platform/display/Sprite.h"
#include "shell/LastingQuestion.h"
#include "shell/SceneEvents.h"
#include "shell/TovraScene.h"

namespace shell {

/// The base of the main class, which holds all scenes once the app has started, each on a layer of its kind. It hears
/// what scenes and managers ask for; how an edition answers is up to those who derive from it. What it has no answer to
/// does nothing.
class Main : public Sprite {
public:
    virtual void showLogoutScene(const LogOutRequest&) {}

protected:
    /// From the back to the front.
    enum Layer {
        LAYER_LOBBY,
        LAYER_GAME_TABS,
        LAYER_GAME,
        LAYER_NAVIGATION,
        LAYER_ACCOUNT,
        LAYER_LOGIN,
        LAYER_DIALOG,
        LAYER_GPU,
        LAYER_LOCVANE,
        LAYER_COUNT
    };

    void build() override;

    // In and out
    virtual void onAppReady();
    virtual void onLogin() {}
    /// The player is gone already.
    virtual void onLogout();
    virtual void onUserInactive() {}
    virtual void onSessionInvalid(const boost::json::object&) {}
    virtual void showLoginScene(bool /*silent*/ = false) {}
    virtual void showLobbyScene() {}

    // Games
    virtual void launchCasinoScene(const CasinoLaunch&) {}
    virtual void launchPokerScene(const PokerLaunch&) {}
    virtual void launchPokerTourneyScene(const PokerTourneyLaunch&) {}
    virtual void launchHomeScene(const core::GameVOPtr&) {}
    virtual void launchWaitListPokerScene(const core::GameVOPtr&) {}
    virtual void onGameReadyToLaunch(const managers::ReadyGame& game);
    virtual void launchGameReadyScene(const managers::ReadyGame&) {}
    virtual void closeGameScene(TovraScene*, const std::string& /*windowID*/) {}

    // Whether the player has a spin today
    virtual void launchDailySpinOffer() {}
    virtual void launchDailySlotScene(const managers::DailyManager::DailySlot&) {}
    virtual void onNoDailySlotScene() {}

    // What opens over everything else
    virtual void launchDialogScene(const DialogLaunch&) {}
    virtual void closeDialogScene() {}
    virtual void launchAccountScene(const std::string& /*scene*/) {}
    virtual void closeAccountScene() {}

    // Where the player is
    virtual void launchLocvaneScene(const LocvaneLaunch&) {}
    /// Whoever is in the wrong place has to go.
    void closeLocvaneScene();
    virtual void onLocvaneSuccess() {}
    virtual void onLocvaneFailed() {}
    virtual void onLocvaneRetryTrigger() {}

    void closeLoginScene() { close(loginScene); }
    void closeLogoutScene() { close(logoutScene); }
    void closeAllGameScenes() { layers[LAYER_GAME]->removeChildren(true); }
    /// Takes a scene away, and forgets it first: it may ask for more while it goes.
    template <class Scene>
    static void close(std::shared_ptr<Scene>& scene) {
        if (const auto closed = std::exchange(scene, nullptr)) closed->removeFromParent(true);
    }

    std::array<std::shared_ptr<Sprite>, LAYER_COUNT> layers;
    /// At most one of each.
    std::shared_ptr<TovraScene> loginScene, logoutScene, dialogScene, locvaneScene;
    /// The question whether the player goes to another game. The next free seat, or tournament that begins, waits for
    /// its answer.
    LastingQuestion invitation;

private:
    /// Managers want to know of the games that are open, in whichever windows.
    void tellOfWindows();
    void listenToManagers();
    void listenToScenes();
    void listenToLaunches();
    void onDisconnect();
    void askForSeat(const core::GameVOPtr& table);
};

}  // namespace shell
