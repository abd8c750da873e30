#pragma once

#include "app/TovraVozudi_Phone.h"
#include "localserver/LocalServer.h"
#include "platform/device/Application.h"
#include "tests/TestFolder.h"
#include "tests/player/Player.h"

namespace app {

/// The whole app on a phone without a screen, against a server of its own, driven as a player drives it: by
/// what the screen shows. Minutes pass in moments, but the app's time never outruns the server's answers. The servers
/// live by it, too: a table that acts after a second is heard in that frame.
///
///     start();
///     tap(waitForText("PLAY AS GUEST"));
///     EXPECT_TRUE(waitFor("menu_hamburger_button"));
///
/// Nobody is shown around here or surprised, unless a test asks the house for it. `Player.h` tells what else a player
/// can do. The environment's `SCREEN=2436x1125` runs the app on another phone.
class RunningApp : public Player {
public:
    RunningApp();

    /// Launches the app. Its settings can be changed before it first looks at them.
    void start(const std::function<void()>& configure = [] {});
    /// What happens in here happens in a run before this one, on the same phone and with the same server. It is
    /// another process, which knows nothing of this one: call it first, and once.
    void inAnEarlierRun(const std::function<void()>& run);

    /// Starts the app, and plays as a guest until the lobby shows.
    void enterLobby();
    /// From the lobby to a game of the house, by its type. What it needs is fetched on the way, and the loading picture
    /// has gone.
    void openGame(int type);
    /// Opens a scene that nothing leads to yet, by its name in the registry. The lobby must show.
    void openDialog(const std::string& scene);

    /// The last one for a path, or an empty one.
    localserver::Request request(std::string_view path) const;
    /// Who is signed in, as the house knows them. No time passes while somebody holds it.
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
