#include "connection/MessageDataHandlers.h"

#include "core/NumberToString.h"

namespace connection {

bool isMissing(const json::value* value) { return !value || value->is_null(); }

const json::value* getValue(const json::value* object, std::string_view key) {
    return object && object->is_object() ? object->get_object().if_contains(key) : nullptr;
}

double getNumber(const json::value* value) {
    if (!value) return NAN;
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
            return NAN;
    }
}

int getInt(const json::value* value) { return core::toWhole(getNumber(value)); }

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
