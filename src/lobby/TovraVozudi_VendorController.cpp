/*
 * Runs a game that is a web page lying over the stage, and turns the page's navigation into the
 * end of the game. initialize sizes and loads the page and subscribes to its events and to dialog
 * changes; placePage then decides where the page lies. A closing address or an error leads to
 * closeGameNoRequest, which sends CLOSE_GAME with a reason up the display tree.
 */
#include "lobby/TovraVozudi_VendorController.h"

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "shell/DialogManager.h"

namespace lobby {

namespace {

/// The margins of the web page, in stage coordinates.
constexpr int MARGIN_SIDE = 65, MARGIN_TOP = 85;
constexpr double SECONDS_UNTIL_CLOSE = 0.5;

/// The game ends when it opens one of these pages. The second may also occur in the query of another page, as the URL
/// to open at the end.
constexpr const char *CLOSE_PAGE = "igtclose.html", *CLOSE_PAGE_AT_ONCE = "ext_game_close.html";

constexpr const char* PAGE_ISSUE =
    "There was an issue with this page. Please try again.\n\nIf the problem persists, please contact customer support.";

void log(const std::string& line) { Logger::log("TovraVozudi_VendorController." + line); }

}  // namespace

void TovraVozudi_VendorController::initialize(const GameSettings& settings) {
    const double scale = GlobalConfig::scaleFactorWidth;
    const Rectangle& port = GlobalConfig::viewPort;
    // Stage margins become screen pixels, with fractions cut off. At a scale of 2 and a viewport
    // at 0, 0, left is 130 and top is 170. The height is chosen so that the page ends at the
    // viewport's lower edge.
    webViewLeft = int(MARGIN_SIDE * scale + port.x);
    webViewTop = int(MARGIN_TOP * scale + port.y);
    webViewWidth = int(GlobalConfig::stageWidth * scale - 2 * webViewLeft);
    webViewHeight = int(port.height - MARGIN_TOP * scale);
    log("initialize");
    Logger::log("     webViewLeft = " + std::to_string(webViewLeft));
    Logger::log("     webViewTop = " + std::to_string(webViewTop));
    Logger::log("     webViewWidth = " + std::to_string(webViewWidth));
    Logger::log("     webViewHeight = " + std::to_string(webViewHeight));

    webView =
        make<WebView>(Rectangle{double(webViewLeft), double(webViewTop), double(webViewWidth), double(webViewHeight)});
    webView->on(WebView::COMPLETE, this, [] { log("onComplete"); });
    webView->on(WebView::LOCATION_CHANGE, this, &TovraVozudi_VendorController::onLocationChange);
    webView->on(WebView::ERROR, this, &TovraVozudi_VendorController::onError);
    webView->load(settings.app_url);
    DialogManager::getInstance().on(DialogManager::LAYER_CHANGED, this, &TovraVozudi_VendorController::placePage);
    // The event reports changes only, so a dialog that is already open has to be noticed here.
    placePage();
}

/// The web page is always above the stage. While the game is in the background or a dialog is open, it is moved
/// off-screen.
void TovraVozudi_VendorController::placePage() {
    const bool isShown = isInForeground && !DialogManager::getInstance().hasDialog("GPU");
    // The page stays loaded while it is hidden. With a top of 170 and a height of 600 it moves to
    // 1370, well below its normal lower edge of 770. After dispose there is no web view left to
    // move.
    if (webView) webView->moveTo(webViewLeft, webViewTop + (isShown ? 0 : 2 * webViewHeight));
}

void TovraVozudi_VendorController::onLocationChange(const std::string& url) {
    const std::string page = url.substr(0, url.find('?'));
    log("onLocationChange " + page);
    // Tests only the part before the query: igtclose.html?next=ext_game_close.html must take the
    // delayed branch below instead of closing at once.
    if (page.find(CLOSE_PAGE_AT_ONCE) != std::string::npos) return closeGameRequest();
    if (url.find(CLOSE_PAGE) != std::string::npos)
        delayedCall(SECONDS_UNTIL_CLOSE, this, [this] { closeGameNoRequest(); });
}

void TovraVozudi_VendorController::onError(const std::string& reason) {
    log("onError " + reason);
    DialogManager::getInstance().showGpuMessageDialog({.text = PAGE_ISSUE});
    closeGameRequest();
}

void TovraVozudi_VendorController::closeGameRequest() { closeGameNoRequest(CLT_PLAYER_LEAVING); }

void TovraVozudi_VendorController::closeGameNoRequest(const std::string& reason) {
    log("closeGame " + reason);
    dispatchBubbling(CloseGameEvent::CLOSE_GAME, {.dlgType = reason});
}

void TovraVozudi_VendorController::gameInBackground() {
    log("gameInBackground");
    // Kept as a flag, so that closing a dialog in the background does not bring the page back.
    isInForeground = false;
    placePage();
}

void TovraVozudi_VendorController::gameInForeground() {
    log("gameInForeground");
    isInForeground = true;
    placePage();
}

void TovraVozudi_VendorController::dispose() {
    webView.reset();
    BaseGpuController::dispose();
}

}  // namespace lobby
