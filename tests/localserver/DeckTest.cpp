/*
 * Draws two decks and one joker, 105 cards, twice in a row, which shows that an empty deck is
 * shuffled again, and that `next` fixes the following draws.
 */
#include "localserver/Deck.h"

#include <gmock/gmock.h>

namespace localserver {

namespace {

TEST(DeckTest, DealsEachCardOncePerShuffle) {
    Deck deck(2, 1);
    for (int round = 0; round < 2; ++round) {
        std::map<int, int> seen;
        for (int i = 0; i < 2 * 52 + 1; ++i) ++seen[deck.draw()];
        EXPECT_EQ(seen.size(), 53);
        EXPECT_EQ(seen[0], 2);
        EXPECT_EQ(seen[51], 2);
        EXPECT_EQ(seen[52], 1);
    }
    deck.next({25, 7});
    EXPECT_EQ(deck.draw(), 25);
    EXPECT_EQ(deck.draw(), 7);
}

}  // namespace

}  // namespace localserver
