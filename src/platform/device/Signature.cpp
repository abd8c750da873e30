#include "platform/device/Signature.h"

#include <openssl/evp.h>
#include <openssl/x509.h>

#include "platform/device/Files.h"

namespace platform {

namespace {

std::vector<uint8_t> decodeBase64(std::string_view text) {
    std::vector<uint8_t> bytes(text.size());
    const int length = EVP_DecodeBlock(bytes.data(), bytesOf(text).data(), int(text.size()));
    // The decoder counts padding characters as bytes.
    bytes.resize(size_t(std::max<long>(0, length - std::ranges::count(text, '='))));
    return bytes;
}

}  // namespace

bool hasValidSignature(std::string_view bytes, std::string_view signature, std::string_view publicKey) {
    const std::vector<uint8_t> keyBytes = decodeBase64(publicKey), signatureBytes = decodeBase64(signature);
    const uint8_t* start = keyBytes.data();
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(d2i_PUBKEY(nullptr, &start, long(keyBytes.size())),
                                                                  EVP_PKEY_free);
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> check(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    return key && EVP_DigestVerifyInit(check.get(), nullptr, EVP_sha256(), nullptr, key.get()) == 1 &&
           EVP_DigestVerify(check.get(), signatureBytes.data(), signatureBytes.size(), bytesOf(bytes).data(),
                            bytes.size()) == 1;
}

}  // namespace platform
