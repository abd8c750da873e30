#pragma once

#include <map>

#include "binary/Attribute.h"
#include "platform/event/Result.h"

namespace binary {

class MessageFactory;

/// A message, a list inside of one, or an element of such a list.
class Message : public Attribute {
public:
    Message() = default;
    explicit Message(const pugi::xml_node& definition, const Message* base = nullptr);
    std::unique_ptr<Attribute> Clone() const override;
    std::unique_ptr<Message> CloneMessage() const;

    Attribute* GetAttribute(std::string_view name) const;
    void SetAttribute(std::string_view name, std::string_view text);
    Message* GetMessage(std::string_view name) const;
    Message* GetMessageById(std::string_view id) const;
    Message* GetMessageByIndex(size_t index) const;
    Message* GetMessageByNameIndex(std::string_view name, size_t index) const;
    size_t GetMessagesCount(std::string_view name) const;
    std::vector<Attribute*> GetAttributes() const;
    std::vector<Message*> GetReceivedMessages() const;
    Message* AddMessage();
    std::string toString() const;

    /// A message as a frame, a list as its elements. Empty when something is too long for its length field.
    std::string Encode() const override;
    /// What a list holds, behind its count.
    void Decode(RowMessage& row) override;
    /// Null for a frame whose id nobody knows; an error for one that ends before its fields do.
    static Result<std::unique_ptr<Message>> Decode(RowMessage& row, const MessageFactory& factory);
    /// An element, or a value of one, that no definition describes.
    Message& addUndeclared(std::string name);

    size_t attributesCount() const { return attributes.size(); }
    size_t messagesCount() const { return messages.size(); }

    std::string id;
    /// How many entries its definition has in the section of named ones.
    size_t seralizableAttributesCount = 0;
    bool serialize = false;
    bool deleted = false;
    const MessageFactory* messageFactory = nullptr;
    Message* parent = nullptr;
    std::vector<std::unique_ptr<Message>> messages;
    std::vector<std::unique_ptr<Attribute>> attributes;
    std::map<std::string, std::unique_ptr<Attribute>, std::less<>> seralizableAttributes;

private:
    static std::unique_ptr<Message> read(RowMessage& row, const MessageFactory& factory);
    std::string encodeElements() const;
    std::string encodeBody() const;
    void decodeFields(RowMessage& row, size_t count = SIZE_MAX);
    void decodeSection(RowMessage& row);
    void decodeReels(RowMessage& row, size_t count);
    void decodeRecords(RowMessage& row);
    void decodeRecord(RowMessage& row);
};

}  // namespace binary
