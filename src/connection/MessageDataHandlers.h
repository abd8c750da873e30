#pragma once

#include <boost/json/fwd.hpp>
#include <optional>
#include <string>

#include "core/ChipType.h"

namespace connection {

namespace json = boost::json;

// How the game server's JSON values are read: without ever failing, since numbers arrive as texts, flags as
// numbers, and any key can be missing. A missing value is a null pointer, or JSON's null.

bool isMissing(const json::value* value);
/// What an object has under a key. Nothing when there is no such object or no such key.
const json::value* getValue(const json::value* object, std::string_view key);

/// The number, or what a text or a flag is as one. Not-a-number for everything else.
double getNumber(const json::value* value);
/// The number without its fraction, and 0 for everything else.
int getInt(const json::value* value);
/// The text, or what a number or a flag is as one. Empty for everything else.
std::string getString(const json::value* value);
/// True for true, 1, "1" and "true".
bool getBoolean(const json::value* value);
/// Nothing for what isn't an amount with its currency.
std::optional<ChipType> getChipType(const json::value* value);
/// Nothing for what isn't a list.
const json::array* getArray(const json::value* value);

/// Whole numbers as integers, which the JSON writer would put out as 3E0 otherwise; null for what
/// isn't a number.
json::value formatNumber(double number);

}  // namespace connection
