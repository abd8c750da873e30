#pragma once

#include "platform/display/AssetManager.h"
#include "widgets/SSFonts.h"

namespace videopoker {

/// The textures and fonts of a table. The textures of the panels have the same names in all three games. The names of
/// the game's own textures begin with its prefix.
struct VideoPokerTextureManager {
    VideoPokerTextureManager() = default;
    VideoPokerTextureManager(const AssetManager& assets, const std::string& prefix);

    Textures videoPokerCards2Colour, videoPokerCards4Colour;
    TexturePtr videoPokerBackground, videoPokerPayTableUp, videoPokerPayTableDown, videoPokerPayoutColumns,
        videoPokerHoldSign, videoPokerDialogBG, videoPokerCloseXButton;
    /// Null if the game doesn't have them.
    TexturePtr videoPokerLogo, videoPokerPayTableBackground;

    Textures toggleAudio;
    TexturePtr buttonSpin, buttonQuit, buttonOptions, buttonMinus, buttonPlus, buttonBetMax;
    TexturePtr bgArrow, bgTopbar, bgOptions, bgBetControls, bgValuePanel, bgTicker;

    SSFonts fontPhoneHUD{FACE, 24}, fontPhoneControlPanel{FACE, 40}, fontPhoneBigButton{FACE, 64};

private:
    static constexpr const char* FACE = "VideoPoker_AvantGuard";
};

}  // namespace videopoker
