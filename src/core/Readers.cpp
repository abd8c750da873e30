/*
 * Reads loosely typed JSON without throwing on missing keys or unexpected types. Lookups fall back
 * to a shared null, which the converters turn into an empty text, 0 or false.
 */
#include "core/Readers.h"

namespace core {

namespace {

// Lookups return references, so their fallback must outlive every call.
const boost::json::value NOTHING;

}  // namespace

// A value that isn't an object also gives null, so a longer path can continue through it.
const boost::json::value& at(const boost::json::value& value, std::string_view key) {
    const boost::json::object* object = value.if_object();
    return object ? at(*object, key) : NOTHING;
}

const boost::json::value& at(const boost::json::object& object, std::string_view key) {
    const boost::json::value* found = object.if_contains(key);
    return found ? *found : NOTHING;
}

std::string textOf(const boost::json::value& value) {
    if (value.is_null()) return "";
    if (value.is_string()) return std::string(value.get_string());
    // The JSON serializer would write a double with an exponent.
    if (value.is_double()) return decimalText(value.get_double());
    return boost::json::serialize(value);
}

double numberOf(const boost::json::value& value) {
    const double number = numberOrNaN(value);
    return std::isnan(number) ? 0 : number;
}

double numberOrNaN(const boost::json::value& value) {
    if (value.is_number()) return value.to_number<double>();
    if (value.is_bool()) return value.get_bool();
    return value.is_string() ? toNumber(value.get_string()) : NAN;
}

bool isFlagSet(const boost::json::value& value) {
    // The text "true" isn't a number, so it needs its own comparison.
    return numberOf(value) == 1 || (value.is_string() && value.get_string() == "true");
}

bool isTruthy(const boost::json::value& value) {
    // Any text with characters counts, even "0", unlike the number 0.
    if (value.is_string()) return !value.get_string().empty();
    return value.is_structured() || numberOf(value) != 0;
}

// Null also equals an empty text.
bool isSame(const boost::json::value& one, const boost::json::value& other) { return textOf(one) == textOf(other); }

boost::json::value parsed(std::string_view text) {
    boost::json::error_code error;
    boost::json::value value = boost::json::parse(text, error, {}, ANY_LETTERS);
    return error ? nullptr : value;
}

}  // namespace core
