#pragma once

#include "core/Refusal.h"

namespace shell {

// Helpers for forms in which players enter their e-mail address.

/// Checks the syntax of an e-mail address, and shows a message if it is invalid.
bool isEmailValid(const std::string& address);

/// The server's error codes for an opt-in, with the messages for the player.
inline constexpr Refusal OPT_IN_REFUSALS[] = {
    {"UNKNOWN", "An error occured while trying to opt in."},
    {"EMAIL_INVALID", "The email you entered is invalid. Please try a different email address."},
    {"EMAIL_ALREADY_EXISTS", "The email you entered is already in use. Please try a different email address."},
    {"STATUS_EMAIL_IN_USE", "The email you entered is already in use. Please try a different email address."},
};
/// Shows the message for the reply's error code. Does nothing if the table doesn't contain the code.
void showRefusal(const boost::json::value& reply, std::span<const Refusal> table = OPT_IN_REFUSALS);

}  // namespace shell
