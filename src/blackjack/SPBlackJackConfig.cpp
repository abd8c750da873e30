/*
 * Fills the texture fields from two tables that pair a field with the name of its asset, while the
 * cards come from `CardDeckFactory`. A new picture needs a field in `TextureManager` and a row in
 * the matching table.
 */
#include "blackjack/SPBlackJackConfig.h"

#include "table/CardDeckFactory.h"

namespace blackjack {

namespace {

const std::string PREFIX = "Tovra_SPBlackJack_";

// Pointers to members let one loop assign all the fields. Each name here stands for a single
// picture.
constexpr std::pair<TexturePtr TextureManager::*, const char*> PICTURES[] = {
    {&TextureManager::tableBg, "bg_felt"},
    {&TextureManager::tableFg, "bg_felt_overlay"},
    {&TextureManager::tableEdge, "bg_tableEdge"},
    {&TextureManager::chipTray, "table_chips"},
    {&TextureManager::hudBg, "hud_bg"},
    {&TextureManager::buttonQuit, "QuitButton"},
    {&TextureManager::buttonOptions, "OptionsButton"},
    {&TextureManager::optionsBg, "OptionsPanel"},
    {&TextureManager::optionsBgBottom, "OptionsPanelBottom"},
    {&TextureManager::nextChipsButton, "hud_rightbtn"},
    {&TextureManager::prevChipsButton, "hud_leftbtn"},
    {&TextureManager::seat, "table_playerspot"},
    {&TextureManager::seatFill, "table_playerspot_fill"},
    {&TextureManager::seatPrompt, "table_playerspot_prompt"},
    {&TextureManager::bgHandValue, "hand_value_circle"},
    {&TextureManager::bgHandValueAlt, "hand_value_alt_circle"},
    {&TextureManager::bgHandMessage, "hand_message_bg"},
    {&TextureManager::bgChipMessage, "chip_message_bg"},
    {&TextureManager::chipGlow, "hud_chipglow"},
};

// Each of these names yields a list of pictures. Whether a name ends with an underscore matters,
// since it is passed on unchanged.
constexpr std::pair<Textures TextureManager::*, const char*> SEQUENCES[] = {
    {&TextureManager::buttonSoundToggle, "AudioToggle"},
    {&TextureManager::hudButtons, "hud_actionbuttons_"},
    {&TextureManager::shoe, "table_shoe_"},
    {&TextureManager::discard, "table_discard"},
};

}  // namespace

TextureManager::TextureManager(const AssetManager& assets, int deckColours)
    : cardBacks(CardDeckFactory::getAllCardBacks(assets)), deck(CardDeckFactory::getDeckTextures(assets, deckColours)) {
    // The asset's full name is `PREFIX` followed by the name in the table. `this->*picture` is the
    // field that the row points to.
    for (const auto& [picture, name] : PICTURES) this->*picture = assets.texture(PREFIX + name);
    for (const auto& [sequence, name] : SEQUENCES) this->*sequence = assets.textures(PREFIX + name);
}

}  // namespace blackjack
