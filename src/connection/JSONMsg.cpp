/*
 * Parses received texts and implements the typed fields that read and write the resulting JSON.
 * `decode` puts the text's values and their memory into one shared document, and the pointers
 * handed out keep that document alive. Fields hold no values themselves: each access goes through
 * `fields()` to the raw object, and each assignment ends in `store`.
 */
#include "connection/JSONMsg.h"

#include <stdexcept>

#include "core/Readers.h"

namespace connection {

namespace {

/// A parsed text with its memory. Most messages fit into `buffer` and need no other allocation.
struct Document {
    Document(std::string_view text, boost::system::error_code& error)
        : value(json::parse(text, error, &memory, ANY_LETTERS)) {}

    // The order of the members matters: `memory` works on `buffer`, and `value` allocates from
    // `memory`. They are created in this order and destroyed in reverse. Larger documents continue
    // on the heap.
    std::array<unsigned char, 2000> buffer;
    json::monotonic_resource memory{buffer.data(), buffer.size()};
    json::value value;
};

}  // namespace

JSONMsg::JSONMsg(const RawObject& object) : object(object ? object : std::make_shared<json::object>()) {}

Result<RawValue> JSONMsg::decode(std::string_view text) {
    boost::system::error_code error;
    // Created in its final place, because `memory` holds the address of `buffer` and the document
    // therefore can't be moved.
    const auto document = std::make_shared<Document>(text, error);
    if (error) return Error{error.message()};
    if (document->value.is_null()) return Error{"null is no message"};
    // Points to the value but shares ownership of the whole document.
    return RawValue(document, &document->value);
}

json::object& JSONMsg::fields() const {
    if (!object) throw std::logic_error("A message was used after it was sent.");
    return *object;
}

// Keeps the key's pointer, not a copy, so pass a literal.
JSONMsg::Field::Field(JSONMsg& message, const char* key) noexcept : message(message), key(key) {}
json::value* JSONMsg::Field::value() const { return message.fields().if_contains(key); }
json::value* JSONMsg::Field::valueIn(json::value* object, const char* key) {
    return object && object->is_object() ? object->get_object().if_contains(key) : nullptr;
}
// Adds a missing key or replaces its value. If the new value uses another memory resource than the
// object, the assignment copies it, so the document never refers to foreign memory.
void JSONMsg::Field::store(json::value value) { message.fields()[key] = std::move(value); }

// Writes during construction, so it also overwrites what a received object has under this key.
JSONMsg::Number::Number(JSONMsg& message, const char* key, double fixed) : Field(message, key) { *this = fixed; }
double JSONMsg::Number::operator()() const { return getNumber(value()); }
int JSONMsg::Number::toInt() const { return toInteger((*this)()); }
void JSONMsg::Number::operator=(double number) { store(formatNumber(number)); }

std::string JSONMsg::String::operator()() const { return getString(value()); }
void JSONMsg::String::operator=(std::string_view text) { store(json::string(text)); }

std::optional<std::string> JSONMsg::RawText::operator()() const {
    const json::value* text = value();
    // A missing key and null both give an unset result, while "" gives an empty text.
    if (!text || text->is_null()) return std::nullopt;
    return getString(text);
}

bool JSONMsg::Flag::operator()() const { return getBoolean(value()); }
void JSONMsg::Flag::operator=(bool flag) { store(flag); }

std::optional<ChipType> JSONMsg::Chips::operator()() const { return getChipType(value()); }
void JSONMsg::Chips::operator=(const ChipType& amount) { store(amount.serverObject()); }

void JSONMsg::Object::operator=(json::value value) { store(std::move(value)); }

const json::array* JSONMsg::List::operator()() const { return getArray(value()); }
void JSONMsg::List::operator=(json::array list) { store(std::move(list)); }

// The items are those of the document itself, not copies. The span becomes invalid when the list
// is replaced or grows.
std::span<json::value> JSONMsg::List::items() const {
    json::value* const list = value();
    return list && list->is_array() ? std::span(list->get_array()) : std::span<json::value>();
}

// The result shares ownership with `value`. For a list index beyond the end, `value` is null and
// so is the result, from which the `JSONMsg` constructor makes an empty object.
RawObject asObject(const RawValue& value) {
    json::object* object = value ? value->if_object() : nullptr;
    return object ? RawObject(value, object) : nullptr;
}

}  // namespace connection
