#pragma once

#include "localserver/Players.h"

namespace localserver {

/// How poker's lists hold their elements: {"Card": {…}}.
inline boost::json::object item(std::string_view kind, boost::json::object fields) {
    return {{kind, std::move(fields)}};
}

// What an app has said, or nothing.
int64_t numberIn(const boost::json::object& message, std::string_view key);
bool flagIn(const boost::json::object& message, std::string_view key);
std::string textIn(const boost::json::object& message, std::string_view key);
/// Of its "Amount".
Chips amountIn(const boost::json::object& message);

}  // namespace localserver
