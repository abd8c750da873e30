/*
 * Reads single values from JSON messages and falls back to 0, false or an empty text when a field
 * is missing or has another type.
 */
#include "localserver/poker/MessageFields.h"

namespace localserver {

using boost::json::object;

// Text isn't converted, so "5" in quotes gives 0.
int64_t numberIn(const object& message, std::string_view key) {
    const auto* const value = message.if_contains(key);
    return value && value->is_number() ? value->to_number<int64_t>() : 0;
}

bool flagIn(const object& message, std::string_view key) {
    const auto* const value = message.if_contains(key);
    return value && value->is_bool() && value->get_bool();
}

std::string textIn(const object& message, std::string_view key) {
    const auto* const value = message.if_contains(key);
    return value && value->is_string() ? std::string(value->get_string()) : "";
}

// Expects a nested object: {"Amount": {"amount": 500}} gives 500.
Chips amountIn(const object& message) {
    const auto* const amount = message.if_contains("Amount");
    return amount && amount->is_object() ? numberIn(amount->get_object(), "amount") : 0;
}

}  // namespace localserver
