#pragma once

#include "widgets/QuadButton.h"
#include "widgets/TextureButton.h"

namespace shell {

/// The size, colours and fonts of a tab.
struct MobileWindowTabDescriptor {
    double width = 230, height = 40;
    Color color = 0x111111, colorSelected = 0x333333;
    SSFonts font{SSFonts::HELVETICANEUEBOLD12, 12};
    double labelWidth = 188, labelXOffset = 0, labelYOffset = 2;
    HorizontalAlign labelAlign = HorizontalAlign::CENTER;
    /// The maximum number of letters, or 0 for no limit.
    size_t labelLength = 0;
    std::string btnCloseTexture = "close_tan";
    double btnCloseScale = 0.8, btnCloseXFromRight = 0, btnCloseY = 3;
};

/// The tab of a game window, in the bar above the games. It is highlighted when its game needs the player.
class MobileWindowTab : public Sprite {
public:
    /// The payload of both events is the window's id.
    static constexpr EventType<std::string> TAB_CLICK{"TAB_CLICK"};
    static constexpr EventType<std::string> TAB_CLOSE{"TAB_CLOSE"};

    explicit MobileWindowTab(std::string windowID, MobileWindowTabDescriptor look = {});

    const std::string& text() const { return content; }
    void setText(std::string text);
    bool isSelected() const { return selected; }
    void setSelected(bool value);
    void showBtnClose() { btnClose->setVisible(true); }

    /// Highlights the tab because it is the player's turn.
    void actionRequested();
    /// Highlights the tab because the player's time is running out. `kind` is "warning1", "warning2" or "timed_out".
    void timeoutWarning(std::string_view kind);
    void stopFlashing();
    bool isHighlighted() const { return highlight->isVisible(); }

    std::string windowID;

private:
    void startHighlight(Color color, bool blinks, double seconds);
    void blink() { highlight->setVisible(!highlight->isVisible()); }
    void onClicked();

    const MobileWindowTabDescriptor look;
    std::string content;
    bool selected = false;
    std::shared_ptr<Quad> background, highlight;
    std::shared_ptr<TextField> label;
    std::shared_ptr<TextureButton> btnClose;
};

}  // namespace shell
