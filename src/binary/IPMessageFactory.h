#pragma once

#include "binary/IPMessageBase.h"
#include "binary/MessageFactory.h"

namespace binary {

struct IPMessageFactory {
    static inline std::shared_ptr<MessageFactory> FactoryInstance;

    /// The message in the class of its id.
    static std::shared_ptr<IPMessageBase> Build(const std::shared_ptr<Message>& message);
};

}  // namespace binary
