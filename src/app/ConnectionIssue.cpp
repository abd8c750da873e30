#include "app/ConnectionIssue.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/TovraVozudiColors.h"
#include "platform/display/WebView.h"

namespace app {

namespace {

constexpr double WIDTH = 600, HEIGHT = 400;
constexpr double SECONDS_BETWEEN_CHECKS = 10, SECONDS_AFTER_OK = 2;

}  // namespace

void ConnectionIssue::build() {
    addDialogBG(WIDTH, HEIGHT, TovraVozudiDialogAssets::getGpuBG);
    bgQuad->setAlpha(0);
    addTexts();
    addButton();
    spriteBG->setVisible(false);

    monitor = make<ReachabilityMonitor>(ApplicationConfig::instance().value("appBaseURL"), SECONDS_BETWEEN_CHECKS);
    monitor->on(ReachabilityMonitor::STATUS, this, &ConnectionIssue::onStatus);
    NetworkInterfaces::instance().on(NetworkInterfaces::CHANGED, this, &ConnectionIssue::check);
    check();
}

void ConnectionIssue::addTexts() {
    lblHeader = spriteBG->add<TextField>(WIDTH, 50, "CONNECTION ISSUE!",
                                         SSFonts(TTFonts::LUCKIESTGUY, 36, TovraVozudiColors::BROWN));
    lblHeader->setY(40);
    lblBody = spriteBG->add<TextField>(WIDTH, HEIGHT,
                                       "Unable to connect to Quorvane!\n\nPlease check your internet connection.",
                                       SSFonts(TTFonts::LATO, 24, TovraVozudiColors::BROWN));
    for (const auto& text : {lblHeader, lblBody}) text->setTouchable(false);
}

void ConnectionIssue::addButton() {
    btnOk = spriteBG->add<TextureButton>("okay_button");
    btnOk->setScale(1);
    btnOk->button->setPivot(0, 0);
    btnOk->moveTo(std::trunc((WIDTH - btnOk->width()) / 2), HEIGHT - 90);
    btnOk->on(BaseAsset::CLICKED, this, &ConnectionIssue::onOk);
}

void ConnectionIssue::onStatus(bool isReachable) {
    Logger::log(isReachable ? " =====[]===== STATUS CHANGE. INTERNET CONNECTION FOUND"
                            : " =====[~~]===== STATUS CHANGE. NO INTERNET CONNECTION");
    spriteBG->setVisible(!isReachable);
    bgQuad->setTouchable(!isReachable);
    WebView::setHidden(!isReachable);
    monitor->stop();
}

/// Hides the message, but blocks touches until the next check has ended.
void ConnectionIssue::onOk() {
    spriteBG->setVisible(false);
    delayedCall(SECONDS_AFTER_OK, this, &ConnectionIssue::check);
}

}  // namespace app
