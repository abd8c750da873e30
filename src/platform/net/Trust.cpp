/*
 * Makes all connections verify servers against one OpenSSL store. `applyTrust` registers a
 * callback that curl runs for each new TLS context, and the callback attaches the store that
 * `trustCertificate` adds to.
 */
#include "platform/net/Trust.h"

#include <openssl/pem.h>
#include <openssl/ssl.h>

namespace platform {

namespace {

/// Shared by all connections, so that the system's certificates are read only once.
X509_STORE* trustedCertificates() {
    static X509_STORE* const store = [] {
        X509_STORE* made = X509_STORE_new();
        X509_STORE_set_default_paths(made);
        // Trust an added certificate even if its issuer is unknown.
        X509_STORE_set_flags(made, X509_V_FLAG_PARTIAL_CHAIN);
        return made;
    }();
    return store;
}

CURLcode useTrustedCertificates(CURL*, void* context, void*) {
    // `set1` takes a reference of its own, so freeing a context leaves the shared store alive.
    SSL_CTX_set1_cert_store(static_cast<SSL_CTX*>(context), trustedCertificates());
    return CURLE_OK;
}

}  // namespace

Result<void> trustCertificate(const std::filesystem::path& pemFile) {
    const std::unique_ptr<BIO, decltype(&BIO_free)> file(BIO_new_file(pemFile.c_str(), "r"), BIO_free);
    // Reads only the first certificate of the file. A file that can't be opened ends in the same
    // error as one without a certificate.
    const std::unique_ptr<X509, decltype(&X509_free)> certificate(
        file ? PEM_read_bio_X509(file.get(), nullptr, nullptr, nullptr) : nullptr, X509_free);
    if (!certificate) return Error{"no certificate in " + pemFile.string()};
    X509_STORE_add_cert(trustedCertificates(), certificate.get());
    return {};
}

void applyTrust(CURL* connection) {
    curl_easy_setopt(connection, CURLOPT_SSLVERSION, long(CURL_SSLVERSION_TLSv1_2));
    // Clears curl's default paths, so that it doesn't load certificates of its own for the
    // connection.
    curl_easy_setopt(connection, CURLOPT_CAINFO, nullptr);
    curl_easy_setopt(connection, CURLOPT_CAPATH, nullptr);
    curl_easy_setopt(connection, CURLOPT_SSL_CTX_FUNCTION, useTrustedCertificates);
}

}  // namespace platform
