/*
 * Keeps a self-signed certificate with its key in a folder and loads both into a TLS server
 * context. `tlsContext` first calls `ensureCertificate`, which checks the existing files under a
 * lock and lets `make` replace them if necessary. OpenSSL objects are held by smart pointers with
 * their OpenSSL free functions, so they are also released when an exception leaves a function.
 */
#include "localserver/Certificate.h"

#include <fcntl.h>
#include <openssl/err.h>
#include <openssl/pem.h>
#include <openssl/rand.h>
#include <openssl/x509v3.h>

#include <boost/interprocess/sync/file_lock.hpp>
#include <mutex>

namespace localserver {

namespace {

namespace fs = std::filesystem;

// Counted in both directions from the time of creation, so the whole period is 7,300 days.
constexpr int VALID_DAYS = 3650;

/// Takes ownership of an OpenSSL object. Throws if OpenSSL returned null.
template <class T, class Free>
std::unique_ptr<T, Free> own(T* object, Free free) {
    if (!object) throw std::runtime_error(std::string("no certificate: ") + ERR_reason_error_string(ERR_get_error()));
    return {object, free};
}

// A missing or unreadable file gives a null pointer and so counts as invalid, without an
// exception. The comparison is positive while the end date is still ahead.
bool isValid(const fs::path& file) {
    const std::unique_ptr<BIO, decltype(&BIO_free)> bytes(BIO_new_file(file.c_str(), "r"), BIO_free);
    const std::unique_ptr<X509, decltype(&X509_free)> certificate(
        bytes ? PEM_read_bio_X509(bytes.get(), nullptr, nullptr, nullptr) : nullptr, X509_free);
    return certificate && X509_cmp_current_time(X509_get0_notAfter(certificate.get())) > 0;
}

auto createCertificate(EVP_PKEY* key) {
    auto certificate = own(X509_new(), X509_free);
    X509_set_version(certificate.get(), X509_VERSION_3);
    uint32_t serial;
    RAND_bytes(reinterpret_cast<unsigned char*>(&serial), sizeof serial);
    ASN1_INTEGER_set_uint64(X509_get_serialNumber(certificate.get()), serial);
    // Also valid in the past, in case the system clock is set back later.
    X509_time_adj_ex(X509_getm_notBefore(certificate.get()), -VALID_DAYS, 0, nullptr);
    X509_time_adj_ex(X509_getm_notAfter(certificate.get()), VALID_DAYS, 0, nullptr);

    X509_NAME* const name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_UTF8, reinterpret_cast<const unsigned char*>("localhost"), -1, -1,
                               0);
    X509_set_issuer_name(certificate.get(), name);
    // Clients compare the host with these names. `X509_add_ext` stores a copy, so `names` still
    // has to free its own object.
    const auto names = own(X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "DNS:localhost,IP:127.0.0.1"),
                           X509_EXTENSION_free);
    X509_add_ext(certificate.get(), names.get(), -1);
    X509_set_pubkey(certificate.get(), key);
    // The signature covers the fields set above, so it has to come last; a later change would
    // invalidate it.
    X509_sign(certificate.get(), key, EVP_sha256());
    return certificate;
}

void make(const fs::path& certificateFile, const fs::path& keyFile) {
    const auto key = own(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const auto certificate = createCertificate(key.get());

    // The mode given to `open` applies only to a file that it creates. Without the removal, O_EXCL
    // would make `open` fail on an old key.
    fs::remove(keyFile);
    const int keyDescriptor = open(keyFile.c_str(), O_WRONLY | O_CREAT | O_EXCL, S_IRUSR | S_IWUSR);
    const auto keyBytes = own(BIO_new_fd(keyDescriptor, BIO_CLOSE), BIO_free);
    const auto bytes = own(BIO_new_file(certificateFile.c_str(), "w"), BIO_free);
    // If the key can't be written, the certificate file is already open and empty. `isValid` then
    // rejects it, and the next call makes a new pair.
    if (!PEM_write_bio_PrivateKey(keyBytes.get(), key.get(), nullptr, nullptr, 0, nullptr, nullptr) ||
        !PEM_write_bio_X509(bytes.get(), certificate.get()))
        throw std::runtime_error("no certificate can be written to " + certificateFile.string());
}

}  // namespace

void ensureCertificate(const fs::path& folder) {
    create_directories(folder);
    // Tests run in parallel and share the build's certificate.
    const fs::path lockFile = folder / "lock";
    // Append mode creates the file without clearing it; `file_lock` needs a file that exists.
    std::ofstream(lockFile, std::ios::app);
    boost::interprocess::file_lock lock(lockFile.c_str());
    const std::lock_guard guard(lock);
    const fs::path certificate = folder / "certificate.pem", key = folder / "key.pem";
    // Check and creation are under the same lock, so a process that had to wait finds the finished
    // pair and keeps it.
    if (!isValid(certificate) || !exists(key)) make(certificate, key);
}

boost::asio::ssl::context tlsContext(const std::filesystem::path& folder) {
    using boost::asio::ssl::context;
    ensureCertificate(folder);
    context made(context::tls_server);
    made.use_certificate_file(folder / "certificate.pem", context::pem);
    made.use_private_key_file(folder / "key.pem", context::pem);
    return made;
}

}  // namespace localserver
