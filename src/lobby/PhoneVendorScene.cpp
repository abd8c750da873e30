/*
 * Requests the address of a vendor's game and shows the game in a window, or reports an error and
 * closes. The scene creates the window at once, but gives it the settings only when the reply
 * contains an address. The window switches the frame rate of the shared loop as it comes forward,
 * is minimized or goes away.
 */
#include "lobby/PhoneVendorScene.h"

#include "core/GlobalConfig.h"
#include "core/Readers.h"
#include "lobby/TovraVozudi_VendorController.h"
#include "shell/DialogManager.h"
#include "shell/MobileWindowManager.h"
#include "shell/SceneEvents.h"
#include "widgets/TextureButton.h"

namespace lobby {

namespace {

constexpr int DEFAULT_FRAME_RATE = 60, REDUCED_FRAME_RATE = 30;

}  // namespace

// ---------------------------------------------------------------- window

void PhoneVendor::initGameDescriptor(const GameSettings& settings) {
    component = make<TovraVozudi_VendorController>();
    // Index 0 puts the game below the window's other children, including the close button that is
    // added later.
    addChildAt(component, 0);
    VozudiWindow::initGameDescriptor(settings);
}

void PhoneVendor::onWindowReady() {
    const auto btnClose = add<TextureButton>("close_tan");
    // The position is that of the button's centre: on a stage 960 wide, a button 40 wide goes to x
    // = 935, which leaves 5 at the right.
    btnClose->moveTo(GlobalConfig::stageWidth - 5 - btnClose->width() / 2, 93 + btnClose->height() / 2);
    btnClose->on(BaseAsset::CLICKED, this, &PhoneVendor::closeWindow);
    Loop::instance().setFrameRate(REDUCED_FRAME_RATE);
    VozudiWindow::onWindowReady();
    removePreloader();
}

void PhoneVendor::minimize() {
    VozudiWindow::minimize();
    Loop::instance().setFrameRate(DEFAULT_FRAME_RATE);
}

void PhoneVendor::bringToFront() {
    VozudiWindow::bringToFront();
    Loop::instance().setFrameRate(REDUCED_FRAME_RATE);
}

void PhoneVendor::dispose() {
    // The loop belongs to the whole app, so a window closed in the foreground would otherwise
    // leave it at the reduced rate.
    Loop::instance().setFrameRate(DEFAULT_FRAME_RATE);
    VozudiWindow::dispose();
}

// ---------------------------------------------------------------- scene

PhoneVendorScene::PhoneVendorScene(GameVOPtr gameVO)
    : TovraScene(std::move(gameVO)), game(make<PhoneVendor>(this->gameVO)) {
    // The handlers are attached before build() sends the request. The window above is made from
    // `this->gameVO`, because the parameter of the same name has already been moved from.
    launchService->on(VozudiService::SUCCESSFUL, this, &PhoneVendorScene::onSuccess);
    launchService->on(VozudiService::FAILED, this, [this] { refuse("Game Request Error."); });
    game->on(MobileWindow::GAME_CLOSE, this, &PhoneVendorScene::close);
    MobileWindowManager::instance().addWindow(game);
}

void PhoneVendorScene::build() {
    addChild(game);
    launchService->callGameLaunchURL(gameVO->id(), gameVO->text("vendor"));
}

void PhoneVendorScene::onSuccess(const std::string& text) {
    const boost::json::value reply = parsed(text);
    GameSettings settings;
    settings.app_url = textOf(at(reply, "payload", "href"));
    if (!settings.app_url.empty()) return game->initGameDescriptor(settings);
    const std::string error = textOf(at(reply, "error"));
    // The server's own message is preferred; the general one is for replies that have neither an
    // address nor an error.
    refuse(error.empty() ? "Load Game Error." : error);
}

void PhoneVendorScene::refuse(const std::string& message) {
    DialogManager::getInstance().showGpuMessageDialog({.text = message});
    close();
}

void PhoneVendorScene::close() {
    // Detached first, so that a GAME_CLOSE raised while the scene is being removed can't call this
    // function again.
    game->off(this);
    dispatchBubbling(SceneEvents::CLOSE_GAME_SCENE, {game->windowID});
}

}  // namespace lobby
