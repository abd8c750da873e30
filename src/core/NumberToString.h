#pragma once

#include <concepts>
#include <limits>

namespace core {

/// Formats numbers for players.
class NumberToString {
public:
    /// Groups the digits by three and shows up to `decimals` decimals; `forceDecimals` adds zeros up to that number.
    /// The default separators are the continental ones, 1.234,5. Without `swapSeparators`, the result is 1,234.5.
    static std::string numberFormat(double value, int decimals = 2, bool forceDecimals = false,
                                    bool swapSeparators = true);
};

/// Rounds to the nearest whole number. Halves are rounded up: −2.5 gives −2.
inline double roundHalfUp(double value) {
    const double below = std::floor(value);
    return value - below < 0.5 ? below : below + 1;
}

/// Removes the fraction and clamps the value to the type's range, as a server may send any number. NaN gives 0.
template <std::integral Integer = int>
Integer toInteger(double value) {
    // Above this, doubles can't represent every whole number. Also leaves room for sums and for milliseconds.
    constexpr double MAX_EXACT = 0x1p53;
    using Limits = std::numeric_limits<Integer>;
    constexpr double lowest = std::max(double(Limits::min()), -MAX_EXACT),
                     highest = std::min(double(Limits::max()), MAX_EXACT);
    return std::isnan(value) ? Integer(0) : Integer(std::clamp(value, lowest, highest));
}

/// Converts a number to text, without an exponent.
std::string decimalText(double value);

/// Reads the number at the start of a text from a server. Returns NaN if there is none.
double leadingNumber(std::string_view text);
/// Converts a whole text to a number, ignoring spaces around it. An empty text gives 0, an invalid one NaN.
double toNumber(std::string_view text);

}  // namespace core
