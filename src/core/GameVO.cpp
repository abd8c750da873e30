#include "core/GameVO.h"

#include "core/NumberToString.h"

namespace core {

std::string GameVO::text(std::string_view key) const {
    const boost::json::value* value = data.if_contains(key);
    if (!value || value->is_null()) return "";
    if (value->is_string()) return std::string(value->get_string());
    if (value->is_double()) return decimalText(value->get_double());
    return boost::json::serialize(*value);
}

double GameVO::number(std::string_view key) const {
    const double number = toNumber(text(key));
    return std::isnan(number) ? 0 : number;
}

}  // namespace core
