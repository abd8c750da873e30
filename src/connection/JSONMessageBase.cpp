#include "connection/JSONMessageBase.h"

#include <boost/locale/encoding_utf.hpp>
#include <cstdio>

#include "core/Logger.h"
#include "platform/display/Font.h"

namespace connection {

namespace {

constexpr size_t MAX_TEXT_LENGTH = 9'999'999;

/// Escapes all non-ASCII characters, so that the length is the same in bytes and in characters.
std::string toASCII(const std::string& text) {
    const auto isASCII = [](char character) { return (unsigned char)character < 0x80; };
    if (std::ranges::all_of(text, isASCII)) return text;

    // If a name was cut in the middle of a letter, `utf_to_utf` would also skip the quotation mark after it.
    std::u32string letters;
    for (std::string_view rest = text; !rest.empty();) letters += takeLetter(rest);
    std::string result;
    for (const char16_t unit : boost::locale::conv::utf_to_utf<char16_t>(letters)) {
        char escaped[] = "\\uFFFF";
        std::snprintf(escaped, sizeof escaped, unit < 0x80 ? "%c" : "\\u%04x", unit);
        result += escaped;
    }
    return result;
}

}  // namespace

JSONMessageBase::JSONMessageBase(const MessageType& type, const RawObject& object) : JSONMsg(object), type(&type) {
    json::value& id = fields()["ID"];
    if (!id.is_string() || id.get_string() != type.wireID) id = type.wireID;
}

JSONMessageBase::~JSONMessageBase() = default;

std::string JSONMessageBase::serverString() const {
    const std::string text = toASCII(json::serialize(fields()));
    if (text.size() > MAX_TEXT_LENGTH) return {};

    char header[] = "#0000000";
    std::snprintf(header, sizeof header, "#%07zu", text.size());
    return header + text;
}

void JSONMessageBase::logCreation() const {
    const std::string text = toString();
    if (!text.empty()) Logger::log("JSONMsg " + text, Logger::NETWORK_LOG);
}

}  // namespace connection
