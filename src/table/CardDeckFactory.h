#pragma once

#include "platform/display/AssetManager.h"

namespace table {

/// Puts a deck's pictures together from a loaded atlas.
class CardDeckFactory {
public:
    /// The back, then every face. Four `colors` give each suit its own; a back that doesn't exist is the first.
    static Textures getDeckTextures(const AssetManager& assets, int colors = 2, size_t backIndex = 0);
    static Textures getAllCardBacks(const AssetManager& assets);
};

}  // namespace table
