#pragma once

#include "binary/Attribute.h"
#include "platform/event/Result.h"

namespace binary {

class MessageFactory;

/// A message, a list in a message, or an element of such a list.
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

    /// Encodes a message as a frame, or a list as its elements. Empty if a part is too long for its length field.
    std::string Encode() const override;
    /// Reads the elements of a list. Their count has already been read.
    void Decode(RowMessage& row) override;
    /// Null if the frame's ID is unknown. An error if the frame ends before its last field.
    static Result<std::unique_ptr<Message>> Decode(RowMessage& row, const MessageFactory& factory);
    /// Adds an element, or a value of an element, that has no definition.
    Message& addUndeclared(std::string name);

    size_t attributesCount() const { return attributes.size(); }
    size_t messagesCount() const { return messages.size(); }

    std::string id;
    /// The number of `seralizableAttributes` in the definition.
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
