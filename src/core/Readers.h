#pragma once

#include <boost/json.hpp>
#include <string>
#include <string_view>

#include "core/NumberToString.h"

namespace core {

// Servers are loose with types: a flag comes as 1, "1", true or "true", an id as a number here and as a text
// there. Whoever reads a reply does it with these.

/// What a path of keys leads to, or null: `at(reply, "payload", "address", "city")`.
const boost::json::value& at(const boost::json::value& value, std::string_view key);
const boost::json::value& at(const boost::json::object& object, std::string_view key);
template <class Value, class... Keys>
const boost::json::value& at(const Value& value, std::string_view key, std::string_view next, Keys... further) {
    return at(at(value, key), next, further...);
}
/// What they answer lies in the reply: it must stay.
template <class Value, class... Keys>
    requires(!std::is_lvalue_reference_v<Value>)
const boost::json::value& at(Value&& value, std::string_view key, Keys... further) = delete;

/// A text as it is, a number as people write it: 381 and 4.99. Null is empty.
std::string textOf(const boost::json::value& value);
/// 0 for what is no number.
double numberOf(const boost::json::value& value);
/// The same as a whole number, whatever was sent: `wholeOf(at(reply, "port"))`, `wholeOf<int64_t>(at(reply, "chips"))`.
template <std::integral Whole = int>
Whole wholeOf(const boost::json::value& value) {
    return toWhole<Whole>(numberOf(value));
}
/// Whether it says yes: 1, "1", true or "true".
bool isOne(const boost::json::value& value);
/// Whether both mean the same: "8" is 8.
bool isSame(const boost::json::value& one, const boost::json::value& other);

/// The text as JSON, or null when it is none.
boost::json::value parsed(std::string_view text);

}  // namespace core
