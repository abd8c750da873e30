#pragma once

#include "connection/JSONMsg.h"

namespace connection {

/// Identifies a message class: its name, and the "ID" of its JSON objects.
struct MessageType {
    std::string_view name;
    std::string_view wireID;
};

/// A message from or to the game server. Each "ID" has its own class, with one member for each key:
///
///     struct JSONClaimSeatReq : JSONMessageBase {
///         MESSAGE(JSONClaimSeatReq, "IPClaimSeatReq")
///         Number Seat{*this, "Seat"};
///     };
///
/// The class must also be in the list at the end of its header. Otherwise, the factory doesn't know its "ID".
class JSONMessageBase : public JSONMsg {
public:
    static constexpr MessageType TYPE{"JSONMessageBase", ""};

    /// A message of which only the "ID" is known.
    explicit JSONMessageBase(const RawObject& object) : JSONMsg(object) { logCreation(); }
    virtual ~JSONMessageBase();

    String ID{*this, "ID"};
    std::string_view msgName() const { return type->name; }

    /// This message as an object of the given class, or null if it has another class.
    template <class Message>
    const Message* as() const {
        return type == &Message::TYPE ? static_cast<const Message*>(this) : nullptr;
    }

    /// Calls the member function or lambda that takes this message's class. Returns false if there is none.
    ///
    ///     message.dispatchTo(this, &Handler::onJSONChat, [&](const JSONDialog& dialog) { show(dialog.Msg()); })
    template <class Handler, class... Functions>
    bool dispatchTo(Handler* handler, Functions... functions) const {
        return (callIfMatching(handler, functions) || ...);
    }

    /// The message in the format of the connection: "#", the length of the JSON text in seven digits, and the text.
    /// Empty if the text is too long.
    std::string serverString() const;

protected:
    JSONMessageBase(const MessageType& type, const RawObject& object);

    /// The log entry for a new message of this class. Empty for no entry.
    virtual std::string toString() const { return type == &TYPE ? "JSONMessageBase" : ""; }
    void logCreation() const;

private:
    template <class Handler, class Base, class Message>
    bool callIfMatching(Handler* handler, void (Base::*function)(const Message&)) const {
        const Message* message = as<Message>();
        if (message) (handler->*function)(*message);
        return message;
    }
    template <class Handler, class Lambda>
    bool callIfMatching(Handler*, const Lambda& lambda) const {
        return callIfMatching(&lambda, &Lambda::operator());
    }
    template <class Lambda, class Message>
    bool callIfMatching(const Lambda* lambda, void (Lambda::*function)(const Message&) const) const {
        const Message* message = as<Message>();
        if (message) (lambda->*function)(*message);
        return message;
    }

    const MessageType* type = &TYPE;
};

/// The first line of each message class: defines its `TYPE` and constructor.
#define MESSAGE(CLASS, WIRE_ID) MESSAGE_NAMED(CLASS, WIRE_ID, #CLASS)

/// The same for the few classes whose `msgName` differs from the class name. The sanitizer's vptr check is disabled,
/// because it finds nothing here and would double the compile time of the factory.
#define MESSAGE_NAMED(CLASS, WIRE_ID, NAME)                                                \
    static constexpr MessageType TYPE{NAME, WIRE_ID};                                      \
    __attribute__((no_sanitize("vptr"))) explicit CLASS(const RawObject& object = nullptr) \
        : JSONMessageBase(TYPE, object) {                                                  \
        logCreation();                                                                     \
    }

}  // namespace connection
