#include "app/TovraVozudi_Phone_Main.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "account/VozudiLogin.h"
#include "account/VozudiLogout.h"
#include "app/Scenes.h"
#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "managers/NotificationManagerVozudi.h"
#include "managers/OfferManager.h"
#include "managers/WaitListManager.h"
#include "platform/display/Display.h"
#include "platform/display/RenderTexture.h"
#include "services/UserActivity.h"
#include "services/UserInfo.h"
#include "shell/DialogManager.h"
#include "shell/GameTypes.h"
#include "shell/MobileWindowManager.h"
#include "shell/SceneRegistry.h"
#include "widgets/Shapes.h"

namespace app {

namespace {

/// After this time in seconds, players doubt whether their tap was noticed.
constexpr double MAX_SILENCE = 0.5;
/// How long the screen may stand still while the pictures of the next dialog are loading, in seconds.
constexpr double MAX_STANDSTILL = 3;

std::string boolText(bool value) { return value ? "true" : "false"; }

/// Whether a new player is being led from one dialog to the next.
bool isIntroduction() { return UserInfo::getInstance().firstTimeUserStep != UserInfo::FTU_STEP_NONE; }

bool hasServers() { return ApplicationConfig::instance().getValue("appBaseURL").has_value(); }

bool haveSameClass(const Sprite& one, const Sprite& other) { return typeid(one) == typeid(other); }

}  // namespace

void TovraVozudi_Phone_Main::build() {
    Logger::log("TovraVozudi_Phone_Main");
    UserInfo::getInstance().activeCurrency = "PLAY";
    registerScenes();
    // Create it before the first login, which may bring coupons.
    NotificationManagerVozudi::getInstance();
    auto& windows = MobileWindowManager::instance();
    windows.maxGames = 1;
    windows.on(MobileWindowManager::SHOW_LOBBY, this, [this](bool show) {
        if (lobbyScene) lobbyScene->showLobby(show);
    });
    // A tournament's lobby and its tables replace each other.
    windows.on(MobileWindowManager::SHOW_POKER_GAME, this, [this, &windows](const std::string& id) {
        windows.closeWindows();
        launchWaitListPokerScene(std::make_shared<GameVO>(boost::json::object{{"id", id}}));
    });
    windows.on(MobileWindowManager::SHOW_TOURNAMENT_LOBBY, this, [this, &windows](const GameVOPtr& tournament) {
        windows.closeWindows();
        launchPokerTourneyScene({.gameVO = tournament});
    });
    Main::build();
    // Move the game tabs off-screen, because there is only one game at a time.
    MobileWindowManager::createInstance(layers[LAYER_GAME_TABS]).tabStartY = -300;
}

void TovraVozudi_Phone_Main::onAppReady() { showLoginScene(false); }

// ---------------------------------------------------------------- login and logout

void TovraVozudi_Phone_Main::showLoginScene(bool silent) {
    Logger::log("TovraVozudi_Phone_Main.showLoginScene " + boolText(silent));
    if (!hasServers()) return;
    close(loginScene);
    loginScene = make<account::VozudiLogin>(silent);
    layers[LAYER_LOGIN]->addChild(loginScene);
}

void TovraVozudi_Phone_Main::onLogin() {
    const std::string status = UserInfo::getInstance().userStatus;
    Logger::log("TovraVozudi_Phone_Main.onLogin " + status);
    // Also for an account that can't be used. Otherwise, the screen would be black until the end of its logout.
    showLobbyScene();
    if (status != "ACTIVE") {
        showLogoutScene({.silent = true});
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = "There is an issue with your account. Please contact support."});
        return;
    }
    lobbyScene->onLoginComplete();
}

void TovraVozudi_Phone_Main::showLogoutScene(const LogOutRequest& reason) {
    Logger::log("TovraVozudi_Phone_Main.showLogoutScene " + boolText(reason.silent) + " " + boolText(reason.inactive));
    if (hasServers()) {
        closeLogoutScene();
        logoutScene = make<account::VozudiLogout>(reason.silent, reason.inactive, reason.timeLimit);
        layers[LAYER_LOGIN]->addChild(logoutScene);
    }
    WindowManager::closeAllWindows();
    closeAllGameScenes();
    // Nothing that was meant for this player may open after the next login. A message may explain the logout.
    DialogManager::getInstance().closeQuestions("GPU");
    OfferManager::getInstance().stop();
    NotificationManagerVozudi::getInstance().killNotifications();
}

void TovraVozudi_Phone_Main::onLogout() {
    Logger::log("TovraVozudi_Phone_Main.onLogout");
    Main::onLogout();
    UserActivity::getInstance().stopActivityCheck();
    // Cancel the offer requests first. Otherwise, a dialog that closes could start the notifications.
    const auto left = std::exchange(lobbyScene, nullptr);
    if (left) left->onLogoutComplete();
    closeDialogScene();
    close(dailyWheel);
    if (left) left->removeFromParent(true);
    showLoginScene(false);
}

void TovraVozudi_Phone_Main::onSessionInvalid(const boost::json::object& reply) {
    const std::string code = core::textOf(at(reply, "code"));
    Logger::log("TovraVozudi_Phone_Main.onSessionInvalid " + code);
    if (code == "INVALID_SESSION_TOKEN" && UserInfo::getInstance().isLoggedIn() && !logoutScene) showLogoutScene({});
}

void TovraVozudi_Phone_Main::showLobbyScene() {
    if (!lobbyScene) {
        lobbyScene = layers[LAYER_LOBBY]->add<TovraVozudi_Phone_Lobby>();
        lobbyScene->on(TovraVozudi_Phone_Lobby::SHOW_DAILY, this, &TovraVozudi_Phone_Main::onShowDailyWheel);
    }
    lobbyScene->showLobby(true);
}

void TovraVozudi_Phone_Main::onShowDailyWheel(const boost::json::value& spin) {
    close(dailyWheel);
    dailyWheel = make<progress::DailyWheelVozudiGpu>(at(spin, "payload"));
    dailyWheel->on(progress::DailyWheelVozudiGpu::CLOSE_DAILY_WHEEL_VOZUDI, this,
                   &TovraVozudi_Phone_Main::onDailyWheelComplete);
    layers[LAYER_NAVIGATION]->addChild(dailyWheel);
}

/// Continues with everything that had to wait for the wheel.
void TovraVozudi_Phone_Main::onDailyWheelComplete() {
    close(dailyWheel);
    lobbyScene->onLoginComplete();
}

// ---------------------------------------------------------------- games

bool TovraVozudi_Phone_Main::showOpenWindow(const GameVOPtr& gameVO) {
    auto& windows = MobileWindowManager::instance();
    if (!windows.getWindow(gameVO->id())) return false;
    closeDialogScene();
    windows.showWindow(gameVO->id());
    return true;
}

void TovraVozudi_Phone_Main::askToLeave(const std::string& text, const std::string& title, std::function<void()> launch,
                                        std::function<void()> stay) {
    const auto onAnswered = [this, launch = std::move(launch), stay = std::move(stay)](int answer) {
        if (answer == Dialog::DLG_ACTION_YES) {
            WindowManager::closeAllWindows();
            return launch();
        }
        if (stay) stay();
        // If a dialog scene is open, the game is shown when it closes.
        if (!dialogScene) MobileWindowManager::instance().showWindow();
    };
    DialogManager::getInstance().showGpuQuestionDialog(
        {.text = text, .title = title, .onComplete = {this, onAnswered}});
}

void TovraVozudi_Phone_Main::launchCasinoScene(const CasinoLaunch& launch) {
    Logger::log("TovraVozudi_Phone_Main.launchCasinoScene " + launch.gameVO->id() + " " +
                boost::json::serialize(launch.gameVO->data));
    if (showOpenWindow(launch.gameVO)) return;
    const auto& windows = MobileWindowManager::instance();
    if (windows.hasMaxCasinoWindows() || windows.hasMaxWindows())
        return askToLeave("You already have a game open. Are you sure you want to leave?", "ATTENTION",
                          [this, launch] { launchCasinoScene(launch); });

    const std::string type = launch.type.empty() ? launch.gameVO->text("type") : launch.type;
    const std::string scene = sceneFor(boost::to_upper_copy(type));
    if (!scene.empty()) return launchGameScene({.scene = scene, .gameVO = launch.gameVO});
    DialogManager::getInstance().showGpuMessageDialog({.text = "Sorry, This game is currently unavailable on mobile."});
}

void TovraVozudi_Phone_Main::launchPokerTourneyScene(const PokerTourneyLaunch& launch) {
    Logger::log("TovraVozudi_Phone_Main.launchPokerTourneyScene " + launch.gameVO->id());
    launchPokerScene({.scene = "PokerTourneyLobbyScene", .gameVO = launch.gameVO});
}

void TovraVozudi_Phone_Main::launchPokerScene(const PokerLaunch& launch) {
    Logger::log("TovraVozudi_Phone_Main.launchPokerScene " + launch.gameVO->id());
    auto& windows = MobileWindowManager::instance();
    // In editions with several windows, a sit-and-go continues in the window in which the player has waited for it.
    if (const std::string tournament = core::textOf(at(launch.gameDesc, "TID"));
        isFlagSet(at(launch.gameDesc, "isSnG")) && !tournament.empty())
        windows.startSNGTournament(core::textOf(at(launch.gameDesc, "launch_cfg_id")), tournament);
    if (showOpenWindow(launch.gameVO)) return;
    if (windows.hasMaxPokerWindows() || windows.hasMaxWindows())
        return askToLeave(
            "The Poker tournament is about to begin, would you like to close the game and launch the tournament?",
            "ATTENTION", [this, launch] { launchPokerScene(launch); },
            [launch] {
                if (launch.isSeatReserved) WaitListManager::getInstance().forfeitWaitList(launch.gameVO->id());
            });
    launchGameScene(launch);
}

void TovraVozudi_Phone_Main::launchGameScene(const PokerLaunch& launch) {
    if (!UserInfo::getInstance().isLoggedIn()) {
        Logger::log("TovraVozudi_Phone_Main.launchGameScene NOT LOGGED IN");
        return showLoginScene(false);
    }
    // Don't open a game during a logout: a tournament may start at that moment.
    if (logoutScene) return;
    Logger::log("TovraVozudi_Phone_Main.launchGameScene " + launch.scene);
    // Close any open dialog, because it would hide the table.
    closeDialogScene();
    const auto scene = SceneRegistry::instance().create(launch.scene, launch.gameVO);
    if (!scene) {
        Logger::log("There is no scene " + launch.scene, Logger::ERROR_LOG);
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = "Sorry, This game is currently unavailable on mobile."});
        return;
    }
    layers[LAYER_GAME]->addChild(scene);
    if (!MobileWindowManager::instance().canBeInterrupted())
        NotificationManagerVozudi::getInstance().pauseNotifications();
    if (lobbyScene) lobbyScene->showLobby(false);
    if (!launch.gameDesc.is_null()) scene->initGameDescriptor(launch.gameDesc);
    if (launch.buyin) scene->setBuyin(*launch.buyin);
}

void TovraVozudi_Phone_Main::closeGameScene(TovraScene* scene, const std::string& windowID) {
    Logger::log("TovraVozudi_Phone_Main.closeGameScene");
    Logger::log("    windowID = " + windowID);
    MobileWindowManager::instance().removeWindow(windowID);
    if (scene) scene->removeFromParent(true);
    showLobbyScene();
    resumeNotifications();
}

void TovraVozudi_Phone_Main::onGameReadyToLaunch(const ReadyGame& game) {
    Logger::log("TovraVozudi_Phone_Main.onGameReadyToLaunch " + game.gameVO->id());
    auto& windows = MobileWindowManager::instance();
    // The player may already have opened the tournament from the list.
    if (windows.getWindow(game.gameVO->id())) return;
    if (!windows.hasMaxWindows()) return launchGameReadyScene(game);
    windows.minimizeWindows();
    askToLeave(
        "Sorry to interrupt. Your tournament is starting but you already have a game open.\n\nWould you like to close "
        "the open game and go to the tournament now?",
        "TOURNAMENT READY!", [this, game] { launchGameReadyScene(game); });
}

void TovraVozudi_Phone_Main::launchGameReadyScene(const ReadyGame& game) {
    const std::string type = game.gameVO->launchType();
    if (type == GameTypes::SLOT_TOURNAMENT) launchCasinoScene({type, game.gameVO});
    if (type == GameTypes::POKER) launchPokerScene({"PokerTourneyScene", game.gameVO, game.gameDesc});
}

void TovraVozudi_Phone_Main::launchWaitListPokerScene(const GameVOPtr& table) {
    launchPokerScene({.scene = "TovraPokerScene", .gameVO = table, .isSeatReserved = true});
}

// ---------------------------------------------------------------- dialogs

void TovraVozudi_Phone_Main::launchDialogScene(const DialogLaunch& launch) {
    const auto scene = SceneRegistry::instance().create(launch.scene);
    if (!scene) {
        Logger::log("There is no scene " + launch.scene, Logger::ERROR_LOG);
        // Otherwise the notifications would wait for a dialog that never opens.
        return resumeNotifications();
    }
    // If the player taps again while the same dialog is still loading, it must not start from the beginning.
    const bool isLoading = dialogScene && dialogScene->childCount() == 0;
    if (isLoading && haveSameClass(*dialogScene, *scene) && launch.templateData == dialogData) return;
    NotificationManagerVozudi::getInstance().pauseNotifications();
    if (dialogScene && !isLoading) showUntilNextDialog(*dialogScene);
    close(dialogScene);
    MobileWindowManager::instance().minimizeWindows();
    // Store the scene first, because it may close itself or open another one in each of the following calls.
    dialogScene = scene;
    dialogData = launch.templateData;
    if (!launch.isUnasked) delayedCall(MAX_SILENCE, scene.get(), [this] { showSpinnerWhileLoading(); });
    delayedCall(MAX_STANDSTILL, scene.get(), [this] { continueGameWhileLoading(); });
    layers[LAYER_DIALOG]->addChild(scene);
    if (dynamic_cast<account::LoggedOut*>(scene.get()))
        scene->init({{"inactive", launch.inactive}, {"timeLimit", launch.timeLimit}});
    else if (launch.templateData)
        scene->init(*launch.templateData);
}

void TovraVozudi_Phone_Main::showSpinnerWhileLoading() {
    if (dialogScene->childCount() > 0) return;
    constexpr double RADIUS = 60;
    const auto sign = layers[LAYER_DIALOG]->add<Sprite>();
    sign->setTouchable(false);
    sign->moveTo(GlobalConfig::stageWidth / 2, GlobalConfig::stageHeight / 2);
    const auto ground = sign->add<Disk>(RADIUS, BLACK);
    ground->centerPivot();
    ground->setAlpha(0.6);
    const auto spinner = sign->add<MovieClip>(GlobalAssets::getTextureVector("loading_spinner_"));
    spinner->centerPivot();
    spinner->play();
    Display::instance().on(Display::BEFORE_FRAME, sign.get(), [this, sign = sign.get(), scene = dialogScene.get()] {
        if (dialogScene.get() != scene || scene->childCount() > 0) sign->removeFromParent(true);
    });
}

void TovraVozudi_Phone_Main::continueGameWhileLoading() {
    if (dialogScene->childCount() > 0) return;
    MobileWindowManager::instance().showWindow();
    Display::instance().on(Display::BEFORE_FRAME, dialogScene.get(), [scene = dialogScene.get()] {
        if (scene->childCount() == 0) return;
        Display::instance().off(Display::BEFORE_FRAME, scene);
        MobileWindowManager::instance().minimizeWindows();
    });
}

void TovraVozudi_Phone_Main::showUntilNextDialog(TovraScene& closing) {
    RenderTexture look(GlobalConfig::stageWidth, GlobalConfig::stageHeight);
    look.draw(closing);
    // Behind the login screen and the daily wheel, which may open instead of a dialog.
    const auto picture = layers[LAYER_GAME]->add<Image>(look.texture());
    Display::instance().on(Display::BEFORE_FRAME, picture.get(), [this, picture = picture.get()] {
        const bool isNextOpen = dialogScene ? dialogScene->childCount() > 0 : !isIntroduction();
        if (isNextOpen) picture->removeFromParent(true);
    });
    // The buttons in the picture don't work. On a slow network, the player must be able to use the lobby meanwhile.
    delayedCall(MAX_STANDSTILL, picture.get(), [picture = picture.get()] { picture->removeFromParent(true); });
}

void TovraVozudi_Phone_Main::closeDialogScene() {
    if (!dialogScene) return;
    // The lobby requests the daily wheel before it opens the next dialog.
    if (isIntroduction()) showUntilNextDialog(*dialogScene);
    close(dialogScene);
    MobileWindowManager::instance().showWindow();
    resumeNotifications();
}

/// Delayed, because another dialog may open first. Notifications wait until the player has left a game that can't be
/// interrupted, and until the end of the introduction, whose next dialog would replace them.
void TovraVozudi_Phone_Main::resumeNotifications() {
    delayedCall(0, this, [this] {
        if (!dialogScene && !isIntroduction() && MobileWindowManager::instance().canBeInterrupted())
            NotificationManagerVozudi::getInstance().resumeNotifications();
    });
}

}  // namespace app
