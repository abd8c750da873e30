#pragma once

#include "platform/display/WebView.h"
#include "shell/BaseGpuController.h"
#include "shell/GameSettings.h"

namespace lobby {

/// Another vendor's game, which is a web page above the game's window. The game ends by opening a certain page.
class TovraVozudi_VendorController : public BaseGpuController {
public:
    void initialize(const GameSettings& settings) override;
    void removePreloader() override { dispatch(PreloaderEvent::HIDE_PRELOADER); }
    void closeGameRequest() override;
    void closeGameNoRequest(const std::string& reason = CLT_NO_DIALOG) override;
    void gameInBackground() override;
    void gameInForeground() override;
    void dispose() override;

private:
    void onLocationChange(const std::string& url);
    void onError(const std::string& reason);
    void placePage();

    std::shared_ptr<WebView> webView;
    /// In screen pixels.
    int webViewLeft = 0, webViewTop = 0, webViewWidth = 0, webViewHeight = 0;
    bool isInForeground = true;
};

}  // namespace lobby
