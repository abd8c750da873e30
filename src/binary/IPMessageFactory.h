#pragma once

#include "binary/IPMessageBase.h"
#include "binary/MessageFactory.h"

namespace binary {

struct IPMessageFactory {
    static inline std::shared_ptr<MessageFactory> FactoryInstance;

    /// Wraps the message in the class of its ID, or in `IPMessageBase` if the ID is unknown.
    static std::shared_ptr<IPMessageBase> Build(const std::shared_ptr<Message>& message);
};

}  // namespace binary
