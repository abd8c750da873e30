/*
 * These tests start the app against a local server and follow it through the loading screen until
 * the main class runs. Faults are set on the server, the device or the configuration, mostly
 * before the start, because the requests begin right after it. Progress is read from the texts
 * that the screen has shown, from the log, and from the number of requests that the server has
 * received. The server and the downloaded files outlast an earlier run within a test, which allows
 * comparing a first start with a second one.
 */
#include "core/ApplicationConfig.h"
#include "core/ContentManager.h"
#include "core/Logger.h"
#include "core/SoundManager.h"
#include "platform/device/Application.h"
#include "services/StartupInfoVozudi.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

using testing::Test;

struct StartUp : RunningApp {
    /// Checks that the screen has shown these texts in this order.
    void expectTexts(const std::vector<std::string>& expected) const {
        // Each search begins behind the previous match. Other texts may come in between, but a
        // wrong order fails, and a text that is expected twice must have been shown twice.
        auto from = shownTexts().begin();
        for (const std::string& text : expected) {
            const auto found = std::find(from, shownTexts().end(), text);
            ASSERT_NE(found, shownTexts().end()) << text;
            from = found + 1;
        }
    }
    int requestsFor(std::string_view path) const {
        // Compares only the end of the path, so ".png" counts all pictures and a full name counts
        // one file. The count includes the requests of earlier runs in the same test.
        return int(std::ranges::count_if(server.requests(), [&](const auto& r) { return r.path.ends_with(path); }));
    }
    testing::AssertionResult hasReachedTheMainClass() {
        // The main class logs its name when the loading screen hands over to it, so this line in
        // the log marks the end of a successful start.
        return waitUntil([&] { return hasLogged("TovraVozudi_Phone_Main"); });
    }

    const std::string version = Application::instance().version();
};

TEST_F(StartUp, DownloadsPackagesAtTheFirstStart) {
    server.faults()->delay("hobbleford.png", std::chrono::milliseconds(50));
    start();
    EXPECT_TRUE(waitForText("LOADING ASSETS "));
    takePicture("loading");
    ASSERT_TRUE(hasReachedTheMainClass());
    expectTexts({"v" + version, "LOADING ASSETS 100%", "LOADING ASSETS COMPLETE!", "CHECKING FOR APP UPDATE!",
                 "CHECKING FOR GAME UPDATES!", "WELCOME TO REDIVAVIZAZ!", "GOOD LUCK!"});
    // The percentage depends on the progress at the moment of drawing, so only the beginning and
    // the end of the text are compared.
    EXPECT_TRUE(std::ranges::any_of(shownTexts(), [](const std::string& text) {
        return text.starts_with("DOWNLOADING FIRST TIME FILES ") && text.ends_with("%");
    }));
    EXPECT_TRUE(exists(storage / "assets/games/slot/hobbleford/descriptor.xml"));
    EXPECT_TRUE(exists(storage / "assets/dialog/descriptor.xml"));
    EXPECT_TRUE(waitForText("v" + version));
    EXPECT_EQ(Logger::logsLength(), 0) << "only testers' devices keep the log";
    EXPECT_FALSE(hasLogged("device_id=A"));

    // The loading screen was removed, and must not receive these events.
    ContentManager::init({0, 381});
    StartupInfoVozudi::getInstance().requestAllRequiredAppInfo();
    // Nothing is checked afterwards. The time lets the replies arrive, so that an event sent to
    // the removed screen would show up as an error.
    pass(3);
}

TEST_F(StartUp, DownloadsNothingAtTheSecondStart) {
    inAnEarlierRun([&] {
        start();
        EXPECT_TRUE(hasReachedTheMainClass());
    });
    const int before = requestsFor(".png");
    // Without any download in the first run, the comparison below would pass without proving
    // anything.
    EXPECT_GT(before, 0);
    start();
    ASSERT_TRUE(hasReachedTheMainClass());
    EXPECT_EQ(requestsFor(".png"), before);
}

TEST_F(StartUp, StaysClosedDuringMaintenance) {
    server.house()->maintenance = "We are polishing the tables.";
    start();
    ASSERT_TRUE(waitForText("Currently Under Maintenance."));
    EXPECT_TRUE(waitForText("We are polishing the tables."));
    takePicture("maintenance");
    // The app must stay at this message, however long the player waits. The two checks below show
    // that it hasn't moved on to the search for updates.
    pass(30);
    EXPECT_EQ(requestsFor("update-TovraVozudi-Android.xml"), 0);
    EXPECT_FALSE(hasLogged("NO UPDATE NEEDED"));
    // The same button leads to the store when an update is required. During maintenance it closes
    // the app.
    tap(waitFor("download_button"));
    EXPECT_TRUE(waitUntil([] { return Loop::instance().isExiting(); }));
}

TEST_F(StartUp, ContinuesWhenServersDontReply) {
    for (const char* path : {"check_device", "maintenance-message", "update-TovraVozudi", "games/craps"})
        server.faults()->silence(path);
    start();
    // Silent servers neither answer nor fail, so only the app's own time limits let it go on. The
    // limits of the four requests must add up to less than 45 seconds.
    const Duration before = Loop::instance().sinceStart();
    EXPECT_TRUE(waitForText("CHECKING FOR APP UPDATE!"));
    EXPECT_TRUE(waitForText("CHECKING FOR GAME UPDATES!"));
    EXPECT_TRUE(hasReachedTheMainClass());
    EXPECT_LT(Loop::instance().sinceStart() - before, std::chrono::seconds(45));
}

TEST_F(StartUp, OpensTheStoreForARequiredUpdate) {
    std::string opened;
    // Stands in for the device's browser and keeps the address. Returning true reports that the
    // page was opened.
    Application::instance().setBrowser([&](const std::string& url) {
        opened = url;
        return true;
    });
    // Replaces the part behind the last dot, so a version such as 1.4.2 becomes 1.4.100. The text
    // expected below contains "1.4", and must be changed together with the app's version.
    server.house()->release.version = version.substr(0, version.rfind('.')) + ".100";
    server.house()->release.url = "https://store.example/casino";
    server.house()->release.description = "";
    start();
    ASSERT_TRUE(waitForText("Update 1.4.100 Now Available."));
    EXPECT_TRUE(waitForText("An application update is required before playing."));
    takePicture("update");
    tap(waitFor("download_button"));
    EXPECT_EQ(opened, "https://store.example/casino");
    pass(1);
    EXPECT_TRUE(Loop::instance().isExiting());
}

TEST_F(StartUp, LetsTestersSelectTheEnvironment) {
    server.allowThisDevice();
    std::string other = server.url();
    // The other name leads to the same server. Only the host in the request tells which
    // environment was chosen. The 9 is the length of the replaced text.
    other.replace(other.find("127.0.0.1"), 9, "test.localhost");
    start([&] {
        for (const char* key : {"selectURL3", "siteURL3", "cdnURL3"})
            ApplicationConfig::instance().setValue(key, other);
    });
    ASSERT_TRUE(waitForText("SELECT ENVIRONMENT " + version + ":"));
    EXPECT_TRUE(waitForText("KVTEST:"));
    tap(waitFor("okay_button"));
    EXPECT_FALSE(hasLogged("maintenanceURL")) << "no environment is selected yet";
    // The first tap opens the list at the current entry, and the second one selects the other
    // environment.
    tap(waitForText("http://cloud.localhost"));
    tap(waitForText(other));
    takePicture("environments");
    tap(waitFor("okay_button"));
    ASSERT_TRUE(hasReachedTheMainClass());
    EXPECT_TRUE(server.lastRequest().host.starts_with("test.localhost")) << server.lastRequest().host;
    // On a tester's device this value is -1, whereas it is 0 for an ordinary player in the first
    // test.
    EXPECT_EQ(Logger::logsLength(), -1);
}

TEST_F(StartUp, RetriesUntilRequiredDataArrives) {
    server.faults()->silence("/configuration/get-avatars", 2);
    start();
    ASSERT_TRUE(waitForText("WELCOME TO REDIVAVIZAZ!"));
    for (int time = 0; time < 2; ++time) {
        // The first two requests stay without a reply. Waiting for the exact count ties each
        // message to its own attempt, and the third request gets the data.
        ASSERT_TRUE(waitUntil([&] { return requestsFor("get-avatars") == time + 1; }));
        EXPECT_TRUE(waitForText("WAITING FOR REDIVAVIZAZ!"));
    }
    EXPECT_TRUE(waitForText("GOOD LUCK!"));
}

TEST_F(StartUp, ReportsAFileThatFailsTwice) {
    server.faults()->fail("hobbleford.png");
    start();
    ASSERT_TRUE(waitForText("There was an issue downloading one or more required files."));
    takePicture("missing files");
    // The app asks once more after the first failure and then gives up, so exactly two requests
    // arrive.
    EXPECT_EQ(requestsFor("hobbleford.png"), 2);
}

TEST_F(StartUp, ReportsAFullDevice) {
    Application::instance().setFreeSpace(100);
    start();
    ASSERT_TRUE(waitForText("There is not enough space available on this device to save game files."));
    // The space must be checked before the downloads begin, so the server never sees a request for
    // the picture.
    EXPECT_EQ(requestsFor("hobbleford.png"), 0);
}

TEST_F(StartUp, ContinuesWithBrokenDescriptors) {
    // The text breaks off within a tag, so it arrives successfully but can't be parsed.
    const localserver::Reply broken{.body = "<content><folder", .type = "text/xml"};
    server.faults()->answer("games/", broken);
    // Only the first two replies are broken. The third request gets the real descriptor, which is
    // how the file can still appear later.
    server.faults()->answer("dialog/descriptor.xml", broken, 2);
    start();
    EXPECT_TRUE(hasReachedTheMainClass());
    EXPECT_TRUE(waitUntil([&] { return exists(storage / "assets/dialog/descriptor.xml"); }))
        << "the pictures of the dialogs must be downloaded during the login";
}

TEST_F(StartUp, ContinuesWithoutTheContentNetwork) {
    // Only the content network is unreachable, while the other servers still reply. The value must
    // be set in this callback, before the app makes its first request.
    start([] { ApplicationConfig::instance().setValue("cdnURL", "http://127.0.0.1:1"); });
    ASSERT_TRUE(hasReachedTheMainClass());
    EXPECT_TRUE(hasLogged("onUpdateXMLDownloadError"));
}

TEST_F(StartUp, RetriesWhenServersAreUnreachable) {
    start();
    ASSERT_TRUE(waitForText("LOADING ASSETS COMPLETE!"));
    // The assets are complete at this point, so the connection fails during the later requests and
    // not during the first downloads.
    server.setWebOpen(false);
    ASSERT_TRUE(waitForText("Unable to connect to Quorvane!"));
    takePicture("connection");
    // Finds whatever receives a touch near the corner. While the message is shown, that is the
    // layer that blocks the screen.
    const auto touched = [] { return Display::instance().stage()->hitTest({5, 5}); };
    // The pointer is only compared later and never followed, because the object may be gone by
    // then.
    const DisplayObject* const veil = touched();

    tap(waitFor("okay_button"));
    EXPECT_TRUE(waitUntil([&] { return hasLogged("NO INTERNET CONNECTION"); }));
    // The first retry must fail before the server returns. This shows that the app keeps trying
    // without another tap.
    pass(0.5);
    server.setWebOpen(true);
    EXPECT_TRUE(waitUntil([&] { return hasLogged("INTERNET CONNECTION FOUND"); }));
    EXPECT_NE(touched(), veil) << "the screen must accept touches again";
    EXPECT_TRUE(hasReachedTheMainClass());
    EXPECT_TRUE(exists(storage / "assets/dialog/descriptor.xml")) << "the missing files must be downloaded now";
}

TEST_F(StartUp, PausesInTheBackground) {
    start();
    ASSERT_TRUE(waitForText("LOADING ASSETS 100%"));
    Application::instance().setActive(false);
    EXPECT_TRUE(SoundManager::getInstance().areAllMuted());
    // If the start went on in the background, the next step would be in the log after these five
    // seconds.
    pass(5);
    EXPECT_FALSE(hasLogged("Call DataService"));
    Application::instance().setActive(true);
    EXPECT_FALSE(SoundManager::getInstance().areAllMuted());
    EXPECT_TRUE(hasReachedTheMainClass());
}

TEST_F(StartUp, ExitsAfterAnUncaughtError) {
    start();
    ASSERT_TRUE(waitForText("LOADING ASSETS"));
    // The error is thrown from the app's loop and not from the test, so the app's own handler has
    // to catch it.
    delayedCall(0, this, [] { throw std::runtime_error("no such table"); });
    pass(0.1);
    EXPECT_TRUE(hasLogged("onGlobalErrors"));
    EXPECT_TRUE(hasLogged("no such table"));
    // The loop has been told to stop, so it returns at once. The result 1 reports the failure to
    // the system.
    EXPECT_EQ(Loop::instance().run(), 1);
}

}  // namespace

}  // namespace app
