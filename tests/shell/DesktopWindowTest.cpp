/*
 * Runs a real game module in a second native window and checks its title, size, loading screen and
 * closing. CoinWindow sets up the window and starts loading, and the fixture pushes SDL events
 * with that window's id into the queue and then lets a frame pass. The long test is one continuous
 * session, so each step depends on the state left by the one before. A separate test checks which
 * paths ModuleLoader accepts.
 */
#include "shell/DesktopWindow.h"

#include <SDL_events.h>

#include "platform/display/Quad.h"
#include "shell/DesktopWindowManager.h"
#include "tests/player/SingleScreen.h"

namespace shell {

namespace {

constexpr const char* GAME = "games/coin_toss.so";

/// The window of `games/CoinToss.cpp`, created like an edition's game windows.
struct CoinWindow : DesktopWindow {
    CoinWindow()
        : DesktopWindow("123", std::make_shared<GameVO>(boost::json::object{{"id", 55}, {"name", "coin_toss"}})) {
        // The descriptor is filled before loading starts because onGameLoaded hands it to the
        // game.
        gameDescriptor.initGameVarsSettings({{"GID", 123}});
        createWindow();
        preloader = make<Quad>(GAME_WIDTH, GAME_HEIGHT, 0x3B1E3F);
        onWindowReady();
        loadGame(GAME);
    }
    void onGameLoaded() override {
        DesktopWindow::onGameLoaded();
        if (component) component->initialize(gameDescriptor);
    }

    NativeWindow& shown() const { return *nativeWindow; }
    Point size() const { return {shown().stage()->stageWidth(), shown().stage()->stageHeight()}; }
    // The preloader leaves its parent when the loading screen is over.
    bool isLoading() const { return preloader->parent() != nullptr; }
};

struct DesktopWindowTest : EmptyStage {
    /// Simulates an event of the second window.
    void simulateEvent(SDL_WindowEventID what, const Point& size = {}) {
        SDL_Event event{SDL_WINDOWEVENT};
        // The fields follow the order of SDL_WindowEvent: type, timestamp, window id, event, three
        // bytes of padding, then width and height as the two data values.
        event.window = {SDL_WINDOWEVENT, 0, 2, uint8_t(what), 0, 0, 0, int(size.x), int(size.y)};
        SDL_PushEvent(&event);
        pass(1.0 / 60);
    }
    void tapCoin(double x, double y) {
        // Press and release are both queued before the frame runs, so it handles a complete click.
        for (const uint32_t type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP}) {
            SDL_Event event{type};
            event.button.windowID = 2;
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = int(x);
            event.button.y = int(y);
            SDL_PushEvent(&event);
        }
        pass(1.0 / 60);
    }
};

}  // namespace

TEST_F(DesktopWindowTest, RunsAGameInANativeWindow) {
    auto& windows = DesktopWindowManager::instance();
    const auto window = make<CoinWindow>();
    windows.addWindow(window);
    std::string closed;
    window->on(GameWindow::GAME_CLOSE, this, [&](const CloseGameEvent& close) { closed = close.dlgType; });

    EXPECT_EQ(window->shown().title(), "123");
    simulateEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_EQ(window->shown().title(), "COIN TOSS (123)");
    // The new id comes first, then the old one.
    windows.changeWindowID("456", "123");
    EXPECT_EQ(window->shown().title(), "COIN TOSS (456)");
    simulateEvent(SDL_WINDOWEVENT_RESIZED, {1200, 700});
    EXPECT_EQ(window->size(), (Point{1024, 570})) << "the size is fixed until the game is loaded";

    // The loading screen is still attached at this point, so the picture shows it while it fades.
    // One more second is enough to remove it.
    pass(1.3);
    EXPECT_TRUE(window->isLoading());
    takePicture("fading", window->shown());
    pass(1);
    EXPECT_FALSE(window->isLoading());

    // These resizes follow each other. The game keeps its aspect ratio, except at the minimum size.
    for (const auto& [pulled, size] : std::initializer_list<std::pair<Point, Point>>{
             {{1124, 570}, {1124, 626}},
             {{1200, 626}, {1200, 668}},
             {{1200, 600}, {1078, 600}},
             {{1300, 640}, {1150, 640}},
             {{800, 200}, {500, 249}},
             {{1100, 249}, {1100, 612}},
         }) {
        // If only the width changes, the height follows: 1124 * 570 / 1024 is 626. If the height
        // changes, the width follows, even when both were pulled: 640 * 1024 / 570 is 1150. A
        // height of 200 would need a width of 359, so the window stops at 500 by 249. The last
        // case starts from that height, which is why 249 counts as unchanged there.
        simulateEvent(SDL_WINDOWEVENT_RESIZED, pulled);
        EXPECT_EQ(window->size(), size) << pulled.x << " by " << pulled.y;
    }
    takePicture("larger", window->shown());

    simulateEvent(SDL_WINDOWEVENT_CLOSE);
    // The close button ends neither the app nor the window at once. The window can still be found
    // and played, and GAME_CLOSE comes only with the second tap.
    EXPECT_FALSE(Loop::instance().isExiting());
    ASSERT_TRUE(windows.getWindow("456"));
    tapCoin(550, 280);
    takePicture("tails", window->shown());
    EXPECT_EQ(closed, "");
    tapCoin(550, 280);
    EXPECT_EQ(closed, CLT_LOGOUT);
    windows.closeWindows();
    // The native window is gone although this test still holds the window object.
    EXPECT_FALSE(SDL_GetWindowFromID(2));
}

TEST_F(DesktopWindowTest, LoadsOnlyTheAppsOwnModules) {
    // A missing module inside the folder and a path that leads out of it are told apart by their
    // messages. Both relative and absolute ways out are refused.
    for (const auto& [path, message] : std::initializer_list<std::pair<std::string, std::string>>{
             {GAME, ""},
             {"games/none.so", "Error Loading Game @ games/none.so"},
             {"../games/coin_toss.so", "Security Error Loading Game @ ../games/coin_toss.so"},
             {"/lib/libz.so", "Security Error Loading Game @ /lib/libz.so"},
         }) {
        int calls = 0;
        ModuleLoader loader(path, {this, [&] { ++calls; }});
        loader.load();
        // Even for a valid path, the content isn't there right after the call. The result comes
        // later, with a single callback for success and failure alike.
        EXPECT_FALSE(loader.content());
        pass(0.1);
        EXPECT_EQ(calls, 1) << path;
        EXPECT_EQ(loader.failMessage, message);
        EXPECT_EQ(loader.success, message.empty());
        EXPECT_EQ(loader.content() != nullptr, message.empty());
        EXPECT_EQ(loader.loadPath, message.empty() ? path : "");
    }
}

}  // namespace shell
