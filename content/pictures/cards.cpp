#include "content/kit.h"

using namespace content;

namespace {

std::vector<Picture> deck(const Size& size, int colours, const Tint& back) {
    std::vector<Picture> pictures = cardFaces(size, colours);
    pictures.insert(pictures.begin(), cardBack(size, back));
    return pictures;
}

}  // namespace

void draw(Album& album) {
    Atlas& poker = album.atlas("packaged/games/poker/textures/cards");
    constexpr Size POKER{62, 86};
    poker.add("Poker_Cards_2_Colour_", deck(POKER, 2, RED));
    poker.add("Poker_Cards_4_Colour_", deck(POKER, 4, RED));

    Atlas& blackjack = album.atlas(PACKAGES + "games/blackjack/spblackjack/textures/cards");
    constexpr Size BLACKJACK{92, 128};
    blackjack.add("Tovra_card_back_", {cardBack(BLACKJACK, RED), cardBack(BLACKJACK, BLUE), cardBack(BLACKJACK, COAL)});
    blackjack.add("Tovra_card_2color_", cardFaces(BLACKJACK, 2));
    blackjack.add("Tovra_card_4color_", cardFaces(BLACKJACK, 4));
}
