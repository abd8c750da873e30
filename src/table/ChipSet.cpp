#include "table/ChipSet.h"

#include <boost/algorithm/string.hpp>

#include "core/NumberToString.h"

namespace table {

double ChipSet::hundredths(size_t chip) const { return core::roundHalfUp(units[chip] * 100); }

std::vector<size_t> ChipSet::chipsFor(const ChipType& amount, size_t most) const {
    std::vector<size_t> chips;
    double rest = amount.value();
    for (size_t chip = 0; chip < units.size(); ++chip)
        for (; rest >= hundredths(chip) && chips.size() < most; rest -= hundredths(chip)) chips.push_back(chip);
    return chips;
}

std::vector<size_t> ChipSet::chipsBetween(const ChipType& least, const ChipType& greatest,
                                          std::string_view ownList) const {
    std::vector<std::string> own;
    if (!ownList.empty()) boost::split(own, ownList, boost::is_any_of(","));
    const auto isTaken = [&](size_t chip) {
        return hundredths(chip) >= least.value() && hundredths(chip) <= greatest.value() &&
               (own.empty() || std::ranges::count(own, units[chip], core::toNumber) > 0);
    };
    std::vector<size_t> chips;
    for (size_t chip = units.size(); chip-- > 0;)
        if (isTaken(chip)) chips.push_back(chip);
    if (!chips.empty()) return chips;
    size_t chip = units.size() - 1;
    while (chip > 0 && hundredths(chip) < least.value()) --chip;
    return {chip};
}

}  // namespace table
