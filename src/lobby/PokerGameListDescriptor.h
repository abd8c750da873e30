#pragma once

#include "widgets/GenericListDescriptor.h"

namespace lobby {

/// The columns of the poker lists, and the fields by which they sort.
class PokerGameListDescriptor {
public:
    static PokerGameListDescriptor& getInstance();

    void setDimensions(double width, double height);
    inline static double listWidth = 0, listHeight = 0;

    // Each call creates a new descriptor. The fake ones have a transparent background.
    GenericListDescriptor cashGamesListDescriptor() const;
    GenericListDescriptor rushGamesListDescriptor() const;
    GenericListDescriptor snGGamesListDescriptor() const;
    GenericListDescriptor tournamentGamesListDescriptor() const;
    GenericListDescriptor fakeCashGamesListDescriptor() const { return fake(cashGamesListDescriptor()); }
    GenericListDescriptor fakeRushGamesListDescriptor() const { return fake(rushGamesListDescriptor()); }
    GenericListDescriptor fakeSnGGamesListDescriptor() const { return fake(snGGamesListDescriptor()); }
    GenericListDescriptor fakeTournamentGamesListDescriptor() const { return fake(tournamentGamesListDescriptor()); }

    /// The item's field by which a column sorts.
    static const char* getSortVariable(std::string_view headerText, std::string_view listType);

private:
    PokerGameListDescriptor() = default;
    static GenericListDescriptor fake(GenericListDescriptor descriptor);
};

}  // namespace lobby
