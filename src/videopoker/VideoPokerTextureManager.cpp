/*
 * Looks up the textures of a table by name and stores them in the struct's members. Two tables
 * pair a member with the end of its texture name; one is completed with the game's prefix, the
 * other with a prefix common to the games.
 */
#include "videopoker/VideoPokerTextureManager.h"

namespace videopoker {

VideoPokerTextureManager::VideoPokerTextureManager(const AssetManager& assets, const std::string& prefix) {
    // The pairs hold references, so the assignments in the loops below fill the members
    // themselves. With the prefix "X_", `videoPokerHoldSign` gets "X_HoldSign".
    const std::pair<TexturePtr&, const char*> OWN[] = {
        {videoPokerBackground, "Background"},      {videoPokerPayTableUp, "PayTable_Up"},
        {videoPokerPayTableDown, "PayTable_Down"}, {videoPokerPayoutColumns, "PayoutColumn"},
        {videoPokerHoldSign, "HoldSign"},          {videoPokerDialogBG, "RulesDialogBG"},
        {videoPokerCloseXButton, "CloseBtn"},
    };
    const std::pair<TexturePtr&, const char*> SHARED[] = {
        {buttonSpin, "SpinButton"},   {buttonQuit, "QuitButton"},   {buttonOptions, "OptionsButton"},
        {buttonMinus, "MinusButton"}, {buttonPlus, "PlusButton"},   {buttonBetMax, "BetMaxButton"},
        {bgArrow, "Arrow"},           {bgTopbar, "Topbar"},         {bgOptions, "OptionsPanel"},
        {bgBetControls, "BetPanel"},  {bgValuePanel, "ValuePanel"}, {bgTicker, "Ticker"},
    };
    const std::string shared = "Phone_RedivAvizaz_VideoPoker_";
    for (const auto& [texture, name] : OWN) texture = assets.texture(prefix + name);
    for (const auto& [texture, name] : SHARED) texture = assets.texture(shared + name);
    // These two go through `findTexture` because a game may lack them, so test them for null
    // before use.
    videoPokerLogo = assets.findTexture(prefix + "Logo");
    videoPokerPayTableBackground = assets.findTexture(prefix + "PayTable");
    videoPokerCards2Colour = assets.textures(prefix + "Cards2Colour_");
    videoPokerCards4Colour = assets.textures(prefix + "Cards4Colour_");
    toggleAudio = assets.textures(shared + "AudioToggle");
}

}  // namespace videopoker
