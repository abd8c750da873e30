#pragma once

#include "core/Refusal.h"

namespace shell {

// What the forms have in common that ask a player for an address to write to.

/// Whether mail can reach the address. A player who has mistyped it is told.
bool isEmailValid(const std::string& address);

/// Why the server takes no opt-in, by the code.
inline constexpr core::Refusal OPT_IN_REFUSALS[] = {
    {"UNKNOWN", "An error occured while trying to opt in."},
    {"EMAIL_INVALID", "The email you entered is invalid. Please try a different email address."},
    {"EMAIL_ALREADY_EXISTS", "The email you entered is already in use. Please try a different email address."},
    {"STATUS_EMAIL_IN_USE", "The email you entered is already in use. Please try a different email address."},
};
/// Tells the player, unless the table doesn't know the reply's code.
void tellRefusal(const boost::json::value& reply, std::span<const core::Refusal> table = OPT_IN_REFUSALS);

}  // namespace shell
