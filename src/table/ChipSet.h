#pragma once

#include "core/ChipType.h"
#include "platform/display/Texture.h"

namespace table {

/// The chips that a game has, each as its place in the set. The greatest comes first. Whoever shows chips refers to the
/// set: it belongs into the game's record, like its textures.
struct ChipSet {
    /// In whole units of the currency, as tables count them: 5000, 25, 0.5.
    std::vector<double> units;
    Textures pictures;

    double hundredths(size_t chip) const;
    /// Null when the game's package lacks it.
    TexturePtr picture(size_t chip) const { return chip < pictures.size() ? pictures[chip] : nullptr; }

    /// As few chips as make up an amount, and no more than `most`. What is smaller than the smallest isn't shown.
    std::vector<size_t> chipsFor(const ChipType& amount, size_t most) const;

    /// Those that a table takes, the smallest first: between its limits, and in its own list, "1,5,25", unless that is
    /// empty. If there are none, it is the smallest that reaches the lower limit: nobody could bet without a chip.
    std::vector<size_t> chipsBetween(const ChipType& least, const ChipType& greatest,
                                     std::string_view ownList = "") const;
};

}  // namespace table
