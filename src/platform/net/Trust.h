#pragma once

#include <curl/curl.h>

#include "platform/event/Result.h"

namespace platform {

/// Trusts a certificate in addition to the system's, for example that of the local server. Verification can't be
/// switched off.
Result<void> trustCertificate(const std::filesystem::path& pemFile);

/// Makes a connection verify its server with these certificates.
void applyTrust(CURL* connection);

}  // namespace platform
