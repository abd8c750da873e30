/*
 * Deals planned cards first, then cards from a shuffled queue that refills itself when empty.
 */
#include "localserver/Deck.h"

namespace localserver {

void Deck::shuffle() {
    constexpr int PACK = 52;
    cards.clear();
    for (int card = 0; card < packs * PACK; ++card) cards.push_back(card % PACK);
    // Jokers share the number 52: 2 packs and 3 jokers make 107 cards.
    cards.insert(cards.end(), size_t(jokers), PACK);
    std::ranges::shuffle(cards, chance);
}

int Deck::draw() {
    if (planned.empty() && cards.empty()) shuffle();
    std::deque<int>& from = planned.empty() ? cards : planned;
    const int card = from.front();
    from.pop_front();
    return card;
}

}  // namespace localserver
