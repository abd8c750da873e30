/*
 * Checks when a game window shows the time, how it reacts to the answer of the closing dialog and
 * how it scales games. The window adds a bare game component, from which a test dispatches the
 * event of a loaded game. A local server supplies the time.
 */
#include "shell/MobileWindow.h"

#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "localserver/LocalServer.h"
#include "shell/Dialog.h"
#include "tests/player/SingleScreen.h"

namespace shell {

namespace {

/// The window of an edition that shows the time in front of its games.
struct PlainWindow : MobileWindow {
    PlainWindow() : MobileWindow(std::make_shared<GameVO>(boost::json::object{{"id", "512"}})) {
        component = add<BaseGpuController>();
    }
    BaseGpuController& game() const { return *component; }
};

struct MobileWindowTest : SingleScreen {
    // Must be set before a test shows its window, whose requests depend on it.
    MobileWindowTest() { ApplicationConfig::instance().setValue("appBaseURL", server.url()); }

    localserver::LocalServer server;
};

TEST_F(MobileWindowTest, ShowsTheTimeInFrontOfTheGame) {
    GlobalConfig::clientVersion = "PhoneiOSCasino-v1.0";
    server.faults()->answer("/time.php", {.body = R"({"str":"Jan 2, 10:00 AM","ts":1800000000})"});
    const auto window = show<PlainWindow>();
    window->initGameDescriptor({});
    // Leaves time for the server's reply, so that the missing text is due to the preloader and not
    // to a slow answer.
    pass(2);
    EXPECT_FALSE(Screen::findText("Time Online")) << "hidden until the game is loaded";
    window->game().dispatch(PreloaderEvent::HIDE_PRELOADER);
    EXPECT_TRUE(waitForText("Jan 2, 10:00 AM | Time Online: 0m"));
}

TEST_F(MobileWindowTest, ClosesWhenThePlayerConfirms) {
    const auto window = show<PlainWindow>();
    int closed = 0;
    window->on(GameWindow::GAME_CLOSE, this, [&] { ++closed; });
    // A refusal keeps the window usable: the same window closes, once, on the later confirmation.
    window->onCloseGameRequestComplete(Dialog::DLG_ACTION_NO);
    EXPECT_EQ(closed, 0);
    window->onCloseGameRequestComplete(Dialog::DLG_ACTION_YES);
    EXPECT_EQ(closed, 1);
}

TEST_F(MobileWindowTest, ScalesTheGameToTheStage) {
    EXPECT_NEAR(MobileWindow::getNewWindowScale(1140, 640), 0.99, 1e-9);
    EXPECT_NEAR(MobileWindow::getNewWindowScale(1024, 600), 1.07, 1e-9);
    EXPECT_EQ(MobileWindow::getNewWindowScale(1136, 640), 1);
    // The scale depends on the stage too: the size 1140 by 640, which gave 0.99 above, gives 1 at
    // this height.
    GlobalConfig::stageHeight = 768;
    EXPECT_EQ(MobileWindow::getNewWindowScale(1140, 640), 1);
}

}  // namespace

}  // namespace shell
