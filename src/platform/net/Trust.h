#pragma once

#include <filesystem>
#include <string>

namespace platform {

/// Adds a certificate to those of the system's store by which servers are verified: the local server's,
/// for one. Verification itself can't be switched off.
void trustCertificate(const std::filesystem::path& pemFile);

/// The name by which the app introduces itself to web servers.
void setUserAgent(std::string name);

}  // namespace platform
