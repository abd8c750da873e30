/*
 * Drives the window managers with small windows that record whether they are in front and that
 * leave the mobile manager as soon as they are told to close. The fixture creates the mobile
 * manager on an empty layer and listens to its events to see what it asks of the shell. Time is
 * simulated, so the tests step through the flashing of tabs and the waiting for replies
 * themselves.
 */
#include "shell/MobileWindowManager.h"

#include <gmock/gmock.h>

#include "core/ApplicationConfig.h"
#include "shell/DesktopWindowManager.h"
#include "tests/TestServer.h"
#include "tests/TestTime.h"
#include "widgets/ShellRequests.h"

namespace shell {

namespace {

using testing::ElementsAre;
using Type = GameWindow::Type;

/// A game window that closes immediately.
struct TestWindow : GameWindow {
    TestWindow(const char* id, Type type)
        : GameWindow(std::make_shared<GameVO>(boost::json::object{{"id", id}, {"name", "Turbo"}}), type) {}
    // The window removes itself during the call, so the manager's collection changes while
    // closeWindows() is still at work.
    void closeWindow() override { MobileWindowManager::instance().removeWindow(windowID); }
    void bringToFront() override { isInFront = true; }
    void minimize() override { isInFront = false; }

    bool isInFront = false;
};

struct MobileWindowManagerTest : testing::Test {
    MobileWindowManagerTest() {
        // Keeps each value in order, so that a test also notices a request too many.
        windows.on(MobileWindowManager::SHOW_LOBBY, &player, [this](bool show) { lobby.push_back(show); });
    }

    std::shared_ptr<TestWindow> open(const char* id, Type type = Type::POKER_GAME) {
        const auto window = make<TestWindow>(id, type);
        windows.addWindow(window);
        return window;
    }
    double tabX(const char* id) const { return windows.getTab(id)->x(); }

    TestTime time;
    EventDispatcher player;
    std::vector<bool> lobby;
    const std::shared_ptr<Sprite> layer = make<Sprite>();
    // Declared after `layer`, from which it is created: members are initialized in the order of
    // their declaration.
    MobileWindowManager& windows = MobileWindowManager::createInstance(layer);
};

}  // namespace

TEST_F(MobileWindowManagerTest, CountsWindowsByType) {
    // The order is: any window, maximum of all, of poker and of casino windows, only poker
    // windows, casino windows open.
    const auto state = [&] {
        return std::vector<bool>{windows.hasWindowsOpen(),      windows.hasMaxWindows(),
                                 windows.hasMaxPokerWindows(),  windows.hasMaxCasinoWindows(),
                                 windows.hasOnlyPokerWindows(), windows.hasCasinoWindowsOpen()};
    };
    EXPECT_THAT(state(), ElementsAre(false, false, false, false, false, false));
    open("1", Type::CASINO_GAME);
    // A single casino window already reaches the casino maximum.
    EXPECT_THAT(state(), ElementsAre(true, false, false, true, false, true));
    open("2");
    // The casino window is still there and still fills its maximum, but the last value turns false
    // once a poker window was opened after it.
    EXPECT_THAT(state(), ElementsAre(true, false, false, true, false, false));
    windows.removeWindow("1");
    open("3", Type::POKER_LOBBY);
    open("4");
    // Windows 2, 3 and 4 are left. Three reach both the total and the poker maximum, and the poker
    // lobby counts as a poker window.
    EXPECT_THAT(state(), ElementsAre(true, true, true, false, true, false));
}

TEST_F(MobileWindowManagerTest, ForwardsTheRequestForTheCashier) {
    int cashiers = 0;
    windows.on(MobileWindowManager::SHOW_CASHIER, &player, [&] { ++cashiers; });
    // The request is dispatched by a different object. The manager must pass it on exactly once.
    ShellRequests::instance().dispatch(ShellRequests::SHOW_CASHIER);
    EXPECT_EQ(cashiers, 1);
}

TEST_F(MobileWindowManagerTest, ShowsOneWindowAtATime) {
    // Without windows there is nothing to show, and the lobby gets no request either.
    windows.showWindow();
    EXPECT_TRUE(lobby.empty());
    const auto first = open("1"), second = open("2");
    windows.showWindow("2");
    EXPECT_FALSE(first->isVisible());
    EXPECT_TRUE(second->isInFront);
    // Without an ID, the manager goes from window 2 to the other one.
    windows.showWindow();
    EXPECT_TRUE(first->isInFront);
    EXPECT_FALSE(second->isVisible());
    // An unknown ID still takes window 1 from the front, but it doesn't bring up the lobby: no
    // request has the value true.
    windows.showWindow("a game that has gone");
    EXPECT_FALSE(first->isInFront);
    EXPECT_THAT(lobby, ElementsAre(false, false, false));
}

TEST_F(MobileWindowManagerTest, ClosesAllWindows) {
    open("1");
    open("2");
    open("3");
    // Three windows are needed here: a loop that skips the neighbour of each removed window would
    // leave one of them open.
    windows.closeWindows();
    EXPECT_FALSE(windows.hasWindowsOpen());
    EXPECT_FALSE(windows.getTab("1"));
}

TEST_F(MobileWindowManagerTest, ShowsATabForEachWindow) {
    open("512");
    open("2");
    open("3");
    // Tabs follow the order of opening, not the IDs. The first is at 280 and each further one 230
    // to the right: 510, then 740.
    EXPECT_THAT((std::vector{tabX("512"), tabX("2"), tabX("3")}), ElementsAre(280, 510, 740));
    EXPECT_TRUE(windows.getTab("3")->isSelected());

    windows.getTab("512")->setText("TURBO (512)");
    // The new ID comes first, the old one second. Only the ID within the tab's text is replaced,
    // and the rest of the text stays.
    windows.changeWindowID("600", "512");
    EXPECT_EQ(windows.getTab("600")->text(), "TURBO (600)");
    // The remaining tabs close the gap, so the tab of window 2 moves from 510 to 280.
    windows.removeWindow("600");
    EXPECT_THAT((std::vector{tabX("2"), tabX("3")}), ElementsAre(280, 510));
    windows.onTabRequested("2");
    EXPECT_TRUE(windows.getTab("2")->isSelected());
    EXPECT_FALSE(windows.getTab("3")->isSelected());
}

TEST_F(MobileWindowManagerTest, HighlightsTheTabOfAWaitingGame) {
    open("1");
    open("2");
    // Samples the tab every quarter of a second for 12 seconds and adds up the time in which it is
    // lit. The period is longer than the nine seconds of a warning, so flashing that doesn't end
    // would give too high a sum.
    const auto secondsHighlighted = [&](const char* id) {
        double seconds = 0;
        for (double passed = 0; passed < 12; passed += 0.25) {
            time.pass(0.25);
            if (windows.getTab(id)->isHighlighted()) seconds += 0.25;
        }
        return seconds;
    };
    // Window 2 was opened last and is the visible one, so the tab of window 1 may flash.
    windows.timeoutWarningTab("1", "warning1");
    EXPECT_NEAR(secondsHighlighted("1"), 4.5, 0.25) << "the tab flashes for nine seconds, half of the time lit";
    windows.timeoutWarningTab("1", "timed_out");
    // A timeout lights the tab for a shorter time than the warning did. The tolerance is one
    // sample.
    EXPECT_NEAR(secondsHighlighted("1"), 3, 0.25);
    windows.actionRequestedTab("1");
    // Stopped before any time passes, the tab must not light up even once.
    windows.stopFlashingTab("1");
    EXPECT_EQ(secondsHighlighted("1"), 0);
    windows.actionRequestedTab("2");
    EXPECT_EQ(secondsHighlighted("2"), 0) << "the visible game's tab doesn't flash";
}

TEST_F(MobileWindowManagerTest, ShowsDesktopWindowsBesideTheLobby) {
    auto& desktop = DesktopWindowManager::instance();
    // This is a different manager, so it needs its own listener. It writes to the same list.
    desktop.on(WindowManager::SHOW_LOBBY, &player, [this](bool show) { lobby.push_back(show); });
    desktop.showWindow();
    const auto first = make<TestWindow>("1", Type::POKER_GAME), second = make<TestWindow>("2", Type::POKER_GAME);
    desktop.addWindow(first);
    desktop.addWindow(second);
    desktop.showWindow();
    desktop.showWindow("2");
    EXPECT_TRUE(first->isInFront && second->isInFront);
    // Five calls lead to just two requests. Unlike in the mobile manager, showing window 2 leaves
    // window 1 in front as well.
    EXPECT_THAT(lobby, ElementsAre(true, false));
    EXPECT_FALSE(desktop.hasMaxPokerWindows());
}

TEST_F(MobileWindowManagerTest, FindsTheWindowOfATournament) {
    // Answers with the ID 77, whatever was asked.
    const TestServer lobbyServer([](TestConnection& peer) {
        peer.readRequest();
        peer.sendReply(R"({"id": 77})");
    });
    ApplicationConfig::instance().setValue("siteURL", lobbyServer.url(""));
    GameVOPtr wanted;
    windows.on(MobileWindowManager::SHOW_TOURNAMENT_LOBBY, &player, [&](const GameVOPtr& vo) { wanted = vo; });

    // With true, the given ID is used as it is, so the event has already arrived when the call
    // returns. With false, the ID is first looked up on the server, which turns 9 into 77 some
    // time later.
    windows.showTournamentLobby("9", true);
    ASSERT_TRUE(wanted);
    EXPECT_EQ(wanted->id(), "9");
    windows.showTournamentLobby("9", false);
    EXPECT_TRUE(passUntil([&] { return wanted->id() == "77"; }));

    // A window with the ID from the reply now exists, behind window 512. The lookup must end by
    // bringing it to the front.
    const auto waiting = open("77", Type::POKER_LOBBY);
    open("512");
    windows.showTournamentLobby("9", false);
    EXPECT_TRUE(passUntil([&] { return waiting->isInFront; }));

    // Cleared by hand, so that a late reply would be noticed. The window in use is removed while
    // the lookup is still under way, and its result must then have no effect.
    waiting->isInFront = false;
    windows.showTournamentLobby("9", false);
    windows.removeWindow("512");
    EXPECT_TRUE(passUntilIdle());
    EXPECT_FALSE(waiting->isInFront) << "the player has left the table";
    windows.startSNGTournament("77", "9");
    EXPECT_EQ(waiting->gameVO->text("tournamentStartCondition"), "sng");
}

}  // namespace shell
