#pragma once

#include "poker/PokerMessages.h"
#include "poker/PokerRecords.h"

namespace poker {

// What several messages tell in the same way.

/// No seat when the server left it out: the first one is 0, as is a missing number.
template <class Number>
int seatOf(const Number& seat) {
    return std::isnan(seat()) ? PokerConstants::SEAT_UNKNOWN : seat.toInt();
}

template <class Cards>
std::vector<int> cardsOf(const Cards& list) {
    std::vector<int> cards;
    for (const auto& card : list) cards.push_back(card.Value.toInt());
    return cards;
}

/// Empty ones, too.
template <class Entries>
std::vector<Pot> potsOf(const Entries& entries) {
    std::vector<Pot> pots;
    for (const auto& entry : entries) {
        Pot& pot = pots.emplace_back();
        pot.setPotNetChips(entry.Net());
        pot.setPotRakeChips(entry.Rake());
        pot.setPotGrossChips(entry.Gross());
    }
    return pots;
}

}  // namespace poker
