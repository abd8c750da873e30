#pragma once

#include "widgets/QuadButton.h"
#include "widgets/TextureButton.h"

namespace shell {

/// How a tab looks.
struct MobileWindowTabDescriptor {
    double width = 230, height = 40;
    Color color = 0x111111, colorSelected = 0x333333;
    SSFonts font{SSFonts::HELVETICANEUEBOLD12, 12};
    double labelWidth = 188, labelXOffset = 0, labelYOffset = 2;
    HorizontalAlign labelAlign = HorizontalAlign::CENTER;
    /// How many letters it shows; 0 for all.
    size_t labelLength = 0;
    std::string btnCloseTexture = "close_tan";
    double btnCloseScale = 0.8, btnCloseXFromRight = 0, btnCloseY = 3;
};

/// Stands for a game window in the bar above the games. It lights up when its game needs the player.
class MobileWindowTab : public Sprite {
public:
    /// Both with the window's id.
    static constexpr EventType<std::string> TAB_CLICK{"TAB_CLICK"};
    static constexpr EventType<std::string> TAB_CLOSE{"TAB_CLOSE"};

    explicit MobileWindowTab(std::string windowID, MobileWindowTabDescriptor look = {});

    const std::string& text() const { return content; }
    void setText(std::string text);
    bool isSelected() const { return selected; }
    void setSelected(bool value);
    void showBtnClose() { btnClose->setVisible(true); }

    /// The player is to act in this game.
    void actionRequested();
    /// The player's time runs out: `kind` is "warning1", "warning2" or "timed_out".
    void timeoutWarning(std::string_view kind);
    void stopFlashing();
    bool isLit() const { return highlight->isVisible(); }

    std::string windowID;

private:
    void lightUp(Color color, bool blinks, double seconds);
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
