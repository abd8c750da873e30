#pragma once

#include <boost/json/fwd.hpp>

#include "core/ChipType.h"

namespace connection {

namespace json = boost::json;

// Converters for the fields of the game server's messages. They convert like the functions in `core/Readers.h`, and
// accept a null pointer for a missing key.

/// NaN if it isn't a number, because 0 can be a valid seat or card.
double getNumber(const json::value* value);
/// Empty if it is an object or a list.
std::string getString(const json::value* value);
bool getBoolean(const json::value* value);
/// Unset if it isn't an amount with a currency.
std::optional<ChipType> getChipType(const json::value* value);
/// Null if it isn't a list.
const json::array* getArray(const json::value* value);

/// Stores whole numbers as integers, because the JSON writer would write a double as 3E0. NaN and infinity become null.
json::value formatNumber(double number);

}  // namespace connection
