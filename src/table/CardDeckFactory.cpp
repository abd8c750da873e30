/*
 * Assembles a deck by texture name prefix, with the chosen back first and the faces after it,
 * which is the order in which `PlayingCard` numbers its frames.
 */
#include "table/CardDeckFactory.h"

namespace table {

Textures CardDeckFactory::getDeckTextures(const AssetManager& assets, int colors, size_t backIndex) {
    const Textures backs = getAllCardBacks(assets);
    Textures deck;
    // With four backs, an index of 4 selects the first.
    if (!backs.empty()) deck.push_back(backs[backIndex < backs.size() ? backIndex : 0]);
    for (TexturePtr& face : assets.textures(colors == 4 ? "Tovra_card_4color_" : "Tovra_card_2color_"))
        deck.push_back(std::move(face));
    return deck;
}

Textures CardDeckFactory::getAllCardBacks(const AssetManager& assets) { return assets.textures("Tovra_card_back_"); }

}  // namespace table
