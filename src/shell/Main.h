#pragma once

#include "managers/GameManagerVozudi.h"
#include "platform/display/Sprite.h"
#include "shell/SceneEvents.h"
#include "shell/TovraScene.h"

namespace shell {

/// The base of the main class, which holds all scenes once the app has started, each on a layer of its kind. It hears
/// what scenes and managers ask for; how an edition answers is up to those who derive from it.
class Main : public Sprite {
public:
    virtual void showLogoutScene(const LogOutRequest& reason) = 0;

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

    virtual void onAppReady() = 0;
    virtual void onLogin() = 0;
    virtual void onLogout() = 0;
    virtual void onSessionInvalid(const boost::json::object& reply) = 0;
    virtual void showLoginScene(bool silent = false) = 0;
    virtual void showLobbyScene() = 0;

    virtual void launchCasinoScene(const CasinoLaunch& launch) = 0;
    virtual void launchPokerScene(const PokerLaunch& launch) = 0;
    virtual void onGameReadyToLaunch(const managers::ReadyGame& game) = 0;
    virtual void launchWaitListPokerScene(const core::GameVOPtr& table) = 0;
    virtual void closeGameScene(TovraScene* scene, const std::string& windowID) = 0;
    virtual void launchDialogScene(const DialogLaunch& launch) = 0;
    virtual void closeDialogScene() = 0;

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
    std::shared_ptr<TovraScene> loginScene, logoutScene, dialogScene;

private:
    void listenToManagers();
    void listenToScenes();
    void askForSeat(const core::GameVOPtr& table);
    void forfeitSeat(const core::GameVOPtr& table);
};

}  // namespace shell
