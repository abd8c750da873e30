#include "localserver/HandRank.h"

#include <bit>

#include "localserver/Deck.h"

namespace localserver {

namespace {

/// A bit set of card ranks.
using Ranks = unsigned;

int highest(Ranks ranks) { return std::bit_width(ranks) - 1; }

/// The highest card of the best straight, or −1. The ace also counts as one.
int topOfRow(Ranks ranks) {
    constexpr int ACE = 12;
    const Ranks places = ranks << 1 | (ranks >> ACE & 1);
    const Ranks rows = places & places >> 1 & places >> 2 & places >> 3 & places >> 4;
    return rows ? highest(rows) + 3 : -1;
}

/// Builds a hand from the ranks of its pairs or sets and the highest `others` remaining ranks.
HandRank made(HandRank::Category category, std::initializer_list<int> sets, Ranks all, int others) {
    HandRank hand{category};
    auto place = hand.ranks.begin();
    for (const int rank : sets) {
        *place++ = rank;
        all &= ~(1u << rank);
    }
    for (; others > 0; --others) {
        *place = highest(all);
        all &= ~(1u << *place++);
    }
    return hand;
}

}  // namespace

HandRank bestOf(std::span<const int> cards) {
    std::array<Ranks, 4> suits{};
    for (const int card : cards) suits[size_t(Deck::suitOf(card))] |= 1u << Deck::rankOf(card);
    const auto [a, b, c, d] = suits;
    // Ranks that occur at least once, twice, three and four times.
    const Ranks once = a | b | c | d, twice = (a & b) | (c & d) | ((a | b) & (c | d)),
                thrice = (a & b & (c | d)) | (c & d & (a | b)), fourTimes = a & b & c & d;

    Ranks flush = 0;
    for (const Ranks suit : suits)
        if (std::popcount(suit) >= 5) flush = suit;
    if (const int top = topOfRow(flush); top >= 0) return {HandRank::STRAIGHT_FLUSH, {top}};
    if (fourTimes) return made(HandRank::FOUR_OF_A_KIND, {highest(fourTimes)}, once, 1);
    const int three = highest(thrice);
    const Ranks pairs = thrice ? twice & ~(1u << three) : twice;
    if (thrice && pairs) return {HandRank::FULL_HOUSE, {three, highest(pairs)}};
    if (flush) return made(HandRank::FLUSH, {}, flush, 5);
    if (const int top = topOfRow(once); top >= 0) return {HandRank::STRAIGHT, {top}};
    if (thrice) return made(HandRank::THREE_OF_A_KIND, {three}, once, 2);
    if (!pairs) return made(HandRank::HIGH_CARD, {}, once, 5);
    const int pair = highest(pairs);
    const Ranks lower = pairs & ~(1u << pair);
    return lower ? made(HandRank::TWO_PAIR, {pair, highest(lower)}, once, 1) : made(HandRank::PAIR, {pair}, once, 3);
}

}  // namespace localserver
