#pragma once

#include "localserver/Players.h"

namespace localserver {

/// A list element in the format of the poker messages: {"Card": {…}}.
inline boost::json::object item(std::string_view kind, boost::json::object fields) {
    return {{kind, std::move(fields)}};
}

// Return 0, false or an empty text if the message has no such value.
int64_t numberIn(const boost::json::object& message, std::string_view key);
bool flagIn(const boost::json::object& message, std::string_view key);
std::string textIn(const boost::json::object& message, std::string_view key);
/// Reads the field "Amount".
Chips amountIn(const boost::json::object& message);

}  // namespace localserver
