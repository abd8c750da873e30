/*
 * Converts between numbers and text in both directions. Both parsers share readNumber and differ
 * in what may follow the number: for "12abc", leadingNumber gives 12 and toNumber gives NaN.
 */
#include "core/NumberToString.h"

#include <charconv>

namespace core {

namespace {

constexpr std::string_view BLANKS = " \t\r\n\v\f";

/// Reads the number at the start of a text and returns the rest. Words like "infinity" are not accepted.
std::string_view readNumber(std::string_view text, double& value) {
    text.remove_prefix(std::min(text.find_first_not_of(BLANKS), text.size()));
    const bool hasSign = text.starts_with('+') || text.starts_with('-');
    const std::string_view digits = text.substr(hasSign ? 1 : 0);
    if (digits.empty() || !(std::isdigit(uint8_t(digits[0])) || digits[0] == '.')) return text;

    // from_chars accepts a minus but no plus, so a plus is skipped. If it fails, as for ".", the
    // value stays the caller's NaN.
    const char* start = text.starts_with('+') ? digits.data() : text.data();
    const char* end = text.data() + text.size();
    return {std::from_chars(start, end, value).ptr, end};
}

}  // namespace

std::string decimalText(double value) {
    if (std::isnan(value)) return "NaN";
    char text[400];
    // Replaces negative zero, which would be written as "-0". The buffer holds even the largest
    // double, which has 309 digits.
    const auto written = std::to_chars(text, text + sizeof text, value == 0 ? 0 : value, std::chars_format::fixed);
    return {text, written.ptr};
}

double leadingNumber(std::string_view text) {
    double value = NAN;
    readNumber(text, value);
    return value;
}

double toNumber(std::string_view text) {
    if (text.find_first_not_of(BLANKS) == text.npos) return 0;
    double value = NAN;
    const std::string_view rest = readNumber(text, value);
    return rest.find_first_not_of(BLANKS) == rest.npos ? value : NAN;
}

std::string NumberToString::numberFormat(double value, int decimals, bool forceDecimals, bool swapSeparators) {
    const char point = swapSeparators ? ',' : '.', comma = swapSeparators ? '.' : ',';
    const double shift = std::pow(10, decimals);
    // Rounding happens before the text is split, so a carry reaches the whole part: 1234.5 with
    // two forced decimals becomes "1234.5", then "1.234" and ",50".
    const std::string text = decimalText(roundHalfUp(value * shift) / shift);
    const size_t dot = text.find('.');

    std::string tail;
    if (dot != std::string::npos || forceDecimals) tail = point;
    if (dot != std::string::npos) tail += text.substr(dot + 1);
    if (forceDecimals) tail.resize(std::max(tail.size(), size_t(decimals) + 1), '0');

    std::string whole = text.substr(0, dot);
    // Keeps a separator from following the minus: "-123" stays as it is. Inserting from the right
    // leaves the positions further left valid.
    const size_t sign = whole.starts_with('-') ? 1 : 0;
    for (size_t place = whole.size(); place > sign + 3;) {
        place -= 3;
        whole.insert(place, 1, comma);
    }
    return whole + tail;
}

}  // namespace core
