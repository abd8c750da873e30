#pragma once

#include <string>
#include <string_view>

namespace core {

/// What stands in a text in place of a secret.
inline constexpr std::string_view MASK = "****";

/// The text with the values of passwords, session and access tokens, card data and the like masked,
/// whether it is JSON, form fields of a request or a list of settings. Their names stay.
std::string maskSecrets(std::string_view text);
/// Adds that to a line.
void addMasked(std::string& line, std::string_view text);

}  // namespace core
