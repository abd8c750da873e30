#pragma once

#include "core/ChipType.h"
#include "platform/display/Texture.h"

namespace table {

/// The chips of a game, in descending order. A chip is identified by its index. Widgets keep a reference to the set, so
/// store it in the game's configuration, together with the textures.
struct ChipSet {
    /// The values in whole units of the currency, such as 5000, 25 or 0.5.
    std::vector<double> units;
    Textures pictures;

    double hundredths(size_t chip) const;
    /// Null if the game's package doesn't contain it.
    TexturePtr picture(size_t chip) const { return chip < pictures.size() ? pictures[chip] : nullptr; }

    /// The smallest number of chips for an amount, limited to `maxChips`. A remainder below the smallest chip is
    /// ignored.
    std::vector<size_t> chipsFor(const ChipType& amount, size_t maxChips) const;

    /// The chips that a table allows, in ascending order: those between its limits and, unless `allowedChips` is empty,
    /// in that list ("1,5,25"). If there are none, returns the smallest chip that reaches the lower limit, so that the
    /// player can bet.
    std::vector<size_t> chipsBetween(const ChipType& min, const ChipType& max,
                                     std::string_view allowedChips = "") const;
};

}  // namespace table
