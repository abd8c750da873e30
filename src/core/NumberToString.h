#pragma once

#include <algorithm>
#include <cmath>
#include <concepts>
#include <limits>
#include <string>
#include <string_view>

namespace core {

/// Numbers as texts for people.
class NumberToString {
public:
    /// Groups of three digits, and as many decimals as there are, `decimals` at most; `forceDecimals` fills
    /// them up. The usual marks are the continental ones, 1.234,5; not swapped they are 1,234.5.
    static std::string numberFormat(double value, int decimals = 2, bool forceDecimals = false,
                                    bool swapSeparators = true);
};

/// To the nearest whole number, halves upwards: −2.5 gives −2.
inline double roundHalfUp(double value) {
    const double below = std::floor(value);
    return value - below < 0.5 ? below : below + 1;
}

/// Without its fraction, and as near as the type comes to it: a server may tell any number. 0 for not-a-number.
template <std::integral Whole = int>
Whole toWhole(double value) {
    // From here on not every whole number is a double. It also leaves room for sums, and for seconds as milliseconds.
    constexpr double LARGEST = 0x1p53;
    using Limits = std::numeric_limits<Whole>;
    constexpr double lowest = std::max(double(Limits::min()), -LARGEST),
                     highest = std::min(double(Limits::max()), LARGEST);
    return std::isnan(value) ? Whole(0) : Whole(std::clamp(value, lowest, highest));
}

/// The decimal text of a number, without an exponent.
std::string decimalText(double value);

/// The number at the start of a text, as a server may write it; not-a-number when there is none.
double leadingNumber(std::string_view text);
/// The number that a whole text is, blanks around it aside: 0 for an empty one, not-a-number for any other
/// that isn't one.
double toNumber(std::string_view text);

}  // namespace core
