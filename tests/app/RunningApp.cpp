/*
 * Starts the app against a local server and offers the routes through it that many tests share.
 * The constructor prepares the server and the screen size, and `start()` then creates the app and
 * points its settings to the server. The other helpers act on the stage like a player, except
 * `openDialog()`, which sends an event to the app's main class. An earlier run of the app is
 * played by a second process of the same program, which gets the server's address and the storage
 * folder through environment variables.
 */
#include "tests/app/RunningApp.h"

#include <unistd.h>

#include "core/ApplicationConfig.h"
#include "localserver/Games.h"
#include "platform/net/Trust.h"
#include "shell/Main.h"

namespace app {

namespace {

namespace fs = std::filesystem;

/// Set in the process that plays an earlier run of the app for a test.
constexpr const char* EARLIER_SERVER = "EARLIER_SERVER";
// Its presence tells a process that it is the earlier run.
constexpr const char* EARLIER_STORAGE = "EARLIER_STORAGE";

}  // namespace

RunningApp::RunningApp() {
    server.house()->hasTutorial = false;
    server.house()->hasPromotions = false;
    // A value that doesn't begin with a number leaves the default size. `start()` reads `phone`
    // later, so a test can still change it until then.
    if (const char* size = std::getenv("SCREEN")) std::sscanf(size, "%dx%d", &phone.screenWidth, &phone.screenHeight);
}

void RunningApp::start(const std::function<void()>& configure) {
    Application::instance().setCapabilities(phone);
    // Rendering the thousands of frames of a test takes too long without a graphics card.
    Display::instance().showFrames(false);
    // Only the local server needs to be trusted, and reading the system's certificates takes time.
    setenv("SSL_CERT_FILE", "/dev/null", true);
    EXPECT_TRUE(trustCertificate(localserver::LocalServer::Options().folder / "certificate.pem"));
    app = std::make_unique<TovraVozudi_Phone>();
    const char* const earlierServer = std::getenv(EARLIER_SERVER);
    const std::string url = earlierServer ? earlierServer : server.url();
    for (const char* key : {"deviceListUrl", "appBaseURL", "siteURL", "cdnURL"})
        ApplicationConfig::instance().setValue(key, url);
    for (const auto& [key, path] :
         {std::pair("socialNetworkURL", "/network"), {"phoneStoreURL", "/store"}, {"attributionURL", "/attribution"}})
        ApplicationConfig::instance().setValue(key, url + path);
    ApplicationConfig::instance().setValue("mailRelayPort", std::to_string(server.mailPort()));
    // Comes last, so that a test can replace any of the values above.
    configure();
}

void RunningApp::inAnEarlierRun(const std::function<void()>& run) {
    // The second process runs the same test and gets here too. It executes `run` and exits, so the
    // rest of the test belongs to the first process.
    if (const char* folder = std::getenv(EARLIER_STORAGE)) {
        Application::instance().setStorageFolder(folder);
        run();
        // `_exit` skips the destructors, so this process removes its own unused folder. The shared
        // one belongs to the first process and is still needed.
        fs::remove_all(storage.path());
        _exit(HasFailure() ? EXIT_FAILURE : EXIT_SUCCESS);
    }
    setenv(EARLIER_SERVER, server.url().c_str(), true);
    setenv(EARLIER_STORAGE, storage.path().c_str(), true);
    const std::string program = fs::canonical("/proc/self/exe");
    EXPECT_EQ(std::system(("'" + program + "' --gtest_filter=" + testName()).c_str()), 0) << "the earlier run failed";
    // If these stayed set, the next call in this process would take it for the earlier run and
    // exit.
    unsetenv(EARLIER_SERVER);
    unsetenv(EARLIER_STORAGE);
}

void RunningApp::enterLobby() {
    start();
    tap(waitForText("PLAY AS GUEST"));
    // This is the balance of a new guest, so the wait fails for a player who has another amount.
    ASSERT_TRUE(waitForText("50,000"));
    pass(2);
}

void RunningApp::openGame(int type) {
    constexpr const char* LOADING = "tovrasocial_loader";
    // Objects are found by the file's name without folder and extension: `icons/poker.png` gives
    // `poker`. The type must exist in the server's list, since the result of the search is used
    // unchecked.
    const auto nameOf = [](std::string_view picture) { return fs::path(picture).stem().string(); };
    const localserver::Game& game = *localserver::findGame(type);
    tap(waitFor(
        nameOf(std::ranges::find(localserver::CATEGORIES, game.category, &localserver::Category::name)->picture)));
    // The icons of the games slide in.
    pass(1);
    const std::string icon = nameOf(game.picture);
    tap(waitFor(icon));
    const auto isDownloaded = [&] {
        const auto* button = Screen::findPicture(icon);
        return button && Screen::isInReach(*button);
    };
    // After the first tap, either the game loads at once, or it is downloaded and its icon can be
    // reached again. In the second case another tap starts it.
    ASSERT_TRUE(waitUntil([&] { return Screen::findPicture(LOADING) || isDownloaded(); }));
    if (!Screen::findPicture(LOADING)) tap(waitFor(icon));
    ASSERT_TRUE(waitFor(LOADING));
    ASSERT_TRUE(waitUntil([] { return !Screen::findPicture(LOADING); }));
}

void RunningApp::openDialog(const std::string& scene) {
    Main* const main = Screen::find<Main>();
    ASSERT_TRUE(main) << "the app hasn't created its main class yet";
    main->dispatch(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = scene});
    pass(1);
}

localserver::Request RunningApp::request(std::string_view path) const {
    const auto all = server.requests();
    // Searches from the end, because a path can be requested several times.
    const auto found = std::find_if(all.rbegin(), all.rend(), [&](const auto& one) { return one.path == path; });
    return found == all.rend() ? localserver::Request{} : *found;
}

std::shared_ptr<localserver::Player> RunningApp::player() {
    const auto house = server.house();
    // The result points to the player but shares ownership of the house, so the server is held
    // until the last copy is gone. In `player()->email` that is the end of the statement.
    return {house, house->players.find([](const auto& one) { return !one.session.empty(); })};
}

}  // namespace app
