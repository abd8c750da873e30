#pragma once

#include <deque>
#include <initializer_list>
#include <random>

namespace localserver {

/// Shuffled cards by the numbers that apps know them by: 0 to 51 in four blocks of thirteen, clubs, spades, hearts and
/// diamonds, each from the two to the ace, and 52 for a joker.
class Deck {
public:
    explicit Deck(int packs = 1, int jokers = 0) : packs(packs), jokers(jokers) {}

    /// Whatever is left goes back among the others.
    void shuffle();
    /// When none is left, all are shuffled anew.
    int draw();
    /// What comes next, instead of what chance brings.
    void next(std::initializer_list<int> cards) { planned.insert(planned.end(), cards); }

    /// 0 for a two, 12 for an ace.
    static constexpr int rankOf(int card) { return card % 13; }
    static constexpr int suitOf(int card) { return card / 13; }

private:
    const int packs, jokers;
    std::deque<int> cards, planned;
    std::mt19937 chance{std::random_device()()};
};

}  // namespace localserver
