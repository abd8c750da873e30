#pragma once

#include "app/TovraVozudi_Phone.h"
#include "localserver/LocalServer.h"
#include "platform/device/Application.h"
#include "tests/TestFolder.h"
#include "tests/player/Player.h"

namespace app {

/// Runs the whole app off-screen with its own local server. A test controls the app like a player, by what the screen
/// shows. The app's time passes faster than real time, but it waits for the server's replies. The server uses the same
/// time, so a message that a table sends after a second arrives in the right frame.
///
///     start();
///     tap(waitForText("PLAY AS GUEST"));
///     EXPECT_TRUE(waitFor("menu_hamburger_button"));
///
/// By default, the server has no tutorial for new players and no offers. `Player.h` describes everything that a player
/// can do. To run the app on another screen size, set the environment variable `SCREEN=2436x1125`.
class RunningApp : public Player {
public:
    RunningApp();

    /// Starts the app. `configure` can change its settings before they are used.
    void start(const std::function<void()>& configure = [] {});
    /// Executes `run` in an earlier run of the app, on the same device and with the same server. That run is a separate
    /// process, which doesn't share the variables of this one. Call it first in a test, and only once.
    void inAnEarlierRun(const std::function<void()>& run);

    /// Starts the app and signs in as a guest. Returns when the lobby is shown.
    void enterLobby();
    /// Opens an in-house game from the lobby, by its type. Downloads the game if necessary, and returns when its
    /// loading picture has disappeared.
    void openGame(int type);
    /// Opens a dialog by its name in the registry, for dialogs that a player can't reach in another way. The lobby must
    /// be open.
    void openDialog(const std::string& scene);

    /// The last request for this path, or an empty one.
    localserver::Request request(std::string_view path) const;
    /// The server's record of the player who is signed in. The server waits while this pointer exists.
    std::shared_ptr<localserver::Player> player();

    Capabilities phone{"Android 13", "Android", 1136, 640};
    TestFolder storage;
    localserver::LocalServer server;

private:
    int silentRequests() const override { return server.silentRequests(); }
    void onTimePassed(double seconds) override { server.pass(seconds); }

    std::unique_ptr<TovraVozudi_Phone> app;
};

}  // namespace app
