/*
 * Builds the table of message definitions and creates messages by copying its entries. Create()
 * unpacks the XML text into MessageDefinitionStore and passes the parsed tree to the constructor,
 * which fills the table through add(). CreateMessage() looks up the table's key, the name, while
 * CreateMessageFromId() has to search the entries. The entries stay in the table as templates.
 */
#include "binary/MessageFactory.h"

#include <openssl/evp.h>

#include "binary/Definitions.h"
#include "binary/IPMessageFactory.h"
#include "binary/Inflate.h"
#include "binary/MessageDefinitionStore.h"
#include "core/Logger.h"
#include "definitions.inc"

namespace binary {

namespace {

/// Decrypts each block separately (ECB), as they were encrypted.
std::optional<std::string> decipher(std::string text, const std::string& key) {
    if (key.size() != 24) return std::nullopt;
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    auto* bytes = reinterpret_cast<uint8_t*>(text.data());
    int length = 0;
    EVP_DecryptInit_ex(cipher.get(), EVP_des_ede3_ecb(), nullptr, reinterpret_cast<const uint8_t*>(key.data()),
                       nullptr);
    // With padding on, OpenSSL would hold back the last block, and the length check below would
    // reject even whole input. With it off, a text of 20 bytes yields 16 and is rejected as
    // incomplete.
    EVP_CIPHER_CTX_set_padding(cipher.get(), 0);
    if (!EVP_DecryptUpdate(cipher.get(), bytes, &length, bytes, int(text.size())) || length != int(text.size()))
        return std::nullopt;
    return text;
}

// Each stage needs the one before it: the shifted key inflates to the DES key, which deciphers the
// document, which inflates to the XML text. If a stage fails, the result is empty.
std::optional<std::string> unpack(std::string key, const std::string& document) {
    for (char& byte : key) byte += KEY_STEP;
    const auto plainKey = inflate(key);
    const auto packed = plainKey ? decipher(document, *plainKey) : std::nullopt;
    return packed ? inflate(*packed) : std::nullopt;
}

}  // namespace

std::string MessageFactory::ownKey() { return {std::begin(KEY), std::end(KEY)}; }
std::string MessageFactory::ownDocument() { return {std::begin(DOCUMENT), std::end(DOCUMENT)}; }

Result<std::shared_ptr<MessageFactory>> MessageFactory::Create(const Resource& key, const Resource& document) {
    std::string& text = MessageDefinitionStore::messages;
    // After a success, the resources aren't called again. After a failure, the text stays empty,
    // so the next call tries once more.
    if (text.empty()) {
        auto unpacked = unpack(key(), document());
        if (!unpacked) return Error{"The messages' definitions are damaged"};
        text = std::move(*unpacked);
    }
    pugi::xml_document xml;
    if (const auto parsed = xml.load_string(text.c_str()); !parsed)
        Logger::log(parsed.description(), Logger::NETWORK_LOG);
    // Never released, because messages point to the factory that created them.
    static std::vector<std::shared_ptr<MessageFactory>> all;
    return IPMessageFactory::FactoryInstance = all.emplace_back(std::make_shared<MessageFactory>(xml));
}

MessageFactory::MessageFactory(const pugi::xml_document& document) {
    for (const pugi::xml_node& root : document.children("messages"))
        for (const pugi::xml_node& node : root.children()) add(node);
}

// Regions are flattened into one table, so a later definition replaces an earlier one of the same
// name, even from another region.
void MessageFactory::add(const pugi::xml_node& node) {
    if (node.type() != pugi::node_element) return;
    if (node.name() == std::string_view("region")) {
        for (const pugi::xml_node& child : node.children()) add(child);
        return;
    }
    // Only entries added so far are found, so a base must come before the definitions that name
    // it.
    const auto base = messages.find(std::string_view(node.attribute("base").value()));
    messages[node.name()] = std::make_unique<Message>(node, base == messages.end() ? nullptr : base->second.get());
}

std::shared_ptr<IPMessageBase> MessageFactory::CreateMessage(std::string_view name) const {
    const auto found = messages.find(name);
    return found == messages.end() ? nullptr : IPMessageFactory::Build(found->second->CloneMessage());
}

std::unique_ptr<Message> MessageFactory::CreateMessageFromId(std::string_view id) const {
    for (const auto& [name, definition] : messages) {
        // An empty `id` must not match definitions that have none. If several share an ID, the
        // first by name wins.
        if (definition->id != id || id.empty()) continue;
        auto message = definition->CloneMessage();
        message->messageFactory = this;
        return message;
    }
    return nullptr;
}

}  // namespace binary
