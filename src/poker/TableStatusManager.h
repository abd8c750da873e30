#pragma once

#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"
#include "poker/PokerEvent.h"

namespace poker {

struct PokerConfig;

/// A panel with a text and a close button.
class TableStatusWindow : public Sprite {
public:
    explicit TableStatusWindow(const PokerConfig& config);
    void setBannerText(const std::string& text) { info->setText(text); }

private:
    std::shared_ptr<TextField> info;
};

/// Shows messages of the tournament in a banner over the table. It disappears after a time.
class TableStatusManager : public Sprite {
public:
    explicit TableStatusManager(const PokerConfig& config);

    /// Hides the banner if there is no text or no time.
    void showBanner(const TableMessage& message);
    void hideBanner();

private:
    const std::shared_ptr<TableStatusWindow> infoWindow;
};

}  // namespace poker
