/*
 * Sets up the layers of the display and connects events from managers and scenes to handler
 * functions, many of which are empty hooks in the base class. `build` creates the layers first,
 * then registers callbacks and listeners, and finally opens the first scenes through `onAppReady`,
 * so these find everything in place. Manager events come from singletons, whereas scene events are
 * received on this object itself. The handlers mainly pass on to virtual functions, so an edition
 * can change a reaction without touching the connections. The scene pointers tell which scenes are
 * open, and some handlers decide by them.
 */
#include "shell/Main.h"

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "managers/ConnectionManager.h"
#include "managers/GameManager.h"
#include "managers/LocvaneServiceEvent.h"
#include "managers/LocvaneStatus.h"
#include "managers/WaitListManager.h"
#include "platform/display/Quad.h"
#include "services/UserActivity.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/WindowManager.h"

namespace shell {

void Main::build() {
    add<Quad>(GlobalConfig::stageWidth, GlobalConfig::stageHeight, BLACK);
    // The sprites are added in the order of the `Layer` enum, and later children are drawn over
    // earlier ones. Reordering the enum therefore changes what covers what.
    for (auto& layer : layers) layer = add<Sprite>();
    registerWindowChecks();
    listenToManagers();
    listenToScenes();

    // Dialogs are centred on the origin of their layer.
    const auto& top = layers[LAYER_GPU];
    top->moveTo(std::trunc(GlobalConfig::stageWidth / 2), std::trunc(GlobalConfig::stageHeight / 2));
    DialogManager::getInstance().registerDialogLayer("GPU", top);
    // This has to come last, because the scenes it opens need the layers and may send events that
    // the listeners above must catch.
    onAppReady();
}

void Main::registerWindowChecks() {
    // Wraps a member function of WindowManager in a callable without arguments. The list of
    // managers is read at the time of the call, so a manager that joins it later is also asked.
    // The result is true as soon as one manager meets the condition, and false if there are none.
    const auto anyOf = [](auto condition) {
        return [condition] { return std::ranges::any_of(WindowManager::all(), condition); };
    };
    // This callback is static, so one assignment serves both game managers that `listenToManagers`
    // connects.
    TournamentInvitations::hasMaxWindows = anyOf(&WindowManager::hasMaxWindows);
    auto& activity = UserActivity::getInstance();
    activity.hasWindowsOpen = anyOf(&WindowManager::hasWindowsOpen);
    activity.closeWindows = WindowManager::closeAllWindows;
}

void Main::listenToManagers() {
    ConnectionManager::getInstance().on(ConnectionManager::DISCONNECT_THRESHOLD_REACHED, this, &Main::onDisconnect);
    UserInfo::getInstance().on(UserInfo::SESSION_INVALID, this, &Main::onSessionInvalid);
    UserActivity::getInstance().on(UserActivity::USER_INACTIVE, this, &Main::onUserInactive);
    WaitListManager::getInstance().on(WaitListManager::POKER_TABLE_READY, this, &Main::offerWaitListSeat);
    // The list type is spelled out because the two managers have different classes, from which no
    // common element type could be deduced.
    for (TournamentInvitations* const invitations :
         std::initializer_list<TournamentInvitations*>{&GameManager::getInstance(), &GameManagerVozudi::getInstance()})
        invitations->on(TournamentInvitations::GAME_READY_TO_LAUNCH, this, &Main::onGameReadyToLaunch);

    auto& daily = DailyManager::getInstance();
    daily.on(DailyManager::LAUNCH_DAILY_SPIN_OFFER, this, &Main::launchDailySpinOffer);
    daily.on(DailyManager::LAUNCH_DAILY_SLOT, this, [this](const DailyManager::DailySlot& slot) {
        Logger::log("onLaunchDailySlotScene " + std::to_string(slot.spins));
        launchDailySlotScene(slot);
    });
    daily.on(DailyManager::NO_DAILY_SLOT_TODAY, this, &Main::onNoDailySlotScene);
    LocvaneStatus::instance().on(LocvaneStatus::EVENT_RETRY_TIMER, this, &Main::onLocvaneRetryTrigger);
}

void Main::listenToScenes() {
    on(LocvaneServiceEvent::LOCVANE_SUCCESSFUL, this, &Main::onLocvaneSuccess);
    on(LocvaneServiceEvent::LOCVANE_FAILED, this, &Main::onLocvaneFailed);
    on(SceneEvents::REFRESH_LOBBY, this, &Main::showLobbyScene);
    on(SceneEvents::ENVIRONMENT_SELECTED, this, &Main::onAppReady);
    on(SceneEvents::LOGIN_SUCCESSFUL, this, &Main::onLogin);
    on(SceneEvents::LOGOUT_SUCCESSFUL, this, &Main::onLogout);
    // This is the request to log out, which opens the logout scene. LOGOUT_SUCCESSFUL above
    // follows a finished logout and cleans up through `onLogout`.
    on(SceneEvents::LOG_USER_OUT, this, [this](const LogOutRequest& request) {
        closeDialogScene();
        showLogoutScene(request);
    });
    listenToLaunches();
    on(SceneEvents::CLOSE_LOGIN_SCENE, this, &Main::closeLoginScene);
    on(SceneEvents::CLOSE_LOGOUT_SCENE, this, &Main::closeLogoutScene);
    on(SceneEvents::CLOSE_DIALOG_SCENE, this, &Main::closeDialogScene);
    on(SceneEvents::CLOSE_ACCOUNT_SCENE, this, &Main::closeAccountScene);
    // The target is the object that sent the event. The cast gives null if that isn't a
    // TovraScene, so an override of `closeGameScene` has to expect a null scene along with the id.
    on(SceneEvents::CLOSE_GAME_SCENE, this, [this](const GameSceneClose& closing, Event& event) {
        closeGameScene(dynamic_cast<TovraScene*>(event.target()), closing.id);
    });
    on(SceneEvents::CLOSE_LOCVANE_SCENE, this, &Main::closeLocvaneScene);
}

void Main::listenToLaunches() {
    // Lambdas are used here because the default value of `silent` doesn't apply when a function is
    // called through a member pointer.
    on(SceneEvents::LAUNCH_LOGIN_SCENE, this, [this] { showLoginScene(); });
    on(SceneEvents::LAUNCH_LOGIN_SILENT_SCENE, this, [this] { showLoginScene(true); });
    on(SceneEvents::LAUNCH_CASINO_SCENE, this, [this](const CasinoLaunch& launch) {
        Logger::log("onLaunchCasinoScene " + launch.type);
        launchCasinoScene(launch);
    });
    on(SceneEvents::LAUNCH_HOME_POKER_SCENE, this, [this](const GameVOPtr& item) {
        Logger::log("onLaunchHomePokerScene " + item->text("type"));
        launchHomeScene(item);
    });
    on(SceneEvents::LAUNCH_POKER_SCENE, this, [this](const PokerLaunch& launch) {
        Logger::log("onLaunchPokerScene " + launch.scene);
        launchPokerScene(launch);
    });
    on(SceneEvents::LAUNCH_POKER_TOURNEY_SCENE, this, [this](const PokerTourneyLaunch& launch) {
        Logger::log(std::string("onLaunchPokerTourneyScene ") + (launch.isSnG ? "true" : "false"));
        launchPokerTourneyScene(launch);
    });
    on(SceneEvents::LAUNCH_DIALOG_SCENE, this, [this](const DialogLaunch& launch) {
        Logger::log("onLaunchDialogScene " + launch.scene);
        launchDialogScene(launch);
    });
    on(SceneEvents::LAUNCH_LOCVANE_SCENE, this, [this](const LocvaneLaunch& launch) {
        Logger::log("onLaunchLocvaneScene");
        launchLocvaneScene(launch);
    });
    on(SceneEvents::LAUNCH_ACCOUNT_SCENE, this, [this](const std::string& scene) {
        Logger::log("onLaunchAccountScene " + scene);
        launchAccountScene(scene);
    });
}

// ---------------------------------------------------------------- login and logout

void Main::onAppReady() {
    // Runs at the end of `build` and again whenever an environment is selected, so a dialog may
    // still be open from before.
    closeDialogScene();
    showLobbyScene();
    showLoginScene();
}

void Main::onLogout() {
    closeLogoutScene();
    closeAccountScene();
    // Calls `close` directly, because `closeLocvaneScene` would open the logout scene again if the
    // location check had failed.
    close(locvaneScene);
}

void Main::onDisconnect() {
    Logger::log("Main.onDisconnect");
    // Without a signed-in player there is no session to end, so the lost connection is only
    // logged.
    if (UserInfo::getInstance().isLoggedIn()) showLogoutScene({.disconnect = true});
}

void Main::closeLocvaneScene() {
    // Without this check, a repeated close request after a failed location check would open the
    // logout scene once more.
    if (!locvaneScene) return;
    close(locvaneScene);
    if (LocvaneStatus::instance().status() == LocvaneStatus::STATUS_FAILED) showLogoutScene({});
}

// ---------------------------------------------------------------- invitations to games

void Main::onGameReadyToLaunch(const ReadyGame& game) {
    Logger::log("onGameReadyToLaunch");
    launchGameReadyScene(game);
}

/// If the player doesn't answer in time, the place on the wait list is lost.
void Main::offerWaitListSeat(const GameVOPtr& table) {
    // The offer is dropped without a dialog if nobody is signed in or a logout is in progress. The
    // place isn't forfeited here in that case.
    if (!UserInfo::getInstance().isLoggedIn() || logoutScene) return;
    // The answer arrives after this function has returned, so the callback captures `table` by
    // value rather than by reference.
    DialogManager::getInstance().showGpuQuestionDialog(
        {.text =
             "Sorry to interrupt. A seat has become available on '" + table->name() +
             "' poker table.\nWould you like to go there now?\n\nIf you do not take the seat, your spot on the wait "
             "list will be forfeited.",
         .title = "WAIT LIST READY!",
         .onComplete = {this, [this, table](int answer) {
                            // Any answer other than yes gives up the place, not just an explicit
                            // no.
                            if (answer == Dialog::DLG_ACTION_YES)
                                launchWaitListPokerScene(table);
                            else
                                WaitListManager::getInstance().forfeitWaitList(table->id());
                        }}});
}

}  // namespace shell
