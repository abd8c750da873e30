#include "shell/Main.h"

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "managers/ConnectionManager.h"
#include "managers/GameManager.h"
#include "managers/WaitListManager.h"
#include "platform/display/Quad.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/MobileWindowManager.h"

namespace shell {

using core::GlobalConfig;
using core::Logger;
using managers::WaitListManager;
using services::UserInfo;

void Main::build() {
    add<Quad>(GlobalConfig::stageWidth, GlobalConfig::stageHeight, BLACK);
    for (auto& layer : layers) layer = add<Sprite>();
    listenToManagers();
    listenToScenes();

    // Dialogs stand around their layer's origin.
    const auto& top = layers[LAYER_GPU];
    top->moveTo(std::trunc(GlobalConfig::stageWidth / 2), std::trunc(GlobalConfig::stageHeight / 2));
    DialogManager::getInstance().registerDialogLayer("GPU", top);
    onAppReady();
}

void Main::listenToManagers() {
    UserInfo::getInstance().on(UserInfo::SESSION_INVALID, this, &Main::onSessionInvalid);
    WaitListManager::getInstance().on(WaitListManager::POKER_TABLE_READY, this, &Main::askForSeat);
    using managers::ConnectionManager;
    ConnectionManager::getInstance().on(ConnectionManager::DISCONNECT_THRESHOLD_REACHED, this, [this] {
        if (UserInfo::getInstance().isLoggedIn()) showLogoutScene({.disconnect = true});
    });
    using managers::TournamentInvitations;
    for (TournamentInvitations* const invitations : std::initializer_list<TournamentInvitations*>{
             &managers::GameManagerVozudi::getInstance(), &managers::GameManager::getInstance()})
        invitations->on(TournamentInvitations::GAME_READY_TO_LAUNCH, this, &Main::onGameReadyToLaunch);
}

void Main::listenToScenes() {
    on(SceneEvents::REFRESH_LOBBY, this, &Main::showLobbyScene);
    on(SceneEvents::LOGIN_SUCCESSFUL, this, &Main::onLogin);
    on(SceneEvents::LOGOUT_SUCCESSFUL, this, &Main::onLogout);
    on(SceneEvents::LOG_USER_OUT, this, [this](const LogOutRequest& request) {
        closeDialogScene();
        showLogoutScene(request);
    });
    on(SceneEvents::LAUNCH_LOGIN_SCENE, this, [this] { showLoginScene(); });
    on(SceneEvents::LAUNCH_LOGIN_SILENT_SCENE, this, [this] { showLoginScene(true); });
    on(SceneEvents::LAUNCH_CASINO_SCENE, this, [this](const CasinoLaunch& launch) {
        Logger::log("onLaunchCasinoScene " + launch.type);
        launchCasinoScene(launch);
    });
    on(SceneEvents::LAUNCH_POKER_SCENE, this, [this](const PokerLaunch& launch) {
        Logger::log("onLaunchPokerScene " + launch.scene);
        launchPokerScene(launch);
    });
    on(SceneEvents::LAUNCH_DIALOG_SCENE, this, [this](const DialogLaunch& launch) {
        Logger::log("onLaunchDialogScene " + launch.scene);
        launchDialogScene(launch);
    });
    on(SceneEvents::CLOSE_LOGIN_SCENE, this, &Main::closeLoginScene);
    on(SceneEvents::CLOSE_LOGOUT_SCENE, this, &Main::closeLogoutScene);
    on(SceneEvents::CLOSE_DIALOG_SCENE, this, &Main::closeDialogScene);
    on(SceneEvents::CLOSE_GAME_SCENE, this, [this](const GameSceneClose& closing, Event& event) {
        closeGameScene(dynamic_cast<TovraScene*>(event.target()), closing.id);
    });
}

void Main::forfeitSeat(const core::GameVOPtr& table) {
    WaitListManager::getInstance().forfeitWaitList(table->id());
    MobileWindowManager::instance().showWindow();
}

/// Unanswered, the player's place on the list is given away.
void Main::askForSeat(const core::GameVOPtr& table) {
    // Another maker's game would cover the question.
    MobileWindowManager::instance().minimizeWindows();
    DialogManager::getInstance().showGpuQuestionDialog(
        {.text =
             "Sorry to interrupt. A seat has become available on '" + table->name() +
             "' poker table.\nWould you like to go there now?\n\nIf you do not take the seat, your spot on the wait "
             "list will be forfeited.",
         .title = "WAIT LIST READY!",
         .onComplete = {this, [this, table](int answer) {
                            if (answer == Dialog::DLG_ACTION_YES)
                                launchWaitListPokerScene(table);
                            else
                                forfeitSeat(table);
                        }}});
}

}  // namespace shell
