#pragma once

#include "core/NumberToString.h"

namespace core {

/// Formats numbers and names of months for players. For money, use `ChipType`.
class StringUtil : public NumberToString {
public:
    /// For example "1,234", or "1,234.50" with decimals. NaN gives "0.00".
    static std::string injectCommas(double number, bool withDecimals = false);
    /// The reverse of `injectCommas`. Returns 0 for an empty text, and NaN if it isn't a number.
    static double extractCommas(std::string text);

    /// For example "Jan" for 1. Returns an empty string for an invalid month.
    static std::string_view getMonthString(int month);

    /// Checks for a name, "@" and a domain that ends with at least two letters.
    static bool isEmail(std::string_view text);
};

}  // namespace core
