#pragma once

#include "platform/display/Sprite.h"
#include "platform/display/TextField.h"
#include "poker/PokerEvent.h"

namespace poker {

struct PokerConfig;

/// A panel with a text and a way to close it.
class TableStatusWindow : public Sprite {
public:
    explicit TableStatusWindow(const PokerConfig& config);
    void setBannerText(const std::string& text) { info->setText(text); }

private:
    std::shared_ptr<TextField> info;
};

/// News of the tournament slide in over the table, and go by themselves.
class TableStatusManager : public Sprite {
public:
    explicit TableStatusManager(const PokerConfig& config);

    /// Without a text or without time it hides.
    void showBanner(const TableMessage& message);
    void hideBanner();

private:
    const std::shared_ptr<TableStatusWindow> infoWindow;
};

}  // namespace poker
