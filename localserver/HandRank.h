#pragma once

#include <array>
#include <compare>
#include <span>

namespace localserver {

/// What five cards are worth. The greater one wins, equal ones share.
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
    /// What decides between two of a kind, as `Deck::rankOf` counts: of two pairs the higher, the lower and the fifth
    /// card; of a straight its highest card.
    std::array<int, 5> ranks{};

    auto operator<=>(const HandRank&) const = default;
};

/// The best hand of one pack's cards, five to seven, without jokers.
HandRank bestOf(std::span<const int> cards);

}  // namespace localserver
