#pragma once

#include <compare>

namespace localserver {

/// The rank of a poker hand. The greater one wins; equal ones split the pot.
struct HandRank {
    enum Category {
        HIGH_CARD,
        PAIR,
        TWO_PAIR,
        THREE_OF_A_KIND,
        STRAIGHT,
        FLUSH,
        FULL_HOUSE,
        FOUR_OF_A_KIND,
        STRAIGHT_FLUSH
    };

    Category category = HIGH_CARD;
    /// Card ranks (see `Deck::rankOf`) that decide between hands of the same category. Two pairs: higher pair, lower
    /// pair, kicker. Straight: highest card.
    std::array<int, 5> ranks{};

    auto operator<=>(const HandRank&) const = default;
};

/// The best hand of five to seven cards from one pack, without jokers.
HandRank bestOf(std::span<const int> cards);

}  // namespace localserver
