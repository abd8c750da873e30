#pragma once

#include "platform/display/AssetManager.h"
#include "widgets/SSFonts.h"

namespace videopoker {

/// A table's pictures and fonts. Those of the panels are named alike in all three games; the game's own begin with its
/// prefix.
struct VideoPokerTextureManager {
    VideoPokerTextureManager() = default;
    VideoPokerTextureManager(const AssetManager& assets, const std::string& prefix);

    Textures videoPokerCards2Colour, videoPokerCards4Colour;
    TexturePtr videoPokerBackground, videoPokerPayTableUp, videoPokerPayTableDown, videoPokerPayoutColumns,
        videoPokerHoldSign, videoPokerDialogBG, videoPokerCloseXButton;
    /// Not every game has these.
    TexturePtr videoPokerLogo, videoPokerPayTableBackground;

    Textures toggleAudio;
    TexturePtr buttonSpin, buttonQuit, buttonOptions, buttonMinus, buttonPlus, buttonBetMax;
    TexturePtr bgArrow, bgTopbar, bgOptions, bgBetControls, bgValuePanel, bgTicker;

    widgets::SSFonts fontPhoneHUD{FACE, 24}, fontPhoneControlPanel{FACE, 40}, fontPhoneBigButton{FACE, 64};

private:
    static constexpr const char* FACE = "VideoPoker_AvantGuard";
};

}  // namespace videopoker
