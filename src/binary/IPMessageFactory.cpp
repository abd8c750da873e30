/*
 * Chooses the wrapper class for a message by looking up its ID in a table generated from the
 * message list.
 */
#include "binary/IPMessageFactory.h"

#include "binary/Messages.h"

namespace binary {

namespace {

template <class Class>
IPMessageBase* make(const std::shared_ptr<Message>& message) {
    return new Class(message);
}

// Only the class and the ID of an entry matter here, so its other arguments are dropped.
#define ROW(NAME, ID, ...) {ID, make<NAME>},
#define UPDATE ROW
#define TEXT_BOX ROW
const std::unordered_map<std::string_view, IPMessageBase* (*)(const std::shared_ptr<Message>&)> CLASSES = {
#include "binary/messages.inc"
};
#undef ROW
#undef UPDATE
#undef TEXT_BOX

}  // namespace

std::shared_ptr<IPMessageBase> IPMessageFactory::Build(const std::shared_ptr<Message>& message) {
    const auto found = CLASSES.find(message->id);
    return std::shared_ptr<IPMessageBase>(found == CLASSES.end() ? new IPMessageBase(message) : found->second(message));
}

}  // namespace binary
