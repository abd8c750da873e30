/*
 * Converts numbers to and from text with commas, looks up short month names and checks the form of
 * e-mail addresses. The functions keep no state.
 */
#include "core/StringUtil.h"

namespace core {

std::string StringUtil::injectCommas(double number, bool withDecimals) {
    if (std::isnan(number)) return "0.00";
    const std::string text = numberFormat(number, 2, true, false);
    // Cuts the decimals off without rounding: "1,234.99" becomes "1,234". A text without a point
    // stays whole.
    return withDecimals ? text : text.substr(0, text.find('.'));
}

double StringUtil::extractCommas(std::string text) {
    std::erase(text, ',');
    return toNumber(text);
}

std::string_view StringUtil::getMonthString(int month) {
    constexpr std::string_view MONTHS[] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                           "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
    return month >= 1 && month <= 12 ? MONTHS[month - 1] : "";
}

bool StringUtil::isEmail(std::string_view text) {
    const auto isLetter = [](char c) { return (c | 32) >= 'a' && (c | 32) <= 'z'; };
    const auto isWord = [&](char c) { return isLetter(c) || (c >= '0' && c <= '9') || c == '_'; };
    const auto isAllowed = [&](char c) { return isWord(c) || c == '.' || c == '-'; };

    const size_t at = text.find('@');
    if (at == 0 || at == std::string_view::npos) return false;
    const std::string_view name = text.substr(0, at), domain = text.substr(at + 1);
    // The size is checked before single characters are read, so an empty domain is never indexed.
    // The point must be at index 2 or later: "ab.de" passes, "a.com" fails and "a.co.uk" passes
    // through its second point.
    return std::ranges::all_of(name, isAllowed) && std::ranges::all_of(domain, isAllowed) && domain.size() >= 5 &&
           isWord(domain.front()) && isLetter(domain.back()) && isLetter(domain[domain.size() - 2]) &&
           domain.find('.', 2) != std::string_view::npos;
}

}  // namespace core
