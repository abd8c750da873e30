/*
 * Converts a message field between text and a typed value, and reads and writes it in messages.
 * The definition sets the type, and SetValue parses every text by that type, whether it comes from
 * the definition, a caller or a row. Encode writes the value alone, EncodeForSeralize a pair of
 * name and value, and both put a length before each text.
 */
#include "binary/Attribute.h"

#include "binary/RowMessage.h"
#include "binary/StringPadder.h"
#include "core/NumberToString.h"

namespace binary {

namespace {

/// The whole number at the start of a text, decimal or hexadecimal with "0x".
Attribute::Value leadingWholeNumber(std::string_view text) {
    // For a blank text the search returns npos, which is cut to the size, since removing more than
    // the text holds is undefined.
    text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n\v\f"), text.size()));
    const bool negative = text.starts_with('-');
    if (negative || text.starts_with('+')) text.remove_prefix(1);

    const int base = text.starts_with("0x") || text.starts_with("0X") ? 16 : 10;
    if (base == 16) text.remove_prefix(2);
    double number = 0;
    size_t digits = 0;
    for (; digits < text.size(); ++digits) {
        const char digit = text[digits];
        // Setting bit 32 makes letters lowercase, so "F" and "f" both give 15. The 99 is above
        // both bases and ends the number: "12px" gives 12.
        const int worth = std::isdigit(uint8_t(digit))    ? digit - '0'
                          : std::isxdigit(uint8_t(digit)) ? (digit | 32) - 'a' + 10
                                                          : 99;
        if (worth >= base) break;
        number = number * base + worth;
    }
    // Without a digit the field stays empty instead of becoming 0.
    if (!digits) return {};
    return negative ? -number : number;
}

Attribute::Value amountIn(std::string_view text) {
    const ChipType amount = ChipType::fromServerString(text);
    return std::isnan(amount.value()) ? Attribute::Value() : amount;
}

int typeNamed(std::string_view word) {
    return word == "number" ? Attribute::VALUE_TYPE_INT
           : word == "chip" ? Attribute::VALUE_TYPE_CHIPS
           : word == "bool" ? Attribute::VALUE_TYPE_BOOL
                            : Attribute::VALUE_TYPE_STRING;
}

int numberIn(const pugi::xml_attribute& attribute, int otherwise) {
    const double number = leadingNumber(attribute.value());
    return std::isnan(number) ? otherwise : toInteger(number);
}

}  // namespace

std::string withLength(std::string_view text) {
    // The prefix has four characters, so 9999 is the largest length that fits. "abc" becomes "
    // 3abc".
    if (text.size() > 9999) throw std::length_error("A text of " + std::to_string(text.size()) + " bytes");
    return StringPadder::leftPad(std::to_string(text.size()), " ", 4) + std::string(text);
}

Attribute::Attribute(const pugi::xml_node& definition)
    : name(definition.name()),
      type(typeNamed(definition.attribute("type").value())),
      length(numberIn(definition.attribute("length"), 0)),
      index(numberIn(definition.attribute("index"), -1)) {
    // Needs `type`, which the initializers above have already set.
    SetValue(definition.attribute("value").value());
}

void Attribute::SetValue(std::string_view text) {
    if (text.empty())
        value = {};
    else if (type == VALUE_TYPE_INT)
        value = leadingWholeNumber(text);
    else if (type == VALUE_TYPE_BOOL)
        value = text == "true" || text == "1";
    else if (type == VALUE_TYPE_CHIPS)
        value = amountIn(text);
    else
        value = std::string(text);
}

std::string Attribute::text() const {
    if (const auto* number = std::get_if<double>(&value)) return decimalText(*number);
    if (const auto* flag = std::get_if<bool>(&value)) return *flag ? "true" : "false";
    if (const auto* chips = std::get_if<ChipType>(&value)) return chips->toString();
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    return "";
}

std::string Attribute::EncodeNumber(size_t number) { return withLength(std::to_string(number)); }

std::string Attribute::Encode() const {
    const auto* chips = std::get_if<ChipType>(&value);
    // An empty number or flag is sent as "0", whereas other empty fields are sent as a text of
    // length 0.
    if (!hasValue() && (type == VALUE_TYPE_INT || type == VALUE_TYPE_BOOL)) return withLength("0");
    return withLength(chips ? chips->serverString() : text());
}

std::string Attribute::EncodeForSeralize() const {
    const auto* chips = std::get_if<ChipType>(&value);
    const auto* flag = std::get_if<bool>(&value);
    // Flags are "1" or "0" in pairs, but "true" or "false" in Encode.
    return withLength(name) + withLength(chips ? chips->serverString() : flag ? (*flag ? "1" : "0") : text());
}

void Attribute::DecodeAttribute(RowMessage& row) {
    SetValue(length > 0 ? row.ExtractString(length) : row.DecodeString());
}

}  // namespace binary
