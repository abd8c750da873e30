#pragma once

#include <functional>

#include "binary/Message.h"
#include "platform/event/Result.h"

namespace binary {

class IPMessageBase;

/// The messages that the definitions declare, each ready to be copied.
class MessageFactory {
public:
    /// Something that the app carries, packed. Each call gives a fresh copy.
    using Resource = std::function<std::string()>;
    static std::string ownKey();
    static std::string ownDocument();

    /// Unpacks the definitions at the first call. The new factory becomes everybody's.
    static Result<std::shared_ptr<MessageFactory>> Create(const Resource& key = ownKey,
                                                          const Resource& document = ownDocument);
    explicit MessageFactory(const pugi::xml_document& document);

    /// In its own class. Null for a name that isn't declared, and so below for an id.
    std::shared_ptr<IPMessageBase> CreateMessage(std::string_view name) const;
    std::unique_ptr<Message> CreateMessageFromId(std::string_view id) const;
    const std::map<std::string, std::unique_ptr<Message>, std::less<>>& GetMessages() const { return messages; }

private:
    void add(const pugi::xml_node& definition);

    std::map<std::string, std::unique_ptr<Message>, std::less<>> messages;
};

}  // namespace binary
