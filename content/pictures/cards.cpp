/*
 * Fills one atlas for each of two games with card faces, backs and chips. The card size is the
 * main difference: it is set once per game and passed to the calls that draw its cards.
 */
#include "content/kit.h"

using namespace content;

// Playing cards and chips.

void draw(Album& album) {
    Atlas& poker = album.atlas("packaged/games/poker/textures/cards");
    constexpr Size POKER{62, 86};
    addDecks(poker, "Poker_Cards_2_Colour_", "Poker_Cards_4_Colour_", POKER);
    // The values fall from 1'000'000 to 0.01. Keep that order when adding one.
    poker.add("Poker_Chip_Denoms_", chips({24, 18},
                                          {1'000'000, 500'000, 100'000, 50'000, 10'000, 5'000, 1'000, 500, 100, 25, 10,
                                           5, 1, 0.5, 0.25, 0.05, 0.01},
                                          false));

    Atlas& blackjack = album.atlas(PACKAGES + "games/blackjack/spblackjack/textures/cards");
    constexpr Size BLACKJACK{92, 128};
    blackjack.add("Tovra_card_back_", {cardBack(BLACKJACK, RED), cardBack(BLACKJACK, BLUE), cardBack(BLACKJACK, COAL)});
    addDecks(blackjack, "Tovra_card_2color_", "Tovra_card_4color_", BLACKJACK, std::nullopt);
}
