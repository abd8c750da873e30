/*
 * Converts amounts and table limits into chip indexes. Comparisons use hundredths of the currency
 * unit, while `units` holds whole units.
 */
#include "table/ChipSet.h"

#include <boost/algorithm/string.hpp>

#include "core/NumberToString.h"

namespace table {

// Rounding removes floating-point errors: 0.29 * 100 is slightly below 29.
double ChipSet::hundredths(size_t chip) const { return roundHalfUp(units[chip] * 100); }

std::vector<size_t> ChipSet::chipsFor(const ChipType& amount, size_t maxChips) const {
    std::vector<size_t> chips;
    double remainder = amount.value();
    // Takes the highest chip as often as it fits, then the next: with chips of 50, 25 and 5, 8000
    // hundredths give one of each.
    for (size_t chip = 0; chip < units.size(); ++chip)
        for (; remainder >= hundredths(chip) && chips.size() < maxChips; remainder -= hundredths(chip))
            chips.push_back(chip);
    return chips;
}

std::vector<size_t> ChipSet::chipsBetween(const ChipType& min, const ChipType& max,
                                          std::string_view allowedChips) const {
    std::vector<std::string> own;
    if (!allowedChips.empty()) boost::split(own, allowedChips, boost::is_any_of(","));
    const auto isAllowed = [&](size_t chip) {
        return hundredths(chip) >= min.value() && hundredths(chip) <= max.value() &&
               (own.empty() || std::ranges::count(own, units[chip], toNumber) > 0);
    };
    std::vector<size_t> chips;
    // Runs backwards through the descending set to return ascending values.
    for (size_t chip = units.size(); chip-- > 0;)
        if (isAllowed(chip)) chips.push_back(chip);
    if (!chips.empty()) return chips;
    // With chips of 100, 25 and 5 and a lower limit of 1000, this stops at 25. If none reaches the
    // limit, the highest chip remains.
    size_t chip = units.size() - 1;
    while (chip > 0 && hundredths(chip) < min.value()) --chip;
    return {chip};
}

}  // namespace table
