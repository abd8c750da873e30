#include "managers/GameManagerVozudi.h"
#include "platform/display/WebView.h"
#include "platform/net/Reachability.h"
#include "shell/DialogManager.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

constexpr const char *LAUNCH = "/games/casino-launch-direct", *GAME = "ICON_lucky-lanterns",
                     *PLAY = "/guests/lucky-lanterns/play";

struct WebGame : RunningApp {
    /// Taps the web page, which is in front of everything. `share` is the point as a share of the page's size, which
    /// depends on the screen. As on a phone, the finger moves a little.
    void tapPage(const Point& share) {
        const Stage& stage = *Display::instance().stage();
        DisplayObject* const page = stage.childAt(stage.childCount() - 1);
        const Rectangle box = page->bounds(page);
        const Point point = page->localToGlobal({box.width * share.x, box.height * share.y});
        Display& display = Display::instance();
        display.touch(TouchPhase::BEGAN, point);
        pass(0.25);
        display.touch(TouchPhase::MOVED, point + Point{0, 11});
        display.touch(TouchPhase::ENDED, point + Point{0, 11});
    }

    /// The number of requests for a round with the third lantern.
    ptrdiff_t rounds() const {
        return std::ranges::count_if(server.requests(), [](const auto& request) {
            return request.path == PLAY && request.field("lantern") == "2";
        });
    }

    /// Taps the third lantern. The page ignores taps during a round and for some time after it has loaded.
    testing::AssertionResult playRound() {
        const ptrdiff_t before = rounds();
        for (int tries = 0; tries < 20 && rounds() == before; ++tries) {
            tapPage({0.5, 0.39});
            pass(0.5);
        }
        return waitUntil([&] { return rounds() > before; });
    }
};

TEST_F(WebGame, IsPlayedOnAWebPage) {
    enterLobby();
    takePicture("lobby");
    const auto readMessage = [this] {
        tap(waitForText("OK"));
        EXPECT_TRUE(waitUntil([] { return !Screen::findText("The house closes at dawn."); }));
    };
    tap(waitFor(GAME));
    DialogManager::getInstance().showGpuMessageDialog({.text = "The house closes at dawn."});
    ASSERT_TRUE(waitUntil([&] { return hasLogged("VendorController.initialize"); }));
    pass(0.5);
    readMessage();
    ASSERT_TRUE(waitUntil([&] { return hasLogged("VendorController.onComplete"); }));
    ASSERT_TRUE(playRound());
    pass(0.5);
    takePicture("guest_game");
    EXPECT_EQ(player()->progress.rounds, rounds());
    // The player may have bought chips, so the game refreshes its balance between the rounds.
    EXPECT_TRUE(waitUntil([&] { return request(PLAY).field("lantern") == "-1"; }));

    // A lost reply doesn't block the next round.
    server.faults()->cut(PLAY);
    ASSERT_TRUE(playRound());
    server.faults()->clear();
    EXPECT_TRUE(playRound());

    // Throws if the browser's processes have inherited the port of the game server.
    server.setTablesOpen(false);
    server.setTablesOpen(true);

    // A web view is in front of everything, so it must be hidden while a dialog is open.
    const auto showInvitation = [this] {
        GameManagerVozudi::getInstance().dispatch(GameManagerVozudi::GAME_READY_TO_LAUNCH,
                                                  {nullptr, std::make_shared<GameVO>()});
        EXPECT_TRUE(waitForText("TOURNAMENT READY!"));
        pass(0.5);
    };
    openDialog("LoyaltyLevelDialog");
    showInvitation();
    tap(waitForText("NO"));
    pass(0.5);
    tap(waitFor("close_orange"));
    EXPECT_TRUE(waitUntil([] { return !Screen::findText("YOU'VE COMPLETED"); }));

    // A message replaces the question only until it is closed.
    showInvitation();
    for (int messages = 0; messages < 2; ++messages) {
        DialogManager::getInstance().showGpuMessageDialog({.text = "The house closes at dawn."});
        pass(0.5);
        readMessage();
        pass(0.5);
    }
    tap(waitForText("NO"));
    pass(0.5);

    // It must also be hidden behind the message about a lost connection.
    server.setWebOpen(false);
    NetworkInterfaces::instance().dispatch(NetworkInterfaces::CHANGED);
    ASSERT_TRUE(waitForText("Unable to connect"));
    server.setWebOpen(true);
    tap(waitFor("okay_button"));
    pass(3);

    // The game's exit button opens the page that ends the game. The finger leaves the button during the tap.
    tapPage({0.92, 0.095});
    EXPECT_TRUE(waitFor("icon_gift"));
    EXPECT_EQ(WebView::count(), 0);

    tap(waitFor("last_played"));
    ASSERT_TRUE(waitForText("LAST PLAYED"));
    pass(1);
    takePicture("last played");
    tap(waitFor(GAME));
    EXPECT_TRUE(waitUntil([] { return WebView::count() == 1; }));
}

TEST_F(WebGame, WaitsForAnOpenDialog) {
    enterLobby();
    tap(waitFor(GAME));
    openDialog("LoyaltyLevelDialog");
    ASSERT_TRUE(waitUntil([&] { return hasLogged("VendorController.initialize"); }));
    pass(1);
    tap(waitFor("close_orange"));
    EXPECT_TRUE(waitUntil([&] { return hasLogged("VendorController.onComplete"); }));
}

TEST_F(WebGame, DownloadsNoFiles) {
    setenv("HOME", storage.path().c_str(), true);
    enterLobby();
    server.faults()->answer("/guests/lucky-lanterns",
                            {.body = "wanted by nobody",
                             .type = "application/octet-stream",
                             .headers = {{"Content-Disposition", "attachment; filename=gift"}}});
    tap(waitFor(GAME));
    EXPECT_TRUE(waitForText("There was an issue with this page."));
    pass(1);
    EXPECT_FALSE(std::filesystem::exists(storage / "gift"));
}

TEST_F(WebGame, IgnoresDownloadLinks) {
    enterLobby();
    server.faults()->answer(
        "/guests/lucky-lanterns",
        {.body = R"(<body style="background:#a00" onclick="location='/guests/gift'">Gifts)", .type = "text/html"});
    server.faults()->answer("/guests/gift", {.body = "wanted by nobody",
                                             .type = "application/octet-stream",
                                             .headers = {{"Content-Disposition", "attachment; filename=gift"}}});
    tap(waitFor(GAME));
    ASSERT_TRUE(waitUntil([&] { return hasLogged("VendorController.onComplete"); }));
    const auto hasRequested = [&] { return request("/guests/gift").path == "/guests/gift"; };
    for (int tries = 0; tries < 20 && !hasRequested(); ++tries) {
        tapPage({0.5, 0.39});
        pass(0.5);
    }
    ASSERT_TRUE(hasRequested());
    pass(2);
    EXPECT_FALSE(Screen::findText("There was an issue with this page."));
    EXPECT_EQ(WebView::count(), 1);
}

TEST_F(WebGame, ReportsWhyItDidNotOpen) {
    enterLobby();
    const std::pair<localserver::Reply, const char*> CASES[] = {
        {{.body = R"({"result": 0, "error": "Closed for the night."})"}, "Closed for the night."},
        {{.body = "{}"}, "Load Game Error."},
        {{.status = 503}, "Game Request Error."},
        {{.body = R"({"payload": {"href": "http://127.0.0.1:61999/"}})"}, "There was an issue with this page."},
        {{.body = R"({"payload": {"href": "file:///etc/passwd"}})"}, "There was an issue with this page."},
    };
    for (const auto& [reply, text] : CASES) {
        server.faults()->answer(LAUNCH, reply, 1);
        tap(waitFor(GAME));
        EXPECT_TRUE(waitForText(text));
        tap(waitForText("OK"));
        EXPECT_TRUE(waitFor("icon_gift"));
        pass(1);
    }
}

}  // namespace

}  // namespace app
