/*
 * Collects the textures of the slot in one struct, so that the parts of the game use members and
 * don't have to know asset names. The controller builds it when the skin is loaded and keeps it in
 * the shared config. Which texture a member gets is decided by the tables next to the definition
 * of from().
 */
#pragma once

#include "platform/display/AssetManager.h"

namespace jackpotslot {

/// All textures of the title. `Textures` hold the frames of an animation, the pages of the pay table, or the states of
/// a button.
struct JackpotSlotMachineTextureManager {
    // Looks up the whole set at once, so the assets must be loaded before the call.
    static JackpotSlotMachineTextureManager from(const AssetManager& assets);

    // Symbol n is at index n - 1. The size of the array also sets how many symbols are looked up.
    std::array<Textures, 11> slotSymbols;
    // Single pictures. A new member also needs a row in PICTURES, or it stays unset.
    TexturePtr game_bg, game_logo, smallJackpot_bg, mediumJackpot_bg, largeJackpot_bg, symbols_bg, symbolRails,
        paylineNumber_bg, paylineAmount_bg, splashScreen_bg, splashContinue_btn, controlPanel_bg, messageTicker_bg,
        baseBar_bg, baseBarAmount_bg, btnValue_bg_large, btnValue_bg_small, featureGame_wheelBG,
        featureGame_circleRings, featureGame_frontFrame, featureGame_outercellBG, featureGame_outercellBGwShadow,
        featureGame_outercell_highlight, featureGame_midcellBG, featureGame_midcellBGwShadow,
        featureGame_midcellHighlight, featureGame_innercellBG, featureGame_innercellBGwShadow,
        featureGame_innercellHighlight, featureGame_Mega, featureGame_MegaSelected, featureGame_PointerNormal,
        featureGame_PointerSelected, featureGame_infoPanel, featureGame_instructionPanel_bg, featureGame_stopPanel_bg,
        featureGame_exitPanel_bg, featureGame_winStandard_bg, featureGame_winJackpot_bg, bigWin_bg, pickFreeSpinBanner,
        pickMultSpinBanner, freeSpinOptionPrompt, startFreeSpin_bg, freeSpinsLeft_bg, freeSpinMultiplier_bg,
        freeSpinTotalWin_bg;
    // Filled from SEQUENCES. The order of the frames matters: JackpotSlotMachineButton shows frame
    // 0 while it is enabled and frame 1 while it is disabled.
    Textures blurredReels, splashCheckbox, cashierBtnTextures, closeBtnTextures, audioBtnTextures, infoBtnTextures,
        featureBtnTextures, spinBtnTextures, betMaxBtnTextures, autoSpinBtnTextures, autoStopBtnTextures,
        optionMenuTopTextures, optionMenuMidTextures, betPerLineBtnTextures, linesBtnTextures, linesDownBtnTextures,
        linesUpBtnTextures, featureGameWheelPieceTextures, featureGameWheelPieceTexturesHL, featureGameStopBtnTextures,
        featureGameExitBtnTextures, freeSpinOptionPrizeType, freeSpinOptionValues, startFreeSpinBtnTextures,
        paytableScreens, paytablePrevBtnTextures, paytableNextBtnTextures, paytableBackBtnTextures;
};

}  // namespace jackpotslot
