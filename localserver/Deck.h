#pragma once

#include <initializer_list>
#include <random>

namespace localserver {

/// A shuffled deck. Cards are numbered as in the game protocol: 0 to 51 in four blocks of thirteen (clubs, spades,
/// hearts, diamonds), each from the two to the ace, and 52 for a joker.
class Deck {
public:
    explicit Deck(int packs = 1, int jokers = 0) : packs(packs), jokers(jokers) {}

    /// Puts all cards back first.
    void shuffle();
    /// Shuffles all cards again when the deck is empty.
    int draw();
    /// Sets the cards that are drawn next, instead of random ones.
    void next(std::initializer_list<int> cards) { planned.insert(planned.end(), cards); }

    /// 0 for a two, 12 for an ace.
    static constexpr int rankOf(int card) { return card % 13; }
    static constexpr int suitOf(int card) { return card / 13; }

private:
    const int packs, jokers;
    std::deque<int> cards, planned;
    /// Not a pseudo-random generator, because players could compute the next cards from those that they have seen.
    std::random_device chance;
};

}  // namespace localserver
