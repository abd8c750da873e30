// Writes the definitions of the earlier protocol's messages in the format of the app: compressed, encrypted, and
// together with their key. Neither is a secret.

#include <openssl/evp.h>
#include <zlib.h>

#include <fstream>
#include <string>

#include "src/binary/Definitions.h"

namespace {

// The XML document that is generated from `messages.inc`.

#define FIELD(TYPE, NAME) "<" #NAME " type='" TYPE "'/>"
#define Number(NAME) FIELD("number", NAME)
#define String(NAME) FIELD("string", NAME)
#define Flag(NAME) FIELD("bool", NAME)
#define Chips(NAME) FIELD("chip", NAME)
#define List(NAME, ...) "<" #NAME ">" __VA_ARGS__ "</" #NAME ">"
#define Group(NAME, ID) "<" #NAME " id='" #ID "'/>"
#define ROW(NAME, ID, ...) "<" #NAME " id='" ID "'>" Number(ProxyClientID) Number(_PID) __VA_ARGS__ "</" #NAME ">\n"
#define TEXT_BOX(NAME, ID) "<" #NAME " id='" ID "' serialize='1'>" Number(ProxyClientID) Number(_PID) "</" #NAME ">\n"
#define UPDATE(NAME, ID, GROUPS) \
    "<" #NAME " id='" ID "'>" String(ProxyClientID) "<LVDMsg>" GROUPS "</LVDMsg></" #NAME ">\n"

const std::string DOCUMENT =
    "<messages>\n"
#include "src/binary/messages.inc"
    // The reels of a slot, which have no message class. The server sends the names of their fields.
    "<SlotsReelList id='SLRL' serialize='1'><Reels>" Number(Index) String(Reel) "</Reels></SlotsReelList>\n"
    "</messages>\n";

std::string deflate(const std::string& plain) {
    uLongf size = compressBound(plain.size());
    std::string packed(size, 0);
    compress2(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(plain.data()),
              plain.size(), 9);
    packed.resize(size);
    return packed;
}

std::string encipher(std::string text, const std::string& key) {
    text.resize((text.size() + 7) / 8 * 8);
    EVP_CIPHER_CTX* cipher = EVP_CIPHER_CTX_new();
    EVP_EncryptInit_ex(cipher, EVP_des_ede3_ecb(), nullptr, reinterpret_cast<const uint8_t*>(key.data()), nullptr);
    EVP_CIPHER_CTX_set_padding(cipher, 0);
    int length = 0;
    EVP_EncryptUpdate(cipher, reinterpret_cast<uint8_t*>(text.data()), &length,
                      reinterpret_cast<const uint8_t*>(text.data()), int(text.size()));
    EVP_CIPHER_CTX_free(cipher);
    return text;
}

void write(std::ofstream& file, const char* name, const std::string& bytes) {
    file << "constexpr uint8_t " << name << "[] = {";
    for (const uint8_t byte : bytes) file << int(byte) << ',';
    file << "};\n";
}

}  // namespace

int main(int, char** arguments) {
    const std::string key = "a key for whoever looks ";
    std::string packedKey = deflate(key);
    for (char& byte : packedKey) byte -= binary::KEY_STEP;

    std::ofstream file(arguments[1]);
    write(file, "KEY", packedKey);
    write(file, "DOCUMENT", encipher(deflate(DOCUMENT), key));
}
