#pragma once

#include "binary/Message.h"
#include "platform/event/Result.h"

namespace binary {

class IPMessageBase;

/// Creates messages from the definitions.
class MessageFactory {
public:
    /// Returns a copy of packed data that is part of the app.
    using Resource = std::function<std::string()>;
    static std::string ownKey();
    static std::string ownDocument();

    /// Unpacks the definitions at the first call. The new factory also becomes `IPMessageFactory::FactoryInstance`.
    static Result<std::shared_ptr<MessageFactory>> Create(const Resource& key = ownKey,
                                                          const Resource& document = ownDocument);
    explicit MessageFactory(const pugi::xml_document& document);

    /// Both return null if the name or the ID isn't defined. The first returns an object of the message's class.
    std::shared_ptr<IPMessageBase> CreateMessage(std::string_view name) const;
    std::unique_ptr<Message> CreateMessageFromId(std::string_view id) const;
    const std::map<std::string, std::unique_ptr<Message>, std::less<>>& GetMessages() const { return messages; }

private:
    void add(const pugi::xml_node& definition);

    std::map<std::string, std::unique_ptr<Message>, std::less<>> messages;
};

}  // namespace binary
