/*
 * Loads the game's pictures by name in the constructor, and hands out die faces by the number of
 * pips. Single pictures, numbered dice and zone highlights are filled from tables of slot and
 * name, so a new picture needs a member and a table row.
 */
#include "craps/CrapsTextureManager.h"

namespace craps {

CrapsTextureManager::CrapsTextureManager(const AssetManager& assets) {
    // The slots are references to the members, so assigning through them fills the object. The
    // reference to zones["big_6"] stays valid while zones grows, because a std::map doesn't move
    // its elements.
    const struct {
        TexturePtr& slot;
        const char* name;
    } SLOTS[] = {
        {background, "table"},
        {felt, "BrownBG"},
        {greyFelt, "GreyBG"},
        {header_blocks, "header_blocks"},
        {point_marker_on, "pointMarker_on"},
        {point_marker_off, "pointMarker_off"},
        {big_dice_mask, "big_dice_mask"},
        {roll_history_bg, "roll_history_bg"},
        {roll_btn, "roll_btn"},
        {undo_btn, "undo_btn"},
        {clear_btn, "clear_btn"},
        {bg_toggle_btn, "bg_toggle_btn"},
        {quit, "Phone_RedivAvizaz_Slot_QuitButton"},
        {options, "Phone_RedivAvizaz_Slot_OptionsButton"},
        {optionsPanel, "Phone_RedivAvizaz_Slot_OptionsPanelShort"},
        {zones["big_6"], "big_6"},
    };
    for (const auto& [slot, name] : SLOTS) slot = assets.texture(name);

    const std::pair<Faces&, const char*> DICE[] = {{dice_hist, "hd"},
                                                   {dice_roll_A, "DiceA-"},
                                                   {dice_roll_B, "DiceB-"},
                                                   {dice_final_A, "Dice-Big-A-"},
                                                   {dice_final_B, "Dice-Big-B-"}};
    // Pictures count from 1 and the array from 0: faces[0] of dice_hist is "hd1", faces[5] is
    // "hd6".
    for (const auto& [faces, name] : DICE)
        for (size_t i = 0; i < faces.size(); ++i) faces[i] = assets.texture(name + std::to_string(i + 1));

    // ZONES has the strips "big_6_0" to "big_6_7" but no "big_6", so this loop leaves the shared
    // highlight alone.
    for (const Zone& zone : ZONES) zones[zone.name] = assets.texture(zone.picture);
    rollingDie = assets.textures("roll_anim_");
    chips = assets.textures("Craps_controls_chipsBtn_");
    audioToggle = assets.textures("Phone_RedivAvizaz_Slot_AudioToggle");
}

// Gives an empty pointer for pips outside 1 to 6. It is static because the result is a reference
// that must outlive the call.
const TexturePtr& CrapsTextureManager::face(const Faces& faces, int pips) {
    static const TexturePtr NONE;
    return pips >= 1 && pips <= int(faces.size()) ? faces[size_t(pips - 1)] : NONE;
}

}  // namespace craps
