/*
 * Runs a game module in a native window and fits the game to the window's size. `createWindow`
 * comes first, since the later steps use its stage. `loadGame` starts the loader, whose callback
 * waits half a second before `onGameLoaded` puts the module on the stage. From then on, the game's
 * own events remove the loading picture or request closing.
 */
#include "shell/DesktopWindow.h"

#include <boost/algorithm/string/replace.hpp>

#include "services/UserInfo.h"
#include "shell/DialogManager.h"

namespace shell {

namespace {

/// The initial position and size of the game. The window's frame has the same width on three sides, and a title bar at
/// the top.
constexpr Rectangle INITIAL_BOUNDS{10 + DesktopWindow::BORDER_WIDTH / 2,
                                   10 + DesktopWindow::BORDER_HEIGHT - DesktopWindow::BORDER_WIDTH / 2,
                                   DesktopWindow::GAME_WIDTH, DesktopWindow::GAME_HEIGHT};
// With the frame, this is 512 x 285, half the size of a game. The stage itself can shrink to 500 x
// 249.
constexpr Point MIN_SIZE{512 - DesktopWindow::BORDER_WIDTH, 285 - DesktopWindow::BORDER_HEIGHT};
constexpr double SECONDS_UNTIL_GAME = 0.5, FADE_SECONDS = 1;

}  // namespace

DesktopWindow::DesktopWindow(const std::string& id, GameVOPtr gameVO, Type type) : GameWindow(std::move(gameVO), type) {
    windowID = id;
}

void DesktopWindow::createWindow() {
    if (nativeWindow) return;
    nativeWindow = make<NativeWindow>(windowID, INITIAL_BOUNDS, MIN_SIZE);
    nativeWindow->on(NativeWindow::ACTIVATED, this, &DesktopWindow::showTitle);
    nativeWindow->on(NativeWindow::RESIZING, this, &DesktopWindow::keepAspectRatio);
    nativeWindow->on(NativeWindow::RESTORED, this, [this] {
        // While `forceAcknowledge` is set, a restored window is minimized again at once.
        if (UserInfo::getInstance().forceAcknowledge) minimize();
    });
    nativeWindow->raise();
}

void DesktopWindow::showTitle() {
    // The title is set once, at the first activation. Later changes go through `changeID`.
    nativeWindow->off(NativeWindow::ACTIVATED, this);
    // A game that wasn't launched has no display name.
    const std::string name = gameDescriptor.gameVars.empty() ? "" : title();
    // "my_game" is shown as "my game". Without a display name, the window ID takes its place.
    nativeWindow->setTitle(boost::replace_all_copy(name.empty() ? windowID : name, "_", " "));
}

void DesktopWindow::changeID(const std::string& id) {
    // Must run before the base class's `changeID`, while `windowID` is still the ID in the title.
    // A title without that ID stays the same.
    if (nativeWindow) nativeWindow->setTitle(boost::replace_first_copy(nativeWindow->title(), windowID, id));
    GameWindow::changeID(id);
}

// ---------------------------------------------------------------- game

void DesktopWindow::onWindowReady() {
    if (preloader) nativeWindow->stage()->addChild(preloader);
}

void DesktopWindow::loadGame(const std::string& path) {
    loader = make<ModuleLoader>(path, Callback<>(this, &DesktopWindow::onGameLoadedDelay));
    loader->load();
}

void DesktopWindow::onGameLoadedDelay() { delayedCall(SECONDS_UNTIL_GAME, this, &DesktopWindow::onGameLoaded); }

void DesktopWindow::onGameLoaded() {
    // A second call must not add the game and its listeners again.
    if (component) return;
    component = loader->content();
    if (!component) {
        // Without a game, the window would stay empty.
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = "There was an issue loading game " + windowID + "."});
        return closeGame();
    }
    component->on(PreloaderEvent::HIDE_PRELOADER, this, &DesktopWindow::onRemovePreloader);
    component->on(CloseGameEvent::CLOSE_GAME, this, &DesktopWindow::onCloseGameRequest);
    // Index 0 is the back of the stage, so the loading picture still covers the game until it is
    // removed.
    nativeWindow->stage()->addChildAt(component, 0);
    nativeWindow->showStatistics(showStats);
}

void DesktopWindow::onRemovePreloader() {
    // The picture leaves the stage only when the fade has ended.
    if (preloader) tween(*preloader, FADE_SECONDS).alpha(0).then(this, [this] { preloader->removeFromParent(true); });
}

void DesktopWindow::onCloseGameRequest(const CloseGameEvent& close) { dispatchGameClose("DesktopWindow", close); }

void DesktopWindow::dispose() {
    // The game is released before the loader that supplied it and before the window whose stage it
    // is on.
    if (component) component->removeFromParent(true);
    component.reset();
    loader.reset();
    nativeWindow.reset();
    GameWindow::dispose();
}

// ---------------------------------------------------------------- window

/// Keeps the aspect ratio of the game. If only one side was changed, it determines the size; otherwise the side that
/// results in the smaller window.
void DesktopWindow::keepAspectRatio(const Point& requested) {
    const Point now{nativeWindow->stage()->stageWidth(), nativeWindow->stage()->stageHeight()};
    // Before the game is loaded there is nothing to scale, and the present size needs no
    // correction.
    if (!isResizable || !component || requested == now) return;
    const double ratio = GAME_WIDTH / GAME_HEIGHT;
    const bool onlyWidth = requested.y == now.y, onlyHeight = requested.x == now.x;
    // Dragging a corner to 1200 x 600 gives a ratio of 2, above the game's 1.796, so the height
    // decides and the width becomes about 1078. At 1000 x 600 the width decides, and the height
    // becomes about 557.
    const bool byHeight = onlyHeight || (!onlyWidth && requested.x / requested.y >= ratio);
    Point size = byHeight ? Point{requested.y * ratio, requested.y} : Point{requested.x, requested.x / ratio};
    // If either side is too small, both sides are replaced by the minimum.
    if (size.x < MIN_SIZE.x || size.y < MIN_SIZE.y) size = MIN_SIZE;

    nativeWindow->resize(size.x, size.y);
    // The game keeps its layout of 1024 x 570 and is only scaled: a stage of 512 x 285 gives 0.5
    // for both factors.
    component->setScaleX(size.x / GAME_WIDTH);
    component->setScaleY(size.y / GAME_HEIGHT);
}

void DesktopWindow::maximize() {
    if (nativeWindow) nativeWindow->restore();
}

void DesktopWindow::minimize() {
    if (nativeWindow) nativeWindow->minimize();
}

void DesktopWindow::bringToFront() {
    if (!nativeWindow) return;
    // Restored first, so that a minimized window is visible when it is raised.
    nativeWindow->restore();
    nativeWindow->raise();
}

}  // namespace shell
