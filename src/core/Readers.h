#pragma once

#include "core/NumberToString.h"

namespace core {

// Functions for reading server replies. The types in these vary: a flag may be 1, "1", true or "true", and an id may
// be a number or a text.

/// Returns the value at a path of keys, or null: `at(reply, "payload", "address", "city")`.
const boost::json::value& at(const boost::json::value& value, std::string_view key);
const boost::json::value& at(const boost::json::object& object, std::string_view key);
template <class Value, class... Keys>
const boost::json::value& at(const Value& value, std::string_view key, std::string_view next, Keys... further) {
    return at(at(value, key), next, further...);
}
/// Not for temporary objects, because the result is a reference into the reply.
template <class Value, class... Keys>
const boost::json::value& at(const Value&& value, std::string_view key, Keys... further) = delete;

/// Returns texts unchanged and numbers in decimal notation, such as 381 or 4.99. Null gives an empty string.
std::string textOf(const boost::json::value& value);
/// Converts texts and flags. Returns 0 if the value isn't a number.
double numberOf(const boost::json::value& value);
/// Like `numberOf`, but returns NaN if the value isn't a number. An empty text is 0.
double numberOrNaN(const boost::json::value& value);
/// Like `numberOf`, but as a whole number: `integerOf(at(reply, "port"))`, `integerOf<int64_t>(at(reply, "chips"))`.
template <std::integral Integer = int>
Integer integerOf(const boost::json::value& value) {
    return toInteger<Integer>(numberOf(value));
}
/// True for 1, "1", true and "true".
bool isFlagSet(const boost::json::value& value);
/// False for null, false, 0 and an empty text.
bool isTruthy(const boost::json::value& value);
/// Compares the values as texts, so "8" equals 8.
bool isSame(const boost::json::value& one, const boost::json::value& other);

/// Accepts invalid UTF-8: a truncated name must not make the whole reply or message unreadable.
inline constexpr boost::json::parse_options ANY_LETTERS{.allow_invalid_utf8 = true};
/// Parses a JSON text. Returns null if it is invalid.
boost::json::value parsed(std::string_view text);

}  // namespace core
