#pragma once

#include "connection/JSONMessageBase.h"

namespace connection {

/// The factory's entry for a message class.
struct MessageRow {
    std::string_view wireID;
    JSONMessageBase* (*make)(const RawObject& object);
};

template <class Class>
JSONMessageBase* makeMessage(const RawObject& object) {
    return new Class(object);
}

/// A list of message classes that can be received. Each message header ends with one.
template <class... Classes>
struct Messages {
    static constexpr MessageRow ROWS[] = {{Classes::TYPE.wireID, makeMessage<Classes>}...};
};

/// Creates messages from received JSON objects by their "ID".
class JSONMessageFactory {
public:
    /// The message shares the received object. Null if the value isn't an object or has no known "ID".
    static std::unique_ptr<JSONMessageBase> getMessage(const RawValue& value);

    /// Adds message classes. A game that defines messages in its own folder calls this when it opens:
    /// `JSONMessageFactory::add(PokerMessages::ROWS)`.
    static void add(std::span<const MessageRow> family);
};

}  // namespace connection
