#include "core/Secrets.h"

#include <cctype>

namespace core {

namespace {

/// Names that end like this are secrets. In lower case and without underscores. The attribution data contains the
/// device's ID, with which a guest signs in.
constexpr auto SECRETS = std::to_array<std::string_view>(
    {"password",     "pswd",     "accountpin",  "ccnumber",       "accountnumber", "ccexpirymonth", "ccexpiryyear",
     "securitycode", "token",    "tokenid",     "sessionid",      "gamesession",   "uuid",          "deviceid",
     "signature",    "jsondata", "receiptdata", "securityanswer", "relaylogin",    "accountid",     "attributiondata"});

/// These names are secrets only as form fields.
constexpr auto SECRET_FIELDS = std::to_array<std::string_view>({"pin", "current", "q1", "q2", "tokens"});

bool isNameCharacter(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; }

/// Whether a text ends with the name of a secret. `sign` is the character after it, "=" or ":".
bool endsInSecret(std::string_view text, char sign) {
    for (const std::string_view brackets : {"[]", "%5B%5D"})
        if (text.ends_with(brackets)) text.remove_suffix(brackets.size());

    const size_t end = text.find_last_not_of(" \t\\\"'[]") + 1;
    const bool isQuoted = text.find('"', end) != text.npos;
    if (sign == ':' && !isQuoted) return false;

    size_t start = end;
    while (start > 0 && isNameCharacter(text[start - 1])) --start;
    std::string name;
    for (const char c : text.substr(start, end - start))
        if (c != '_') name += char(std::tolower(static_cast<unsigned char>(c)));

    const bool isField = end == text.size() && (start == 0 || text[start - 1] == '&' || text[start - 1] == '?');
    return std::ranges::any_of(SECRETS, [&](std::string_view secret) { return name.ends_with(secret); }) ||
           (isField && std::ranges::find(SECRET_FIELDS, name) != SECRET_FIELDS.end());
}

/// The quotation mark at the start of a text, or nothing. In nested JSON, it includes the backslashes before it.
std::string_view openingQuote(std::string_view text) {
    const size_t quote = text.find_first_not_of('\\');
    return quote != text.npos && text[quote] == '"' ? text.substr(0, quote + 1) : "";
}

size_t findClosing(std::string_view text, std::string_view opening) {
    size_t at = text.find(opening);
    while (at != text.npos && at > 0 && text[at - 1] == '\\') at = text.find(opening, at + opening.size());
    return std::min(at, text.size());
}

/// The length of the value at the start of a text.
size_t valueLength(std::string_view text, std::string_view opening, char sign) {
    if (!opening.empty()) return findClosing(text, opening);
    return std::min(text.find_first_of(sign == ':' ? ",}] \t\r\n" : "&\"\\ \t\r\n"), text.size());
}

/// The position of the "=" or ":" after the next secret name.
size_t findSecret(std::string_view text) {
    size_t name = 0, colon = text.find(':'), equals = text.find('=');
    while (true) {
        const size_t at = std::min(colon, equals);
        if (at == text.npos || endsInSecret(text.substr(name, at - name), text[at])) return at;
        name = at + 1;
        (at == colon ? colon : equals) = text.find(text[at], name);
    }
}

}  // namespace

void addMasked(std::string& line, std::string_view text) {
    const auto keep = [&](size_t length) {
        line += text.substr(0, length);
        text.remove_prefix(length);
    };

    for (size_t sign; (sign = findSecret(text)) != text.npos;) {
        const char kind = text[sign];
        keep(sign + 1);
        keep(std::min(text.find_first_not_of(" \t"), text.size()));
        const std::string_view opening = openingQuote(text);
        keep(opening.size());
        text.remove_prefix(valueLength(text, opening, kind));
        line += MASK;
    }
    line += text;
}

std::string maskSecrets(std::string_view text) {
    std::string masked;
    addMasked(masked, text);
    return masked;
}

}  // namespace core
