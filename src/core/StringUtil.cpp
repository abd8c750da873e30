#include "core/StringUtil.h"

namespace core {

std::string StringUtil::injectCommas(double number, bool withDecimals) {
    if (std::isnan(number)) return "0.00";
    const std::string text = numberFormat(number, 2, true, false);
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

}  // namespace core
