#include "localserver/StoreKey.h"

#include <openssl/evp.h>
#include <openssl/rsa.h>
#include <openssl/x509.h>

namespace localserver {

namespace {

EVP_PKEY* storeKey() {
    static const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_RSA_gen(2048), EVP_PKEY_free);
    return key.get();
}

std::string base64(const std::vector<uint8_t>& bytes) {
    std::vector<uint8_t> letters((bytes.size() + 2) / 3 * 4 + 1);
    const int length = EVP_EncodeBlock(letters.data(), bytes.data(), int(bytes.size()));
    return {letters.begin(), letters.begin() + length};
}

}  // namespace

std::string signedByStore(const std::string& text) {
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    std::vector<uint8_t> signature(size_t(EVP_PKEY_get_size(storeKey())));
    size_t size = signature.size();
    EVP_DigestSignInit(context.get(), nullptr, EVP_sha256(), nullptr, storeKey());
    EVP_DigestSign(context.get(), signature.data(), &size, reinterpret_cast<const uint8_t*>(text.data()), text.size());
    signature.resize(size);
    return base64(signature);
}

std::string publicStoreKey() {
    std::vector<uint8_t> bytes(size_t(i2d_PUBKEY(storeKey(), nullptr)));
    uint8_t* start = bytes.data();
    i2d_PUBKEY(storeKey(), &start);
    return base64(bytes);
}

}  // namespace localserver
