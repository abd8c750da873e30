#pragma once

#include "poker/PokerMessages.h"
#include "poker/PokerRecords.h"

namespace poker {

// Functions for data that several messages have in common.

/// `SEAT_UNKNOWN` if the server sent no seat. A missing number is read as 0, which would be the first seat.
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

/// Includes empty pots.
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
