#pragma once

#include <curl/curl.h>

#include <filesystem>
#include <string>

#include "platform/event/Result.h"

namespace platform {

/// Adds a certificate to those of the system's store by which servers are verified: the local server's,
/// for one. Verification itself can't be switched off.
Result<void> trustCertificate(const std::filesystem::path& pemFile);

/// Makes a connection verify its server by those certificates.
void applyTrust(CURL* connection);

}  // namespace platform
