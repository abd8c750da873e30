#pragma once

#include "connection/GameBaseMessageHandlerJSON.h"
#include "core/GameSounds.h"
#include "platform/display/AssetManager.h"
#include "services/RestService.h"
#include "shell/MobileWindow.h"
#include "shell/TovraScene.h"

namespace shell {

// The steps from a tap in the lobby to a game's table and back, which all in-house games share. The scene requests the
// table, the window makes room for the game, and the controller loads the game step by step. A game provides the values
// and overrides the steps.

/// The position of a game in its window: its stage size, its scale, and the space for the lobby's bar at the top.
struct GameLayout {
    int width = 1136, height = 640;
    double scale = 0.867;
    int top = 84;
};

class HouseGameWindow : public VozudiWindow {
public:
    HouseGameWindow(GameVOPtr gameVO, const GameLayout& layout, Type type = Type::CASINO_GAME);

    void initGameDescriptor(const GameSettings& settings) override;

    const GameLayout layout;

protected:
    /// Returns null if this edition doesn't have the game.
    virtual std::shared_ptr<BaseGpuController> makeGame(const GameSettings& settings) = 0;
};

/// Requests a table from the server, and opens the game there.
class HouseGameScene : public TovraScene {
public:
    /// `name` is the scene's name in the log.
    HouseGameScene(std::string name, GameVOPtr gameVO, std::shared_ptr<HouseGameWindow> window);

protected:
    void build() override;
    virtual void requestGameData() { launchRequest->launchCasinoGamesRequest(*gameVO); }
    /// The part of the reply that describes the table.
    virtual const boost::json::value& tableOf(const boost::json::value& reply) const { return reply; }
    /// Called if the server refuses to give the player a table. Shows the reason and closes the scene.
    virtual void onRefused(const boost::json::value& reply);
    /// Adds launch parameters that the reply doesn't contain.
    virtual void addSettings(boost::json::object& /*launch*/) {}
    /// Opens the game at its table. A scene that must do something else first can delay the call.
    virtual void initGame();
    /// Shows the player why the game can't be opened, and closes the scene.
    void closeWithMessage(const std::string& message = "", const std::string& title = "ATTENTION");
    void close(const boost::json::value& closeData = nullptr);

    const std::shared_ptr<RestServiceGameRequest> launchRequest = make<RestServiceGameRequest>();
    GameSettings gameDescriptor;

private:
    void onSuccess(const std::string& text);
    void onFail(const std::string& text);
    void fillSettings(const boost::json::value& reply);

    const std::string name;
    const std::shared_ptr<HouseGameWindow> game;
};

/// The delays between the steps of loading, in seconds.
struct LoadPlan {
    /// The prefix for the name of the game's dialog layer. A number is added.
    const char* dialogLayer;
    double delayAfterAssets, delayAfterSkin, delayBeforeConnecting;
    double delayAfterSounds = 0;
};

class HouseGameController : public BaseGpuController {
public:
    explicit HouseGameController(const LoadPlan& plan) : plan(plan) {}

    void initialize(const GameSettings& settings) override;
    void removePreloader() override { dispatch(PreloaderEvent::HIDE_PRELOADER); }
    void closeGameNoRequest(const std::string& reason = CLT_NO_DIALOG) override { closeGame(reason); }
    void closeGameRequest() override { closeGameNoRequest(); }
    /// The game continues in the background, without sound.
    void gameInBackground() override;
    void gameInForeground() override;
    void dispose() override;

protected:
    // The steps of loading, in this order.
    /// A folder with pictures that are part of the app (see `GlobalAssets::open`). While the game exists, widgets can
    /// use these pictures by name.
    virtual std::string packagedPictures() const { return ""; }
    /// Queues assets that the game's content package doesn't contain.
    virtual void queueAssets(AssetManager&) {}
    virtual void loadSounds() {}
    /// Returns false if the content package lacks required assets. Then the player gets a message, and the game closes.
    virtual bool loadSkin() { return true; }
    virtual void loadFonts() {}
    virtual void startGame() = 0;
    /// Creates the game's message handler, usually a `HouseGameHandler`, adds listeners to it and passes it to
    /// `connect`.
    virtual void connectToTable() = 0;

    /// The id of the current table. It changes when a tournament moves the player to another table.
    virtual int tableID() const { return gameDescriptor.gameID; }

    /// Connects to the game server. From now on, the handler can close the game, or end the loading picture.
    void connect(std::shared_ptr<GameBaseMessageHandlerJSON> handler);
    /// Moves the game's dialogs in front of everything else.
    void raiseDialogLayer();

    GameSettings gameDescriptor;
    std::shared_ptr<AssetManager> assets;
    GameSounds sounds;
    /// The layer for this game's dialogs, and its name.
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
    std::shared_ptr<GameBaseMessageHandlerJSON> messageHandler;
};

}  // namespace shell
