#pragma once

namespace platform {

/// Verifies an SHA-256 signature. Signature and public key are base64 texts. Returns false if the key is empty.
bool hasValidSignature(std::string_view bytes, std::string_view signature, std::string_view publicKey);

}  // namespace platform
