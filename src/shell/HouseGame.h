#pragma once

#include "connection/GameBaseMessageHandlerJSON.h"
#include "core/GameSounds.h"
#include "platform/display/AssetManager.h"
#include "services/RestService.h"
#include "shell/MobileWindow.h"
#include "shell/TovraScene.h"

namespace shell {

// The way that all games of the house take from a tap in the lobby to their table, and back: a scene asks for the
// table, its window makes room for the game, and the game loads step by step. A game gives the values, and fills in
// the steps.

/// Where a game stands in its window: its own stage, drawn smaller, below the lobby's bar.
struct GamePlace {
    int width = 1136, height = 640;
    double scale = 0.867;
    int top = 84;
};

class HouseGameWindow : public VozudiWindow {
public:
    HouseGameWindow(core::GameVOPtr gameVO, const GamePlace& place, Type type = Type::CASINO_GAME);

    void initGameDescriptor(const GameSettings& settings) override;

    const GamePlace place;

protected:
    /// Null for a game that this edition doesn't have.
    virtual std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) = 0;
};

/// Asks for a table, and opens the game there.
class HouseGameScene : public TovraScene {
public:
    /// The name is the scene's own in the log.
    HouseGameScene(std::string name, core::GameVOPtr gameVO, std::shared_ptr<HouseGameWindow> window);

protected:
    void build() override;
    virtual void requestGameData() { launchRequest->launchCasinoGamesRequest(*gameVO); }
    /// Where the reply tells of the table.
    virtual const boost::json::value& tableIn(const boost::json::value& reply) const { return reply; }
    /// The lobby has no table for the player: tells why, and closes.
    virtual void onRefused(const boost::json::value& reply);
    /// What the game is told beside the reply.
    virtual void addSettings(boost::json::object& /*launch*/) {}
    /// Opens the game at its table. A scene that has something to do before calls it later.
    virtual void initGame();
    /// Tells the player why there is no game, and closes.
    void refuse(const std::string& message = "", const std::string& title = "ATTENTION");
    void close(const boost::json::value& closeData = nullptr);

    const std::shared_ptr<services::RestServiceGameRequest> launchRequest = make<services::RestServiceGameRequest>();
    GameSettings gameDescriptor;

private:
    void onSuccess(const std::string& text);
    void onFail(const std::string& text);
    void fillSettings(const boost::json::value& reply);

    const std::string name;
    const std::shared_ptr<HouseGameWindow> game;
};

/// How a game paces its way to the table.
struct LoadPlan {
    /// Before a number, the name of the game's own dialog layer.
    const char* dialogLayer;
    double pauseAfterAssets, pauseAfterSkin, pauseBeforeConnecting;
    double pauseAfterSounds = 0;
};

class HouseGameController : public BaseGpuController {
public:
    explicit HouseGameController(const LoadPlan& plan) : plan(plan) {}

    void initialize(const GameSettings& settings) override;
    void removePreloader() override { dispatch(PreloaderEvent::HIDE_PRELOADER); }
    void closeGameNoRequest(const std::string& reason = CLT_NO_DIALOG) override { closeGame(reason); }
    void closeGameRequest() override { closeGameNoRequest(); }
    /// It goes on, and isn't heard.
    void gameInBackground() override;
    void gameInForeground() override;
    void dispose() override;

protected:
    // The steps, in their order.
    /// A folder of pictures that the app carries with it (`GlobalAssets::open`): as long as the game is there, widgets
    /// find them by their names.
    virtual std::string packagedPictures() const { return ""; }
    /// Queues what the game needs beside its content package.
    virtual void queueAssets(AssetManager&) {}
    virtual void loadSounds() {}
    /// False when the package lacks what the game can't be shown without: the player is told, and it closes.
    virtual bool loadSkin() { return true; }
    virtual void loadFonts() {}
    virtual void startGame() = 0;
    /// Makes the game's own handler, most of the time a `HouseGameHandler`, listens to it and gives it to `connect`.
    virtual void connectToTable() = 0;

    /// By which the game goes now: a tournament's table may have moved.
    virtual int tableID() const { return gameDescriptor.gameID; }

    /// Takes the player to the seat. The handler's requests to close, and to show the game, are heard from now on.
    void connect(std::shared_ptr<connection::GameBaseMessageHandlerJSON> handler);
    /// Keeps the game's dialogs over everything else.
    void raiseDialogLayer();

    GameSettings gameDescriptor;
    std::shared_ptr<AssetManager> assets;
    GameSounds sounds;
    /// The layer of this game's own dialogs, and its name.
    std::shared_ptr<Sprite> dialogLayer;
    std::string dialogID;

private:
    void closeGame(const std::string& reason, int timeSpent = -1);
    void loadAssets();
    void onLoadProgress(double ratio);
    void onAssetsLoaded();
    void onSoundsLoaded();
    void onSkinLoaded();
    void addDialogLayer();

    const LoadPlan plan;
    std::shared_ptr<AssetManager> packaged;
    std::shared_ptr<connection::GameBaseMessageHandlerJSON> messageHandler;
};

}  // namespace shell
