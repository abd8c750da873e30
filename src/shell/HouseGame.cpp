/*
 * Requests a table for an in-house game, loads the game and connects it to the server. The scene
 * turns the server's reply into `GameSettings` and hands them to the window, which creates the
 * controller and places it on the stage. The controller then loads in a chain of callbacks:
 * packaged pictures, assets, sounds, skin, start, connection. Each step starts the next one, so a
 * step must not rely on anything that a later one creates. On the way back, the scene turns the
 * window's `GAME_CLOSE` into `CLOSE_GAME_SCENE`.
 */
#include "shell/HouseGame.h"

#include "core/ApplicationConfig.h"
#include "core/ContentManager.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "shell/DialogManager.h"
#include "shell/MobileWindowManager.h"
#include "shell/SceneEvents.h"
#include "widgets/GlobalAssets.h"

namespace shell {

using boost::json::object;
using boost::json::value;

namespace {

namespace fs = std::filesystem;

/// The lobby of a tournament has no package, and its type is 0. The package with this number belongs to the dialogs.
ContentDescriptor* packageOf(const GameSettings& game) {
    return game.gameTypeID ? ContentManager::getContentDescriptor(game.gameTypeID) : nullptr;
}

// Compares the disk with the memory: a picture counts as damaged if its file exists, but no
// texture has the file's name without its extension. So `assets` must have finished loading the
// package, or intact pictures would count as damaged too. A folder that can't be read ends its
// loop without an exception and counts as undamaged.
bool hasDamagedPicture(const ContentDescriptor& package, const AssetManager& assets) {
    for (const fs::path& folder : package.assetFolderList()) {
        std::error_code error;
        for (fs::recursive_directory_iterator entry(folder, error), end; !error && entry != end;
             entry.increment(error)) {
            const fs::path& file = entry->path();
            const bool isPicture = file.extension() == ".png" || file.extension() == ".jpg";
            if (isPicture && !assets.findTexture(file.stem().string())) return true;
        }
    }
    return false;
}

/// Deletes all files of a damaged package: if a Wi-Fi network's login page replaced a picture, it also replaced other
/// files. The check before the next launch finds that they are missing, and the lobby downloads them.
void removeFiles(ContentDescriptor& package) {
    // Without the content network, there is no such check.
    if (package.status() != ContentDescriptor::STATUS_FILES_VERIFIED) return;
    // Errors are ignored on purpose, so a folder that can't be deleted doesn't keep the others
    // from being deleted.
    std::error_code ignored;
    for (const fs::path& folder : package.assetFolderList()) fs::remove_all(folder, ignored);
    package.setStatus(ContentDescriptor::STATUS_VERIFIED);
}

}  // namespace

// ---------------------------------------------------------------- window

HouseGameWindow::HouseGameWindow(GameVOPtr gameVO, const GameLayout& layout, Type type)
    : VozudiWindow(std::move(gameVO), type), layout(layout) {
    top = layout.top;
}

void HouseGameWindow::initGameDescriptor(const GameSettings& settings) {
    component = makeGame(settings);
    if (!component) {
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = "Sorry, This game is currently unavailable on mobile."});
        return closeGame();
    }
    // Index 0 puts the game behind everything that the window already contains.
    addChildAt(component, 0);
    component->setScale(layout.scale);
    // Centers the scaled game, then moves it down by half of the space for the top bar and one
    // more unit. With the default layout on a stage of 1136 by 640, the game measures about 985 by
    // 555, so x is trunc(75.5) = 75 and y is trunc(42.6) + 42 + 1 = 85.
    component->moveTo(std::trunc((GlobalConfig::stageWidth - layout.width * layout.scale) / 2),
                      std::trunc((GlobalConfig::stageHeight - layout.height * layout.scale) / 2) + layout.top / 2 + 1);
    VozudiWindow::initGameDescriptor(settings);
}

// ---------------------------------------------------------------- scene

HouseGameScene::HouseGameScene(std::string name, GameVOPtr gameVO, std::shared_ptr<HouseGameWindow> window)
    : TovraScene(std::move(gameVO)), name(std::move(name)), game(std::move(window)) {
    Logger::log(this->name + "  " + boost::json::serialize(this->gameVO->data));
    launchRequest->on(WebService::SUCCESSFUL, this, &HouseGameScene::onSuccess);
    launchRequest->on(WebService::FAILED, this, &HouseGameScene::onFail);
    game->on(MobileWindow::GAME_CLOSE, this, [this](const CloseGameEvent& event) {
        // The scene stops listening first, so that a window that dispatches the event again
        // doesn't close the scene twice.
        game->off(this);
        close({{"dlgType", event.dlgType}, {"timeSpent", std::max(event.timeSpent, 0)}});
    });
    // From now on, a second tap in the lobby finds this window instead of opening another one.
    MobileWindowManager::instance().addWindow(game);
}

void HouseGameScene::build() {
    addChild(game);
    requestGameData();
}

void HouseGameScene::onSuccess(const std::string& text) {
    Logger::log(name + ".onSuccess" + text);
    const value reply = parsed(text);
    // A successful request only means that a reply arrived. Whether the player got a table is in
    // the reply's own status, and any other value, or none, counts as a refusal.
    if (textOf(at(reply, "genericInfo", "status")) != "SUCCESS") return onRefused(reply);
    fillSettings(reply);
    initGame();
}

void HouseGameScene::onFail(const std::string& text) {
    Logger::log(name + ".onFail" + text);
    closeWithMessage();
}

void HouseGameScene::onRefused(const value& reply) { closeWithMessage(textOf(at(reply, "genericInfo", "message"))); }

// Every failure before the game opens ends here: a failed request without a text, a refusal with
// the server's text. An empty text is replaced by a general one that contains the game's id.
void HouseGameScene::closeWithMessage(const std::string& message, const std::string& title) {
    DialogManager::getInstance().showGpuMessageDialog(
        {.text = message.empty() ? "There was an issue loading game " + gameID() + "." : message, .title = title});
    close();
}

void HouseGameScene::fillSettings(const value& reply) {
    auto& user = UserInfo::getInstance();
    if (!user.gameSettings) user.updateGameSettings(nullptr);
    // A copy, because `avatar_id` is only for the game and must not be saved with the player's settings.
    object playerSettings = *user.gameSettings;
    playerSettings["avatar_id"] = integerOf(value(user.avatarID));

    // Starts with a copy of the whole reply, because `gameVars` must keep values that only one
    // game needs. The entries below are added to the copy, and replace entries of the reply with
    // the same name.
    object launch = reply.get_object();
    const value& table = tableOf(reply);
    // Translates the server's names into those that the game expects: `gameId` 512 in the table
    // becomes `GID` 512. The values are read from `reply` and written to `launch`, so an entry
    // that is already replaced can't affect a later one.
    for (const auto& [setting, key] : std::initializer_list<std::pair<const char*, const char*>>{
             {"sessionID", "sessionId"},
             {"gameName", "name"},
             {"host", "addressIp"},
             {"GID", "gameId"},
             {"type", "gameTypeId"},
             {"port", "port"},
             {"numSeats", "numSeats"},
             {"chipType", "chipType"},
         })
        launch[setting] = at(table, key);
    launch["status"] = at(reply, "genericInfo", "status");
    launch["settings"] = std::move(playerSettings);
    launch["game_width"] = game->layout.width;
    launch["game_height"] = game->layout.height;
    launch["game_cdnurl"] = ApplicationConfig::instance().value("cdnURL");
    launch["user_name"] = user.nickName;
    // Comes last, so that a derived scene can see and replace all values from above.
    addSettings(launch);

    gameDescriptor.initGameVarsSettings(std::move(launch));
    // These are the player's own settings, without the `avatar_id` that was added to the copy in
    // `launch`.
    gameDescriptor.userSettings = user.gameSettings;
}

void HouseGameScene::initGame() { game->initGameDescriptor(gameDescriptor); }

void HouseGameScene::close(const value& closeData) {
    // The window's id is read only now, because it changes when the player is moved to another
    // table.
    dispatchBubbling(SceneEvents::CLOSE_GAME_SCENE, {game->windowID, closeData});
}

// ---------------------------------------------------------------- game

void HouseGameController::initialize(const GameSettings& settings) {
    gameDescriptor = settings;
    setClipRect(Rectangle{0, 0, double(settings.game_width), double(settings.game_height)});
    Logger::setGID(std::to_string(settings.gameID));
    Logger::log("=============================  GAME DESCRIPTOR  =============================" + settings.toString() +
                "\n" + std::string(77, '='));
    const std::string folder = packagedPictures();
    if (folder.empty()) return loadAssets();
    packaged = GlobalAssets::open(folder);
    // The callback also reports intermediate progress. Only a ratio of exactly 1 means that the
    // pictures are complete and the game's own assets can follow.
    packaged->loadQueue(this, [this](double ratio) {
        if (ratio == 1) loadAssets();
    });
}

void HouseGameController::loadAssets() {
    assets = make<AssetManager>();
    // The package and the game's additional assets share one queue, so `onLoadProgress` reports a
    // single ratio for both.
    if (const auto* package = packageOf(gameDescriptor)) package->enqueueToGpuAssetManager(*assets);
    queueAssets(*assets);
    assets->loadQueue(this, &HouseGameController::onLoadProgress);
}

void HouseGameController::onLoadProgress(double ratio) {
    dispatchBubbling(PreloaderEvent::PROGRESS, ratio);
    if (ratio == 1) delayedCall(plan.delayAfterAssets, this, &HouseGameController::onAssetsLoaded);
}

void HouseGameController::onAssetsLoaded() {
    loadSounds();
    if (plan.delayAfterSounds > 0)
        delayedCall(plan.delayAfterSounds, this, &HouseGameController::onSoundsLoaded);
    else
        onSoundsLoaded();
}

void HouseGameController::onSoundsLoaded() {
    auto* const package = packageOf(gameDescriptor);
    // The pictures are checked first, so `loadSkin` isn't called with textures missing. This can't
    // happen earlier, because the textures exist only after the queue has finished.
    if ((package && hasDamagedPicture(*package, *assets)) || !loadSkin()) {
        if (package) removeFiles(*package);
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = "There was an issue loading game " + std::to_string(gameDescriptor.gameTypeID) + "."});
        return closeGameNoRequest();
    }
    delayedCall(plan.delayAfterSkin, this, &HouseGameController::onSkinLoaded);
}

// The order matters. The dialog layer is registered before `startGame`, so that the game can
// already use it, and raised afterwards, because the children that the game adds would cover it.
// Sounds are muted before the game can play one. The connection comes last, so that messages from
// the server find a complete game.
void HouseGameController::onSkinLoaded() {
    loadFonts();
    addDialogLayer();
    if (!gameDescriptor.bPlaySounds) SoundManager::getInstance().muteAllSounds();
    startGame();
    raiseDialogLayer();
    delayedCall(plan.delayBeforeConnecting, this, &HouseGameController::connectToTable);
}

// Everything that the handler needs is set before it connects, also the listeners, so that no
// early event is lost. `dialogID` must already exist, which `onSkinLoaded` ensures by calling
// `addDialogLayer` first.
void HouseGameController::connect(std::shared_ptr<GameBaseMessageHandlerJSON> handler) {
    messageHandler = std::move(handler);
    messageHandler->GID = std::to_string(gameDescriptor.gameID);
    messageHandler->sessionID = gameDescriptor.sessionID;
    // Without a player name in the launch parameters, the handler keeps the name that it already
    // has.
    if (!gameDescriptor.playerName.empty()) messageHandler->userName = gameDescriptor.playerName;
    messageHandler->dialogID = dialogID;
    // The handler dispatches this event repeatedly. Only the first one matters.
    messageHandler->on(PreloaderEvent::HIDE_PRELOADER, this, [this] {
        messageHandler->off(PreloaderEvent::HIDE_PRELOADER, this);
        removePreloader();
    });
    messageHandler->on(CloseGameEvent::CLOSE_GAME, this,
                       [this](const CloseGameEvent& close) { closeGame(close.dlgType, close.timeSpent); });
    messageHandler->connect(gameDescriptor.hostIP, gameDescriptor.port);
}

void HouseGameController::addDialogLayer() {
    // The counter is shared by all games and never reset, so each controller gets a layer name of
    // its own. With the prefix "Dice", the first layer is "Dice1" and, if another game follows,
    // its number is 2.
    static int number = 0;
    dialogID = plan.dialogLayer + std::to_string(++number);
    dialogLayer = add<Sprite>();
    // The layer's origin is the center of the stage, at 568, 320 for a game of 1136 by 640. A
    // dialog at 0, 0 is therefore placed around the center.
    dialogLayer->moveTo(gameDescriptor.game_width / 2, gameDescriptor.game_height / 2);
    DialogManager::getInstance().registerDialogLayer(dialogID, dialogLayer);
}

void HouseGameController::raiseDialogLayer() {
    if (dialogLayer) setChildIndex(dialogLayer.get(), childCount() - 1);
}

void HouseGameController::closeGame(const std::string& reason, int timeSpent) {
    // Uses `tableID()` instead of the launch parameter, so that a player who was moved leaves the
    // current table. If no time is given, −1 is sent, which the scene raises to 0.
    dispatchBubbling(CloseGameEvent::CLOSE_GAME, {reason, std::to_string(tableID()), timeSpent});
}

void HouseGameController::gameInBackground() {
    SoundManager::getInstance().muteAllSounds(SoundManager::MuteReason::GAME_HIDDEN);
}

void HouseGameController::gameInForeground() {
    SoundManager::getInstance().unmuteAllSounds(SoundManager::MuteReason::GAME_HIDDEN);
}

void HouseGameController::dispose() {
    // The member is cleared before the handler is told to leave, so a second call of `dispose`
    // doesn't tell it again.
    if (const auto left = std::exchange(messageHandler, nullptr)) {
        left->playerLeaves();
        left->dispose();
    }
    BaseGpuController::dispose();
    sounds.clear();
    // The textures go last, after the base class and the sounds are cleaned up. `assets` is still
    // null if the game closes while its packaged pictures are loading.
    if (assets) assets->purge();
}

}  // namespace shell
