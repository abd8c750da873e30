#include "core/NumberToString.h"

#include <charconv>

namespace core {

std::string decimalText(double value) {
    if (std::isnan(value)) return "NaN";
    char text[400];
    const auto written = std::to_chars(text, text + sizeof text, value == 0 ? 0 : value, std::chars_format::fixed);
    return {text, written.ptr};
}

double leadingNumber(std::string_view text) {
    const size_t start = text.find_first_not_of(" \t\r\n");
    if (start == std::string_view::npos) return NAN;
    text.remove_prefix(start);
    const bool hasPlus = text.starts_with('+');
    if (hasPlus) text.remove_prefix(1);
    if (hasPlus && text.starts_with('-')) return NAN;

    // Words such as "infinity" are no amounts.
    const std::string_view digits = text.substr(text.starts_with('-') ? 1 : 0);
    if (digits.empty() || !(std::isdigit(uint8_t(digits[0])) || digits[0] == '.')) return NAN;
    double value = NAN;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

std::string NumberToString::numberFormat(double value, int decimals, bool forceDecimals, bool swapSeparators) {
    const char point = swapSeparators ? ',' : '.', comma = swapSeparators ? '.' : ',';
    const double shift = std::pow(10, decimals);
    const std::string text = decimalText(roundHalfUp(value * shift) / shift);
    const size_t dot = text.find('.');

    std::string tail;
    if (dot != std::string::npos || forceDecimals) tail = point;
    if (dot != std::string::npos) tail += text.substr(dot + 1);
    if (forceDecimals) tail.resize(std::max(tail.size(), size_t(decimals) + 1), '0');

    std::string whole = text.substr(0, dot);
    const size_t sign = whole.starts_with('-') ? 1 : 0;
    for (size_t place = whole.size(); place > sign + 3;) {
        place -= 3;
        whole.insert(place, 1, comma);
    }
    return whole + tail;
}

}  // namespace core
