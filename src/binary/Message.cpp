/*
 * Keeps a message as a tree of fields built from an XML definition, and converts it to and from
 * the protocol's frames. For a received frame, read gets an empty message from the factory by ID
 * and fills its fields in order, as positional data carries no names. A list is a message too: its
 * `attributes` describe one element, and AddMessage clones them into `messages`. Serialized fields
 * follow the positional ones as pairs of name and value, while the groups in "LVDMsg" are filled
 * from binary records.
 */
#include "binary/Message.h"

#include "binary/MessageFactory.h"
#include "binary/RowMessage.h"
#include "binary/SpecialLayouts.h"
#include "binary/StringPadder.h"
#include "core/Logger.h"
#include "core/NumberToString.h"

namespace binary {

namespace {

constexpr std::string_view RECORDS = "LVDMsg";
constexpr std::string_view NESTED_FRAMES = "IPMultiMessages";
// The largest length that fits the seven digits in a frame's header.
constexpr size_t MAX_BODY_LENGTH = 9999999;

Message* asMessage(const std::unique_ptr<Attribute>& attribute) { return dynamic_cast<Message*>(attribute.get()); }

template <class Attributes, class Wanted>
Message* findMessage(const Attributes& attributes, Wanted wanted) {
    for (const auto& attribute : attributes)
        if (Message* message = asMessage(attribute); message && wanted(*message)) return message;
    return nullptr;
}

}  // namespace

// ---------------------------------------------------------------- structure

Message::Message(const pugi::xml_node& definition, const Message* base)
    : Attribute(definition),
      id(definition.attribute("id").value()),
      serialize(definition.attribute("serialize").value() == std::string_view("1")) {
    // The fields of the base come first, and since positions identify them in the data, this order
    // must match the other side. Its serialized fields aren't taken over.
    if (base)
        for (const auto& attribute : base->attributes) attributes.push_back(attribute->Clone());

    for (const pugi::xml_node& child : definition.children()) {
        if (child.type() != pugi::node_element) continue;
        const bool isRecords = child.name() == RECORDS;
        std::unique_ptr<Attribute> made;
        // A child without a type is a list or a group with fields of its own. The records are
        // always a message, even if a type is given.
        if (!isRecords && child.attribute("type"))
            made = std::make_unique<Attribute>(child);
        else
            made = std::make_unique<Message>(child);
        // Records stay positional even in a serialized message, because they have a binary form
        // that doesn't fit into pairs.
        if (serialize && !isRecords) {
            seralizableAttributes[child.name()] = std::move(made);
            ++seralizableAttributesCount;
        } else {
            attributes.push_back(std::move(made));
        }
    }
}

std::unique_ptr<Message> Message::CloneMessage() const {
    auto clone = std::make_unique<Message>();
    // This copies only the Attribute part, so the members of Message follow one by one. The
    // elements in `messages` and the parent are left out: a clone starts as an empty list outside
    // the tree.
    CopyTo(*clone);
    clone->id = id;
    clone->serialize = serialize;
    clone->seralizableAttributesCount = seralizableAttributesCount;
    clone->messageFactory = messageFactory;
    for (const auto& attribute : attributes) clone->attributes.push_back(attribute->Clone());
    for (const auto& [name, attribute] : seralizableAttributes) clone->seralizableAttributes[name] = attribute->Clone();
    return clone;
}

std::unique_ptr<Attribute> Message::Clone() const { return CloneMessage(); }

Attribute* Message::GetAttribute(std::string_view name) const {
    // If a serialized and a positional field have the same name, the serialized one wins.
    if (const auto entry = seralizableAttributes.find(name); entry != seralizableAttributes.end())
        return entry->second.get();
    const auto found =
        std::ranges::find(attributes, name, [](const auto& attribute) -> std::string_view { return attribute->name; });
    return found == attributes.end() ? nullptr : found->get();
}

void Message::SetAttribute(std::string_view name, std::string_view text) {
    if (Attribute* attribute = GetAttribute(name)) attribute->SetValue(text);
}

Message* Message::GetMessage(std::string_view name) const {
    const auto isNamed = [&](const Message& message) { return message.name == name; };
    if (Message* message = findMessage(attributes, isNamed)) return message;
    const Message* records = nullptr;
    for (const auto& attribute : attributes)
        if (attribute->name == RECORDS) records = asMessage(attribute);
    // Groups within the records can be requested from the enclosing message, without a detour
    // through "LVDMsg".
    if (records)
        if (Message* message = findMessage(records->attributes, isNamed)) return message;
    const auto entry = seralizableAttributes.find(name);
    return entry == seralizableAttributes.end() ? nullptr : asMessage(entry->second);
}

Message* Message::GetMessageById(std::string_view id) const {
    return findMessage(attributes, [&](const Message& message) { return message.id == id; });
}

Message* Message::GetMessageByIndex(size_t index) const {
    return index < messages.size() ? messages[index].get() : nullptr;
}

Message* Message::GetMessageByNameIndex(std::string_view name, size_t index) const {
    const Message* list = GetMessage(name);
    return list ? list->GetMessageByIndex(index) : nullptr;
}

size_t Message::GetMessagesCount(std::string_view name) const {
    const Message* list = GetMessage(name);
    return list ? list->messages.size() : 0;
}

// The pointers belong to this message and are valid only as long as its fields exist.
std::vector<Attribute*> Message::GetAttributes() const {
    std::vector<Attribute*> filled;
    for (const auto& attribute : attributes)
        if (attribute->hasValue()) filled.push_back(attribute.get());
    for (const auto& [name, attribute] : seralizableAttributes)
        if (attribute->hasValue()) filled.push_back(attribute.get());
    return filled;
}

// Covers positional lists and groups with at least one element, but not serialized ones.
std::vector<Message*> Message::GetReceivedMessages() const {
    std::vector<Message*> received;
    for (const auto& attribute : attributes)
        if (Message* message = asMessage(attribute); message && !message->messages.empty()) received.push_back(message);
    return received;
}

// The list serves as the template of its elements, so a new element starts with the values that
// the list's fields have at this moment.
Message* Message::AddMessage() {
    messages.push_back(CloneMessage());
    messages.back()->parent = this;
    return messages.back().get();
}

// Unlike AddMessage, this starts without any fields, since there is no definition to clone them
// from.
Message& Message::addUndeclared(std::string title) {
    messages.push_back(std::make_unique<Message>());
    messages.back()->name = std::move(title);
    messages.back()->parent = this;
    return *messages.back();
}

std::string Message::toString() const {
    std::string text;
    const auto add = [&](const Attribute& attribute) {
        text += attribute.name + ": " + (attribute.hasValue() ? attribute.text() : "null") + "|";
    };
    for (const auto& attribute : attributes) add(*attribute);
    for (const auto& [name, attribute] : seralizableAttributes) add(*attribute);
    return text;
}

// ---------------------------------------------------------------- encoding

std::string Message::Encode() const {
    // Only messages with an ID are sent as frames. Without one, this is a list inside another
    // message, written as its element count and the fields of its elements.
    if (id.empty()) return encodeElements();
    try {
        const std::string body = encodeBody();
        // A body of 12 bytes gets the header "!", the ID and "0000012".
        if (body.size() <= MAX_BODY_LENGTH)
            return "!" + id + StringPadder::leftPad(std::to_string(body.size()), "0", 7) + body;
        // Both failures end in an empty text, so a caller must expect one instead of a frame.
        Logger::log(name + " is too long for a frame", Logger::NETWORK_LOG);
    } catch (const std::length_error& error) {
        // Thrown by withLength for a text of more than 9999 bytes.
        Logger::log(name + " holds too much: " + error.what(), Logger::NETWORK_LOG);
    }
    return "";
}

std::string Message::encodeElements() const {
    std::string text = EncodeNumber(messages.size());
    for (const auto& element : messages)
        for (const auto& attribute : element->attributes) text += attribute->Encode();
    return text;
}

// With a positional field "ab" and a serialized field x of value 1, the body is "   2ab   11   1x
// 11": the field, the number of pairs, then name and value.
std::string Message::encodeBody() const {
    std::string text;
    for (const auto& attribute : attributes) text += attribute->Encode();
    if (!serialize) return text;

    std::string pairs;
    size_t count = 0;
    for (const auto& [name, attribute] : seralizableAttributes) {
        // Pairs carry their names, so empty ones can be left out. Positional fields can't, because
        // the fields after them would shift.
        if (!attribute->hasValue()) continue;
        pairs += attribute->EncodeForSeralize();
        ++count;
    }
    return text + EncodeNumber(count) + pairs;
}

// ---------------------------------------------------------------- decoding

Result<std::unique_ptr<Message>> Message::Decode(RowMessage& row, const MessageFactory& factory) try {
    // Running out of data at any depth of the nested reads ends up here as an error, and the
    // partly filled message is discarded. An unknown ID isn't an error but gives a null message.
    return read(row, factory);
} catch (const EndOfData& error) {
    return Error{error.what()};
}

std::unique_ptr<Message> Message::read(RowMessage& row, const MessageFactory& factory) {
    auto message = factory.CreateMessageFromId(row.id());
    if (!message) return nullptr;

    // These messages have a few ordinary fields, followed by rows that only their own function can
    // read. The serialized section is not read for them.
    if (const SpecialLayout* layout = specialLayoutOf(message->id)) {
        message->decodeFields(row, layout->leadingFields);
        layout->decodeRows(row, *message);
        return message;
    }
    message->decodeFields(row);
    if (message->serialize) message->decodeSection(row);
    return message;
}

void Message::decodeFields(RowMessage& row, size_t count) {
    for (size_t i = 0; i < std::min(count, attributes.size()); ++i) {
        Attribute& attribute = *attributes[i];
        Message* child = dynamic_cast<Message*>(&attribute);
        if (child && child->name != RECORDS) {
            // The value of a list field is its element count. It has to be read before Decode,
            // which takes the count from text(), and Decode also needs the parent to find the list
            // and the factory to create nested frames.
            child->DecodeAttribute(row);
            child->parent = this;
            child->messageFactory = messageFactory;
        }
        attribute.Decode(row);
    }
}

void Message::Decode(RowMessage& row) {
    if (name == RECORDS) return decodeRecords(row);

    const size_t count = toCount(toNumber(text()));
    if (name == NESTED_FRAMES) {
        for (size_t i = 0; i < count; ++i) {
            // The frame is taken out of the row before the checks, so that a skipped one doesn't
            // shift those after it. Frames with an unknown ID are dropped too.
            RowMessage frame = row.ExtractRowMessage();
            if (!frame.length() || !messageFactory) continue;
            if (auto nested = read(frame, *messageFactory)) attributes.push_back(std::move(nested));
        }
        return;
    }
    // If the parent has several lists of this name, the elements go to the one that GetMessage
    // finds, so that readers get them by the same name.
    Message* list = parent ? parent->GetMessage(name) : nullptr;
    if (!list) list = this;
    // Elements without fields take no bytes, so the count could be arbitrarily high.
    if (list->attributes.empty()) return;
    for (size_t i = 0; i < count; ++i) list->AddMessage()->decodeFields(row);
}

void Message::decodeSection(RowMessage& row) {
    const size_t count = leadingCount(row.DecodeString());
    // Here the count means reels, not pairs.
    if (id == "SLRL") return decodeReels(row, count);

    // `count` includes the pairs of list elements.
    for (size_t i = 0; i < count; ++i) {
        const std::string pairName = row.DecodeString(), pairText = row.DecodeString();
        auto& entry = seralizableAttributes[pairName];
        // Names that the definition lacks are kept as text fields, so their values remain
        // available.
        if (!entry) {
            entry = std::make_unique<Attribute>();
            entry->name = pairName;
        }
        entry->SetValue(pairText);
        Message* list = asMessage(entry);
        if (!list || list->attributes.empty()) continue;
        // The value of a list is its element count, and the elements follow as pairs. With two
        // fields per element and the value "3", six more pairs belong to the list, so it uses up
        // seven of `count`.
        for (size_t element = toCount(toNumber(pairText)); element > 0; --element) {
            for (const auto& attribute : list->AddMessage()->attributes) {
                // The name is read only to get past it, as the values come in the order of the
                // element's fields.
                row.DecodeString();
                attribute->SetValue(row.DecodeString());
                ++i;
            }
        }
    }
}

void Message::decodeReels(RowMessage& row, size_t count) {
    const auto entry = seralizableAttributes.find("Reels");
    Message* reels = entry == seralizableAttributes.end() ? nullptr : asMessage(entry->second);
    if (!reels || reels->attributes.empty()) return;
    for (size_t i = 0; i < count; ++i) {
        for (const auto& attribute : reels->AddMessage()->attributes) {
            // The names come from the data and replace the declared ones, so each reel can have
            // its own.
            attribute->name = row.DecodeString();
            attribute->SetValue(row.DecodeString());
        }
    }
}

// ---------------------------------------------------------------- typed records

void Message::decodeRecords(RowMessage& row) {
    // Everything after this point in the row is compressed, so the records must be the last thing
    // read from it.
    row.Decompress();
    while (!row.eof() && row.read<char>() == '~') {
        // The length counts the bytes after the record ID, so skipping that many leads to the next
        // "~".
        const auto length = row.read<int32_t>();
        const auto recordId = row.read<int16_t>();
        if (Message* group = GetMessageById(std::to_string(recordId)))
            group->AddMessage()->decodeRecord(row);
        else
            row.skip(size_t(length));
    }
}

// A record starts with its number of fields, and each field with its number and a kind byte. The
// low four bits of the kind select the format, 0x80 is the value of a flag, and 0x40 marks the
// whole record as deleted. For example, 0x81 is a true flag, and 0x41 a false one in a deleted
// record.
void Message::decodeRecord(RowMessage& row) {
    for (int fields = row.read<uint8_t>(); fields > 0; --fields) {
        const int field = row.read<uint8_t>(), kind = row.read<uint8_t>();
        if (kind & 0x40) deleted = true;
        // Each format is turned into text first, and SetValue then applies the declared type. A
        // double of 2.5 therefore becomes 2 in a whole number field.
        std::string text;
        switch (kind & 0x0F) {
            case 0:
                // No bytes follow, and the empty text clears the field.
                break;
            case 1:
                text = kind & 0x80 ? "true" : "false";
                break;
            case 2:
                text = std::to_string(row.read<uint8_t>());
                break;
            case 3:
                text = std::to_string(row.read<int16_t>());
                break;
            case 4:
                text = std::to_string(row.read<int32_t>());
                break;
            case 5:
                text = decimalText(row.read<double>());
                break;
            case 6:
            case 7:
                // A one-byte length allows 255 bytes; longer texts use the kinds with a four-byte
                // length.
                text = row.ExtractString(row.read<uint8_t>());
                break;
            case 8:
            case 9:
                text = row.ExtractString(row.read<uint32_t>());
                break;
            default:
                Logger::log("Message.DecodeLVD: Bad field type", Logger::NETWORK_LOG);
                continue;
        }
        // Undeclared fields are dropped only now, after their bytes have been read, so that the
        // row is at the next field.
        const auto found = std::ranges::find(attributes, field, [](const auto& attribute) { return attribute->index; });
        if (found != attributes.end()) (*found)->SetValue(text);
    }
}

}  // namespace binary
