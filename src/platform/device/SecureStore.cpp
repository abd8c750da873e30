#include "platform/device/SecureStore.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "platform/device/Application.h"
#include "platform/device/Files.h"
#include "platform/event/Report.h"

// For systems without a key store. On others, a file with the same three functions replaces this one.

namespace platform {

namespace {

namespace fs = std::filesystem;

// An encrypted secret consists of a nonce, an authentication tag and the ciphertext.
constexpr size_t KEY = 32, NONCE = 12, TAG = 16;

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

const unsigned char* bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
unsigned char* bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

fs::path inFolder(const std::string& name) {
    const fs::path folder = Application::instance().storageFolder() / "secure";
    std::error_code ignored;
    fs::create_directories(folder, ignored);
    return folder / name;
}

fs::path fileOf(const std::string& name) { return inFolder(name + ".secret"); }

Result<std::string> randomText(size_t size) {
    std::string text(size, '\0');
    if (RAND_bytes(bytes(text), int(size)) != 1) return Error{"no random numbers"};
    return text;
}

Result<std::string> readKey() {
    auto key = readFile(inFolder("key"));
    if (key && key->size() != KEY) return Error{"the key is damaged"};
    return key;
}

/// If the key is damaged, the existing secrets are lost. Replace it, so that new secrets can be stored.
Result<std::string> readOrCreateKey() {
    if (auto known = readKey()) return known;
    auto key = randomText(KEY);
    if (!key) return key;
    if (const auto written = replaceFile(inFolder("key"), *key); !written) return written.error();
    return key;
}

/// Encrypts or decrypts in place. The name is authenticated too, so that secrets can't be exchanged.
bool transform(bool encrypts, const std::string& key, std::string& nonce, std::string& tag, const std::string& name,
               std::string& text) {
    const Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    int length = 0;
    unsigned char none;
    return EVP_CipherInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytes(key), bytes(nonce), encrypts) == 1 &&
           EVP_CipherUpdate(cipher.get(), nullptr, &length, bytes(name), int(name.size())) == 1 &&
           EVP_CipherUpdate(cipher.get(), bytes(text), &length, bytes(text), int(text.size())) == 1 &&
           (encrypts || EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_AEAD_SET_TAG, TAG, tag.data()) == 1) &&
           EVP_CipherFinal_ex(cipher.get(), &none, &length) == 1 &&
           (!encrypts || EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_AEAD_GET_TAG, TAG, tag.data()) == 1);
}

Result<void> store(const std::string& name, std::string secret) {
    const auto key = readOrCreateKey();
    if (!key) return key.error();
    auto nonce = randomText(NONCE);
    if (!nonce) return nonce.error();
    std::string tag(TAG, '\0');
    if (!transform(true, *key, *nonce, tag, name, secret)) return Error{"it can't be enciphered"};
    return replaceFile(fileOf(name), *nonce + tag + secret);
}

}  // namespace

std::optional<std::string> SecureStore::get(const std::string& name) {
    const auto key = readKey();
    const auto encrypted = readFile(fileOf(name));
    if (!key || !encrypted || encrypted->size() < NONCE + TAG) return {};
    std::string nonce = encrypted->substr(0, NONCE), tag = encrypted->substr(NONCE, TAG),
                text = encrypted->substr(NONCE + TAG);
    if (!transform(false, *key, nonce, tag, name, text)) return {};
    return text;
}

bool SecureStore::set(const std::string& name, const std::string& secret) {
    const auto stored = store(name, secret);
    if (!stored) report("A secret can't be stored: " + stored.error().text);
    return stored.has_value();
}

void SecureStore::remove(const std::string& name) {
    std::error_code ignored;
    fs::remove(fileOf(name), ignored);
}

}  // namespace platform
