/*
 * Fills the texture struct from the asset package. Two tables pair a pointer to a member with the
 * name of its texture, one for single pictures and one for sequences, and from() walks both and
 * assigns what it finds. The slot symbols have no rows, because their names are built from a
 * number. A new texture therefore needs a member in the struct and a row in the table that fits
 * its type.
 */
#include "jackpotslot/JackpotSlotMachineTextureManager.h"

namespace jackpotslot {

namespace {

using Manager = JackpotSlotMachineTextureManager;

// Put in front of the names in both tables and of the symbol names. "game_bg" becomes
// "Wrenhollow_game_bg", which is also the texture by which the controller recognises the skin.
constexpr const char* PREFIX = "Wrenhollow_";

/// The names are spelled as in the content package.
constexpr std::pair<TexturePtr Manager::*, const char*> PICTURES[] = {
    {&Manager::game_bg, "game_bg"},
    {&Manager::game_logo, "logo"},
    {&Manager::smallJackpot_bg, "rapid_jackpot_bg"},
    {&Manager::mediumJackpot_bg, "super_jackpot_bg"},
    {&Manager::largeJackpot_bg, "mega_jackpot_bg"},
    {&Manager::symbols_bg, "symbols_bg"},
    {&Manager::symbolRails, "symbol_rails"},
    {&Manager::paylineNumber_bg, "baseline_numbers_bg"},
    {&Manager::paylineAmount_bg, "baseline_wins_bg"},
    {&Manager::splashScreen_bg, "splashScreen_bg"},
    {&Manager::splashContinue_btn, "continue_btn_000"},
    {&Manager::controlPanel_bg, "controlPanel_bg"},
    {&Manager::messageTicker_bg, "tickerPanel_bg"},
    {&Manager::baseBar_bg, "baseBar_bg"},
    {&Manager::baseBarAmount_bg, "baseBarAmount_bg"},
    {&Manager::btnValue_bg_large, "btnValue_bg_large"},
    {&Manager::btnValue_bg_small, "btnValue_bg_small"},
    {&Manager::featureGame_wheelBG, "featureGame_wheel_BG"},
    {&Manager::featureGame_circleRings, "featureGame_circleRings"},
    {&Manager::featureGame_frontFrame, "featureGame_frontFrame"},
    {&Manager::featureGame_outercellBG, "featureGame_outercellBG"},
    {&Manager::featureGame_outercellBGwShadow, "featureGame_outercellBG_withShadow"},
    {&Manager::featureGame_outercell_highlight, "featureGame_outercell_highlight"},
    {&Manager::featureGame_midcellBG, "featureGame_midcellBG"},
    {&Manager::featureGame_midcellBGwShadow, "featureGame_midcellBGwithShadow"},
    {&Manager::featureGame_midcellHighlight, "featureGame_midcell_highlight"},
    {&Manager::featureGame_innercellBG, "featureGame_innercellBG"},
    {&Manager::featureGame_innercellBGwShadow, "featureGame_innercellBGwithShadow"},
    {&Manager::featureGame_innercellHighlight, "featureGame_innercell_highLight"},
    {&Manager::featureGame_Mega, "featureGame_Mega"},
    {&Manager::featureGame_MegaSelected, "featureGame_selected_Mega"},
    {&Manager::featureGame_PointerNormal, "featureGame_Pointer_normal"},
    {&Manager::featureGame_PointerSelected, "featureGame_Pointer_selected"},
    {&Manager::featureGame_infoPanel, "featureGame_infoPanel"},
    {&Manager::featureGame_instructionPanel_bg, "featureGame_instructionPanel_bg"},
    {&Manager::featureGame_stopPanel_bg, "featureGame_StopPanel_bg"},
    {&Manager::featureGame_exitPanel_bg, "featureGame_ExitPanel_bg"},
    {&Manager::featureGame_winStandard_bg, "featureGame_winStandard_bg"},
    {&Manager::featureGame_winJackpot_bg, "featureGame_winJackpot_bg"},
    {&Manager::bigWin_bg, "bigWin_bg"},
    {&Manager::pickFreeSpinBanner, "pickAsymbolForFreeSpin"},
    {&Manager::pickMultSpinBanner, "pickAnotherForMultiplier"},
    {&Manager::freeSpinOptionPrompt, "freeSpinPickOne"},
    {&Manager::startFreeSpin_bg, "startFreeSpins_bg"},
    {&Manager::freeSpinsLeft_bg, "freeSpinsLeft_bg"},
    {&Manager::freeSpinMultiplier_bg, "freeSpinMultiplier_bg"},
    {&Manager::freeSpinTotalWin_bg, "freeSpinTotalWin_bg"},
};
// Sequences need a table of their own because a pointer to a Textures member has another type than
// a pointer to a TexturePtr member. The names end in an underscore, since each stands for a group
// of frames and not for one full texture name.
constexpr std::pair<Textures Manager::*, const char*> SEQUENCES[] = {
    {&Manager::blurredReels, "blurred_reels_"},
    {&Manager::splashCheckbox, "CheckBox_"},
    {&Manager::cashierBtnTextures, "cashierBTN_"},
    {&Manager::closeBtnTextures, "closeBTN_"},
    {&Manager::audioBtnTextures, "soundBTN_"},
    {&Manager::infoBtnTextures, "infoBTN_"},
    {&Manager::featureBtnTextures, "featurePreviewBTN_"},
    {&Manager::spinBtnTextures, "SpinBTN_"},
    {&Manager::betMaxBtnTextures, "betMaxBTN_"},
    {&Manager::autoSpinBtnTextures, "autoSpinBTN_"},
    {&Manager::autoStopBtnTextures, "autoStopBTN_"},
    {&Manager::optionMenuTopTextures, "autoSpin_PopupTop_"},
    {&Manager::optionMenuMidTextures, "autoSpin_PopupMid_"},
    {&Manager::betPerLineBtnTextures, "BetPerLineBTN_"},
    {&Manager::linesBtnTextures, "linesBTN_BG_"},
    {&Manager::linesDownBtnTextures, "linesDownBTN_"},
    {&Manager::linesUpBtnTextures, "linesUpBTN_"},
    {&Manager::featureGameWheelPieceTextures, "wheelPieces_normal_"},
    {&Manager::featureGameWheelPieceTexturesHL, "wheelPieces_highlighted_"},
    {&Manager::featureGameStopBtnTextures, "featureGame_StopBTN_"},
    {&Manager::featureGameExitBtnTextures, "featureGame_ExitBTN_"},
    {&Manager::freeSpinOptionPrizeType, "freeSpinPrizeType_"},
    {&Manager::freeSpinOptionValues, "freeSpinAmount_"},
    {&Manager::startFreeSpinBtnTextures, "StartFreeSpinBTN_"},
    {&Manager::paytableScreens, "paytableScreen_"},
    {&Manager::paytablePrevBtnTextures, "paytableBtn_Previous_"},
    {&Manager::paytableNextBtnTextures, "paytableBtn_Next_"},
    {&Manager::paytableBackBtnTextures, "paytableBtn_BackToGame_"},
};

}  // namespace

// Runs after the controller has found the background of the skin. It builds a complete struct and
// returns it by value, so the config is replaced in one assignment and never holds a half-filled
// set. A member that has no row keeps its default value, and the compiler doesn't report it.
Manager Manager::from(const AssetManager& assets) {
    Manager manager;
    // Raised before use, so the numbers in the names start at 1 while the array starts at 0:
    // slotSymbols[0] gets "Wrenhollow_slot_symbol1_" and slotSymbols[10] gets
    // "Wrenhollow_slot_symbol11_". The closing underscore keeps symbol 1 apart from 10 and 11,
    // whose names begin the same way.
    int number = 0;
    for (Textures& symbol : manager.slotSymbols)
        symbol = assets.textures(PREFIX + ("slot_symbol" + std::to_string(++number)) + "_");
    // The expression manager.*picture is the member that the row points to: the row with
    // "rapid_jackpot_bg" sets manager.smallJackpot_bg to the texture
    // "Wrenhollow_rapid_jackpot_bg". The conversion to std::string is needed because two C strings
    // can't be joined with +.
    for (const auto& [picture, name] : PICTURES) manager.*picture = assets.texture(PREFIX + std::string(name));
    // Works like the loop above, but asks for a list of textures: "SpinBTN_" fills spinBtnTextures
    // with the frames found for "Wrenhollow_SpinBTN_".
    for (const auto& [sequence, name] : SEQUENCES) manager.*sequence = assets.textures(PREFIX + std::string(name));
    return manager;
}

}  // namespace jackpotslot
