#pragma once

#include <boost/asio/ssl/context.hpp>
#include <filesystem>

namespace localserver {

/// Puts a certificate for this machine's own name and address into the folder, with its key, unless a valid one
/// is there: certificate.pem and key.pem.
void provideCertificate(const std::filesystem::path& folder);
/// Servers that show it.
boost::asio::ssl::context certificateIn(const std::filesystem::path& folder);

}  // namespace localserver
