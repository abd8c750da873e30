#pragma once

#include <string_view>

namespace platform {

/// Whether the owner of a key has signed these bytes, by their SHA-256 digest. Signature and public key are written in
/// Base64. Without a key nothing is.
bool isSigned(std::string_view bytes, std::string_view signature, std::string_view publicKey);

}  // namespace platform
