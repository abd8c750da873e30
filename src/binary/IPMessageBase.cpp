/*
 * Gives typed access to the fields of a message that is passed in or, failing that, cloned from
 * the factory's message of the given name. Numbers and flags are converted from and to text on
 * each access, while chips are reached through a pointer to the stored value. Without a message,
 * texts read as empty and writes do nothing.
 */
#include "binary/IPMessageBase.h"

#include "binary/IPMessageFactory.h"
#include "core/NumberToString.h"

namespace binary {

namespace {

std::shared_ptr<Message> newMessage(std::string_view name) {
    const auto& factory = IPMessageFactory::FactoryInstance;
    if (!factory) return nullptr;
    const auto found = factory->GetMessages().find(name);
    return found == factory->GetMessages().end() ? nullptr : found->second->CloneMessage();
}

}  // namespace

IPMessageBase::IPMessageBase(const std::shared_ptr<Message>& message, std::string_view name)
    : message(message ? message : newMessage(name)) {}

std::string IPMessageBase::GetAttribute(std::string_view name) const {
    const Attribute* attribute = message ? message->GetAttribute(name) : nullptr;
    return attribute ? attribute->text() : "";
}

void IPMessageBase::SetAttribute(std::string_view name, std::string_view text) {
    if (message) message->SetAttribute(name, text);
}

double IPMessageBase::Number::operator()() const { return toNumber(message.GetAttribute(name)); }
void IPMessageBase::Number::operator=(double number) { message.SetAttribute(name, decimalText(number)); }

bool IPMessageBase::Flag::operator()() const {
    const std::string text = message.GetAttribute(name);
    return text == "1" || text == "true";
}

// The pointer leads into the message itself, so it is valid only while the field exists and holds
// an amount. Unlike Message::GetAttribute, this prefers positional fields to serialized ones.
ChipType* IPMessageBase::Chips::operator()() const {
    if (!message.message) return nullptr;
    const auto& fields = message.message->attributes;
    const auto field = std::ranges::find(fields, name, [](const auto& field) { return field->name; });
    if (field != fields.end()) return std::get_if<ChipType>(&(*field)->value);
    Attribute* entry = message.message->GetAttribute(name);
    return entry ? std::get_if<ChipType>(&entry->value) : nullptr;
}

}  // namespace binary
