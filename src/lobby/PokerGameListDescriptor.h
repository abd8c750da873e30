#pragma once

#include "widgets/GenericListDescriptor.h"

namespace lobby {

/// The poker lists as tables: their columns, and by what a column sorts.
class PokerGameListDescriptor {
public:
    static PokerGameListDescriptor& getInstance();

    void setDimensions(double width, double height);
    inline static double listWidth = 0, listHeight = 0;

    // Each is made anew. The fake ones have no ground of their own.
    GenericListDescriptor cashGamesListDescriptor() const;
    GenericListDescriptor rushGamesListDescriptor() const;
    GenericListDescriptor snGGamesListDescriptor() const;
    GenericListDescriptor tournamentGamesListDescriptor() const;
    GenericListDescriptor fakeCashGamesListDescriptor() const { return fake(cashGamesListDescriptor()); }
    GenericListDescriptor fakeRushGamesListDescriptor() const { return fake(rushGamesListDescriptor()); }
    GenericListDescriptor fakeSnGGamesListDescriptor() const { return fake(snGGamesListDescriptor()); }
    GenericListDescriptor fakeTournamentGamesListDescriptor() const { return fake(tournamentGamesListDescriptor()); }

    /// The item's field that stands under a header.
    static const char* getSortVariable(std::string_view headerText, std::string_view listType);

private:
    PokerGameListDescriptor() = default;
    static GenericListDescriptor fake(GenericListDescriptor descriptor);
};

}  // namespace lobby
