#pragma once

#include <boost/asio/ssl/context.hpp>

namespace localserver {

/// Creates certificate.pem and key.pem in the folder unless a valid certificate exists. The certificate is self-signed,
/// for localhost and 127.0.0.1.
void ensureCertificate(const std::filesystem::path& folder);
/// A TLS context for servers that use this certificate. Creates the certificate if necessary.
boost::asio::ssl::context tlsContext(const std::filesystem::path& folder);

}  // namespace localserver
