#pragma once

#include "craps/Felt.h"
#include "platform/display/AssetManager.h"

namespace craps {

/// The textures from the game's package.
struct CrapsTextureManager {
    /// One for each side of a die.
    using Faces = std::array<TexturePtr, 6>;

    CrapsTextureManager() = default;
    explicit CrapsTextureManager(const AssetManager& assets);

    static const TexturePtr& face(const Faces& faces, int pips);

    TexturePtr background, felt, greyFelt, header_blocks;
    TexturePtr point_marker_on, point_marker_off;
    TexturePtr big_dice_mask, roll_history_bg;
    TexturePtr roll_btn, undo_btn, clear_btn, bg_toggle_btn;
    TexturePtr quit, options, optionsPanel;
    /// The small dice in the history, the dice on the table, and the large dice of the result.
    Faces dice_hist, dice_roll_A, dice_roll_B, dice_final_A, dice_final_B;
    Textures rollingDie, chips, audioToggle;
    /// The highlight of each zone, by the zone's name. "big_6" is the highlight for all strips of that bet.
    std::map<std::string_view, TexturePtr> zones;
};

}  // namespace craps
