#include "shell/DesktopWindow.h"

#include <boost/algorithm/string/replace.hpp>

#include "services/UserInfo.h"
#include "shell/DialogManager.h"

namespace shell {

namespace {

/// The initial position and size of the game. The window's frame has the same width on three sides, and a title bar at
/// the top.
constexpr Rectangle PLACE{10 + DesktopWindow::BORDER_WIDTH / 2,
                          10 + DesktopWindow::BORDER_HEIGHT - DesktopWindow::BORDER_WIDTH / 2,
                          DesktopWindow::GAME_WIDTH, DesktopWindow::GAME_HEIGHT};
constexpr Point LEAST_SIZE{512 - DesktopWindow::BORDER_WIDTH, 285 - DesktopWindow::BORDER_HEIGHT};
constexpr double SECONDS_UNTIL_GAME = 0.5, FADING_SECONDS = 1;

}  // namespace

DesktopWindow::DesktopWindow(const std::string& id, core::GameVOPtr gameVO, Type type)
    : GameWindow(std::move(gameVO), type) {
    windowID = id;
}

void DesktopWindow::createWindow() {
    if (nativeWindow) return;
    nativeWindow = make<NativeWindow>(windowID, PLACE, LEAST_SIZE);
    nativeWindow->on(NativeWindow::ACTIVATED, this, &DesktopWindow::showTitle);
    nativeWindow->on(NativeWindow::RESIZING, this, &DesktopWindow::onResizing);
    nativeWindow->on(NativeWindow::RESTORED, this, [this] {
        if (services::UserInfo::getInstance().forceAcknowledge) minimize();
    });
    nativeWindow->raise();
}

void DesktopWindow::showTitle() {
    nativeWindow->off(NativeWindow::ACTIVATED, this);
    // A game that wasn't launched has no display name.
    const std::string name = gameDescriptor.gameVars.empty() ? "" : title();
    nativeWindow->setTitle(boost::replace_all_copy(name.empty() ? windowID : name, "_", " "));
}

void DesktopWindow::changeID(const std::string& id) {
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
    if (component) return;
    component = loader->content();
    if (!component) {
        // Without a game, the window would stay empty.
        DialogManager::getInstance().showGpuMessageDialog(
            {.text = "There was an issue loading game " + windowID + "."});
        return closeGame();
    }
    component->on(widgets::PreloaderEvent::HIDE_PRELOADER, this, &DesktopWindow::onRemovePreloader);
    component->on(widgets::CloseGameEvent::CLOSE_GAME, this, &DesktopWindow::onCloseGameRequest);
    nativeWindow->stage()->addChildAt(component, 0);
    nativeWindow->showStatistics(showStats);
}

void DesktopWindow::onRemovePreloader() {
    if (preloader) tween(*preloader, FADING_SECONDS).alpha(0).then(this, [this] { preloader->removeFromParent(true); });
}

void DesktopWindow::onCloseGameRequest(const widgets::CloseGameEvent& close) { passOnClose("DesktopWindow", close); }

void DesktopWindow::dispose() {
    if (component) component->removeFromParent(true);
    component.reset();
    loader.reset();
    nativeWindow.reset();
    GameWindow::dispose();
}

// ---------------------------------------------------------------- window

/// Keeps the aspect ratio of the game. If only one side was changed, it determines the size; otherwise the side that
/// results in the smaller window.
void DesktopWindow::onResizing(const Point& wanted) {
    const Point now{nativeWindow->stage()->stageWidth(), nativeWindow->stage()->stageHeight()};
    if (!isResizable || !component || wanted == now) return;
    const double ratio = GAME_WIDTH / GAME_HEIGHT;
    const bool onlyWidth = wanted.y == now.y, onlyHeight = wanted.x == now.x;
    const bool byHeight = onlyHeight || (!onlyWidth && wanted.x / wanted.y >= ratio);
    Point size = byHeight ? Point{wanted.y * ratio, wanted.y} : Point{wanted.x, wanted.x / ratio};
    if (size.x < LEAST_SIZE.x || size.y < LEAST_SIZE.y) size = LEAST_SIZE;

    nativeWindow->resize(size.x, size.y);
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
    nativeWindow->restore();
    nativeWindow->raise();
}

}  // namespace shell
