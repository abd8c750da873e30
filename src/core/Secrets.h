#pragma once

namespace core {

/// Replaces a secret in a text.
inline constexpr std::string_view MASK = "****";

/// Masks the values of passwords, tokens, card data and other secrets, but not their names. Works for JSON, form data
/// and lists of settings.
std::string maskSecrets(std::string_view text);
/// Appends the masked text to a line.
void addMasked(std::string& line, std::string_view text);

}  // namespace core
