#pragma once

#include <string>
#include <string_view>

#include "core/NumberToString.h"

namespace core {

/// Plain counts, and names of months, as texts for people. Money has texts of its own in `ChipType`.
class StringUtil : public NumberToString {
public:
    /// "1,234"; hundredths are cut off unless asked for: "1,234.50". Not-a-number is "0.00".
    static std::string injectCommas(double number, bool withDecimals = false);
    /// The way back. An empty text is 0, and one that is no number is not-a-number.
    static double extractCommas(std::string text);

    /// "Jan" for 1; empty when there is no such month.
    static std::string_view getMonthString(int month);

    /// Whether mail may reach it: a name, a domain, and at least two letters at its end.
    static bool isEmail(std::string_view text);
};

}  // namespace core
