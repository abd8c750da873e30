#pragma once

#include <span>

#include "connection/JSONMessageBase.h"

namespace connection {

/// How the factory makes one class.
struct MessageRow {
    std::string_view wireID;
    JSONMessageBase* (*make)(const RawObject& object);
};

template <class Class>
JSONMessageBase* makeMessage(const RawObject& object) {
    return new Class(object);
}

/// The classes of a family that can arrive. Each family's header ends with its own.
template <class... Classes>
struct Messages {
    static constexpr MessageRow ROWS[] = {{Classes::TYPE.wireID, makeMessage<Classes>}...};
};

/// Makes a received object the message that its "ID" says it is.
class JSONMessageFactory {
public:
    /// The message over the very same object. Nothing for what is no object, or has no known "ID".
    static std::unique_ptr<JSONMessageBase> getMessage(const RawValue& value);

    /// Makes a further family known. A game whose messages stand in its own folder does so when it
    /// opens: `JSONMessageFactory::add(PokerMessages::ROWS)`.
    static void add(std::span<const MessageRow> family);
};

}  // namespace connection
