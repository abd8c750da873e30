#pragma once

#include <boost/json/fwd.hpp>
#include <optional>
#include <string>

#include "core/ChipType.h"

namespace connection {

namespace json = boost::json;

// These functions read the game server's JSON values and never fail: the server sends numbers as texts and flags as
// numbers, and any key can be missing. A missing value is a null pointer or JSON's null.

bool isMissing(const json::value* value);
/// The value of a key. Null if the object or the key is missing.
const json::value* getValue(const json::value* object, std::string_view key);

/// Converts texts and flags. NaN for anything else.
double getNumber(const json::value* value);
/// Truncated; 0 if it isn't a number.
int getInt(const json::value* value);
/// Converts numbers and flags. Empty for anything else.
std::string getString(const json::value* value);
/// True for true, 1, "1" and "true".
bool getBoolean(const json::value* value);
/// Unset if it isn't an amount with a currency.
std::optional<ChipType> getChipType(const json::value* value);
/// Null if it isn't a list.
const json::array* getArray(const json::value* value);

/// Stores whole numbers as integers, because the JSON writer would write a double as 3E0. NaN and infinity become null.
json::value formatNumber(double number);

}  // namespace connection
