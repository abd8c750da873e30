#pragma once

namespace localserver {

/// Signs a purchase receipt. The key pair is created anew in each run.
std::string signedByStore(const std::string& text);
/// The public key, base64-encoded. Apps use it as `googleKey` to verify receipts.
std::string publicStoreKey();

}  // namespace localserver
