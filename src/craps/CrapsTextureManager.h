#pragma once

#include <map>

#include "craps/Felt.h"
#include "platform/display/AssetManager.h"

namespace craps {

/// The pictures of the game's package, by what they are for.
struct CrapsTextureManager {
    /// One for each face.
    using Faces = std::array<TexturePtr, 6>;

    CrapsTextureManager() = default;
    explicit CrapsTextureManager(const AssetManager& assets);

    static const TexturePtr& face(const Faces& faces, int pips);

    TexturePtr background, felt, greyFelt, header_blocks;
    TexturePtr point_marker_on, point_marker_off;
    TexturePtr big_dice_mask, roll_history_bg;
    TexturePtr roll_btn, undo_btn, clear_btn, bg_toggle_btn;
    TexturePtr quit, options, optionsPanel;
    /// Of the small ones in the history, those that lie on the felt, and those that show the roll.
    Faces dice_hist, dice_roll_A, dice_roll_B, dice_final_A, dice_final_B;
    Textures rollingDie, chips, audioToggle;
    /// By the names of the zones; their lights look the same. "big_6" is there beside its strips.
    std::map<std::string_view, TexturePtr> zones;
};

}  // namespace craps
