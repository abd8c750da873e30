#include "connection/MessageDataHandlers.h"

#include <charconv>

#include "core/NumberToString.h"

namespace connection {

namespace {

constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();
std::string_view trimmed(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\r\n\v\f";
    const size_t start = text.find_first_not_of(BLANKS);
    if (start == text.npos) return {};
    return text.substr(start, text.find_last_not_of(BLANKS) + 1 - start);
}

double toNumber(std::string_view text) {
    text = trimmed(text);
    if (text.empty()) return 0;
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);

    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    const bool isNumber = error == std::errc() && end == text.data() + text.size() && std::isfinite(number);
    return isNumber ? number : NOT_A_NUMBER;
}

}  // namespace

bool isMissing(const json::value* value) { return !value || value->is_null(); }

const json::value* getValue(const json::value* object, std::string_view key) {
    return object && object->is_object() ? object->get_object().if_contains(key) : nullptr;
}

double getNumber(const json::value* value) {
    if (!value) return NOT_A_NUMBER;
    switch (value->kind()) {
        case json::kind::int64:
            return double(value->get_int64());
        case json::kind::uint64:
            return double(value->get_uint64());
        case json::kind::double_:
            return value->get_double();
        case json::kind::bool_:
            return value->get_bool();
        case json::kind::string:
            return toNumber(value->get_string());
        default:
            return NOT_A_NUMBER;
    }
}

int getInt(const json::value* value) {
    constexpr double LOWEST = std::numeric_limits<int>::min(), HIGHEST = std::numeric_limits<int>::max();
    const double number = getNumber(value);
    return std::isnan(number) ? 0 : int(std::clamp(number, LOWEST, HIGHEST));
}

std::string getString(const json::value* value) {
    if (!value) return {};
    switch (value->kind()) {
        case json::kind::int64:
            return std::to_string(value->get_int64());
        case json::kind::uint64:
            return std::to_string(value->get_uint64());
        case json::kind::double_:
            return decimalText(value->get_double());
        case json::kind::bool_:
            return value->get_bool() ? "true" : "false";
        case json::kind::string:
            return std::string(value->get_string());
        default:
            return {};
    }
}

bool getBoolean(const json::value* value) {
    return getNumber(value) == 1 || (value && value->is_string() && value->get_string() == "true");
}

std::optional<ChipType> getChipType(const json::value* value) {
    return value ? ChipType::fromServerObject(*value) : std::nullopt;
}

const json::array* getArray(const json::value* value) { return value ? value->if_array() : nullptr; }

json::value formatNumber(double number) {
    constexpr double TOO_LARGE = 0x1p63;
    if (!std::isfinite(number)) return nullptr;
    if (std::trunc(number) == number && std::abs(number) < TOO_LARGE) return int64_t(number);
    return number;
}

}  // namespace connection
