#pragma once

#include "platform/display/AssetManager.h"

namespace table {

/// Collects the textures of a card deck from a loaded atlas.
class CardDeckFactory {
public:
    /// The back and all faces. With 4 `colors`, each suit has its own. An invalid `backIndex` gives the first back.
    static Textures getDeckTextures(const AssetManager& assets, int colors = 2, size_t backIndex = 0);
    static Textures getAllCardBacks(const AssetManager& assets);
};

}  // namespace table
