#pragma once

#include "managers/DailyManager.h"
#include "managers/GameManagerVozudi.h"
#include "platform/display/Sprite.h"
#include "shell/SceneEvents.h"
#include "shell/TovraScene.h"

namespace shell {

/// The base of the main class, which holds all scenes after the start-up, each on the layer for its kind. It listens to
/// the requests of scenes and managers. An edition overrides the functions that handle them; a request without an
/// override has no effect.
class Main : public Sprite {
public:
    virtual void showLogoutScene(const LogOutRequest&) {}

protected:
    /// From back to front.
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

    // Login and logout
    virtual void onAppReady();
    virtual void onLogin() {}
    /// Called after the player was logged out.
    virtual void onLogout();
    virtual void onUserInactive() {}
    virtual void onSessionInvalid(const boost::json::object&) {}
    virtual void showLoginScene(bool /*silent*/ = false) {}
    virtual void showLobbyScene() {}

    // Games
    virtual void launchCasinoScene(const CasinoLaunch&) {}
    virtual void launchPokerScene(const PokerLaunch&) {}
    virtual void launchPokerTourneyScene(const PokerTourneyLaunch&) {}
    virtual void launchHomeScene(const GameVOPtr&) {}
    virtual void launchWaitListPokerScene(const GameVOPtr&) {}
    virtual void onGameReadyToLaunch(const ReadyGame& game);
    virtual void launchGameReadyScene(const ReadyGame&) {}
    virtual void closeGameScene(TovraScene*, const std::string& /*windowID*/) {}

    // The daily spin
    virtual void launchDailySpinOffer() {}
    virtual void launchDailySlotScene(const DailyManager::DailySlot&) {}
    virtual void onNoDailySlotScene() {}

    // Dialogs and account screens
    virtual void launchDialogScene(const DialogLaunch&) {}
    virtual void closeDialogScene() {}
    virtual void launchAccountScene(const std::string& /*scene*/) {}
    virtual void closeAccountScene() {}

    // The check of the player's location
    virtual void launchLocvaneScene(const LocvaneLaunch&) {}
    /// Logs the player out if the location check has failed.
    void closeLocvaneScene();
    virtual void onLocvaneSuccess() {}
    virtual void onLocvaneFailed() {}
    virtual void onLocvaneRetryTrigger() {}

    void closeLoginScene() { close(loginScene); }
    void closeLogoutScene() { close(logoutScene); }
    void closeAllGameScenes() { layers[LAYER_GAME]->removeChildren(true); }
    /// Removes a scene. The pointer is cleared first, because the scene may request another one while it is removed.
    template <class Scene>
    static void close(std::shared_ptr<Scene>& scene) {
        if (const auto closed = std::exchange(scene, nullptr)) closed->removeFromParent(true);
    }

    std::array<std::shared_ptr<Sprite>, LAYER_COUNT> layers;
    /// At most one scene of each kind is open.
    std::shared_ptr<TovraScene> loginScene, logoutScene, dialogScene, locvaneScene;

private:
    /// Lets managers check whether game windows are open, and close them.
    void registerWindowChecks();
    void listenToManagers();
    void listenToScenes();
    void listenToLaunches();
    void onDisconnect();
    void offerWaitListSeat(const GameVOPtr& table);
};

}  // namespace shell
