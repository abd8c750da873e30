/*
 * Slides a message over the table and takes it away when its time is up or its close button is
 * clicked. The window only reports the click as an event. The manager owns the position, the
 * opacity and the delayed call that ends the display, and every way of hiding goes through
 * hideBanner().
 */
#include "poker/TableStatusManager.h"

#include "core/Logger.h"
#include "platform/display/Image.h"
#include "poker/PokerConfig.h"
#include "poker/PokerFontManagerGpu.h"
#include "widgets/TextureButton.h"

namespace poker {

namespace {

constexpr double SHOWN_Y = 250, HIDDEN_Y = 1000, DROP_SECONDS = 0.25;

}  // namespace

TableStatusWindow::TableStatusWindow(const PokerConfig& config) {
    Logger::log("TableStatusWindow.init");
    const auto bg = add<Image>(GlobalAssets::getTexture("Poker_Information_Panel"));
    bg->centerPivot();
    // Leave room for the close button at the right end.
    constexpr double BUTTON_WIDTH = 45;
    // The text is centred, so the button's room comes off both ends: a panel 400 wide leaves 310.
    info = add<TextField>(bg->width() - 2 * BUTTON_WIDTH, bg->height(), "", config.fontsGpu->fontStatusWindow);
    info->centerPivot();
    const auto closeButton = add<TextureButton>("Poker_HUD_CloseBtn");
    closeButton->moveTo(std::trunc(200 - closeButton->width() / 2), std::trunc(-50 + closeButton->height() / 2));
    closeButton->on(BaseAsset::CLICKED, this, [this] { dispatch(PokerEvent::CLOSE_TABLESTATUS); });
}

TableStatusManager::TableStatusManager(const PokerConfig& config) : infoWindow(add<TableStatusWindow>(config)) {
    Logger::log("TableStatusManager.onAddedToStage");
    infoWindow->on(PokerEvent::CLOSE_TABLESTATUS, this, &TableStatusManager::hideBanner);
    infoWindow->setX(config.stageWidth / 2);
    hideBanner();
}

void TableStatusManager::showBanner(const TableMessage& message) {
    if (message.text.empty() || message.timeout <= 0) return hideBanner();
    infoWindow->setBannerText(message.text);
    tween(*infoWindow, DROP_SECONDS).y(SHOWN_Y).alpha(1);
    // Restart the countdown, or the timer of an earlier message would hide this one too soon.
    cancelCall(this, &TableStatusManager::hideBanner);
    delayedCall(message.timeout / 1000, this, &TableStatusManager::hideBanner);
}

void TableStatusManager::hideBanner() {
    // A slide still in progress would otherwise carry the banner back into view.
    cancelAll(infoWindow.get());
    cancelCall(this, &TableStatusManager::hideBanner);
    infoWindow->setY(HIDDEN_Y);
    infoWindow->setAlpha(0);
}

}  // namespace poker
