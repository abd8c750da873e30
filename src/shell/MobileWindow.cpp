/*
 * Takes a phone's game window from its settings to a running game and passes on changes between
 * foreground and background. `initGameDescriptor` stores the settings and schedules
 * `onWindowReady`, which connects the listeners and initializes `component`. When the game sends
 * HIDE_PRELOADER, `removePreloader` reveals the session strip and the tab's close button.
 * `VozudiWindow` adds a loading picture and takes it away in that same step. `component` can be
 * null at several points, so the functions check it.
 */
#include "shell/MobileWindow.h"

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/NumberToString.h"
#include "shell/MobileWindowManager.h"
#include "widgets/GlobalAssets.h"
#include "widgets/TextureButton.h"

namespace shell {

namespace {

constexpr double SECONDS_UNTIL_READY = 0.25;
constexpr Point CLOUDS[] = {{490, -10}, {800, 150}, {50, 180}, {340, 230}, {705, 225}};
constexpr Color PERCENTAGE_COLOR = 0x175670;

}  // namespace

void MobileWindow::initGameDescriptor(const GameSettings& settings) {
    gameDescriptor = settings;
    if (const auto tab = MobileWindowManager::instance().getTab(windowID); tab && !title().empty())
        tab->setText(title());
    // The event bubbles up from the game, which may want to close before it has started.
    on(CloseGameEvent::CLOSE_GAME, this, &MobileWindow::onCloseGameRequest);
    // The window can be disposed of during this delay, which is why `onWindowReady` checks
    // `component` first.
    delayedCall(SECONDS_UNTIL_READY, this, &MobileWindow::onWindowReady);
}

void MobileWindow::onCloseGameRequest(const CloseGameEvent& close) { dispatchGameClose("MobileWindow", close); }

void MobileWindow::onWindowReady() {
    if (!component) return;
    // The listeners are added before `initialize`, so that events sent during that call aren't
    // missed.
    component->on(PreloaderEvent::PROGRESS, this, &MobileWindow::onLoadProgress);
    component->on(PreloaderEvent::HIDE_PRELOADER, this, &MobileWindow::removePreloader);
    addSessionInfo();
    component->initialize(gameDescriptor);
}

void MobileWindow::addSessionInfo() {
    sessionInfo = add<SessionInfo>();
    // The strip stays hidden until `removePreloader` moves it from the window into the game.
    sessionInfo->setVisible(false);
}

void MobileWindow::onLoadProgress(double ratio) { Logger::log("MobileWindow.onLoadProgress " + decimalText(ratio)); }

void MobileWindow::removePreloader() {
    if (const auto tab = MobileWindowManager::instance().getTab(windowID)) tab->showBtnClose();
    if (sessionInfo) {
        component->addChild(sessionInfo);
        sessionInfo->setVisible(true);
    }
    // The window may have been sent to the background while the game was loading.
    if (!isInFront) minimize();
}

void MobileWindow::closeWindow() {
    // If there is no game yet, tell the scene that is waiting to open it.
    component ? component->closeGameRequest() : closeGame();
}

// Enlarging stops when the first side reaches the stage; shrinking goes on until both sides fit.
// On a stage of 1000 x 600, a game of 500 x 400 ends at about 1.5, where its height is 600, and
// one of 2000 x 1000 ends at about 0.5, where its width is 1000. Both sizes must be positive.
double MobileWindow::getNewWindowScale(double width, double height) {
    constexpr double STEP = 0.01;
    const double stageWidth = GlobalConfig::stageWidth, stageHeight = GlobalConfig::stageHeight;
    double scale = 1;
    if (width < stageWidth || height < stageHeight)
        while (width * scale < stageWidth && height * scale < stageHeight) scale += STEP;
    else
        while (width * scale > stageWidth || height * scale > stageHeight) scale -= STEP;
    return scale;
}

void MobileWindow::minimize() {
    // The flag is set even without a game, because `removePreloader` reads it once loading is
    // done.
    isInFront = false;
    if (component) component->gameInBackground();
}

void MobileWindow::bringToFront() {
    isInFront = true;
    if (component) component->gameInForeground();
}

void MobileWindow::dispose() {
    component.reset();
    sessionInfo.reset();
    Sprite::dispose();
}

// ---------------------------------------------------------------- loading picture

void VozudiWindow::build() {
    // Everything shown while loading is a child of this sprite, so removing it clears the whole
    // picture at once.
    preloader = add<Sprite>();
    const auto picture = preloader->add<Image>(GlobalAssets::getTexture("tovrasocial_loader"));
    picture->setSize(GlobalConfig::stageWidth, GlobalConfig::stageHeight - top);
    picture->setY(top);

    percentage = preloader->add<TextField>(GlobalConfig::stageWidth, 10, "0%",
                                           SSFonts(TTFonts::LUCKIESTGUY, 48, PERCENTAGE_COLOR));
    percentage->setAutoSize(AutoSize::VERTICAL);
    percentage->setY(std::trunc(picture->height() / 2) - 10);
    for (size_t i = 0; i < std::size(CLOUDS); ++i)
        preloader->add<Image>(GlobalAssets::getTexture("tovrasocial_loader_cloud_" + std::to_string(i + 1)))
            ->moveTo(CLOUDS[i].x, CLOUDS[i].y);

    const auto spinner = preloader->add<MovieClip>(GlobalAssets::getTextureVector("tovrasocial_loader_cards_"), 30);
    spinner->centerPivot();
    // Adds `top` because the picture starts below the bar. With a stage height of 768 the picture
    // is 695 high, so y is 73 + 347 + 100 = 520.
    spinner->moveTo(std::trunc(GlobalConfig::stageWidth / 2), top + std::trunc(picture->height() / 2) + 100);
    spinner->play();

    // The tab's own close button is still hidden at this stage, so the picture brings one.
    const auto btnClose = preloader->add<TextureButton>("close_orange");
    btnClose->moveTo(GlobalConfig::stageWidth - 45, top + 45);
    btnClose->on(BaseAsset::CLICKED, this, &VozudiWindow::closeWindow);
}

void VozudiWindow::onLoadProgress(double ratio) {
    // The fraction is cut off, not rounded: 0.756 shows as 75%. The text is null once the picture
    // is gone.
    if (percentage) percentage->setText(std::to_string(int(ratio * 100)) + "%");
}

void VozudiWindow::removePreloader() {
    percentage.reset();
    // The pointer is cleared before the removal, so a second call finds nothing to remove.
    if (const auto shown = std::exchange(preloader, nullptr)) shown->removeFromParent(true);
    MobileWindow::removePreloader();
}

}  // namespace shell
