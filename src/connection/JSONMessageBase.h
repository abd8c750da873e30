#pragma once

#include "connection/JSONMsg.h"

namespace connection {

/// What tells one message class from another: its name, and the "ID" of its objects on the wire.
struct MessageType {
    std::string_view name;
    std::string_view wireID;
};

/// A message of the game server's wire. Each "ID" has a class of its own, with a line a key:
///
///     struct JSONClaimSeatReq : JSONMessageBase {
///         MESSAGE(JSONClaimSeatReq, "IPClaimSeatReq")
///         Number Seat{*this, "Seat"};
///     };
///
/// The list at the end of its header names it, too. Otherwise the "ID" stays unknown.
class JSONMessageBase : public JSONMsg {
public:
    static constexpr MessageType TYPE{"JSONMessageBase", ""};

    /// Any message, as no more than an object with an "ID".
    explicit JSONMessageBase(const RawObject& object) : JSONMsg(object) { logMade(); }
    virtual ~JSONMessageBase();

    String ID{*this, "ID"};
    std::string_view msgName() const { return type->name; }

    /// This message as one of a class: nothing when it is of another one.
    template <class Message>
    const Message* as() const {
        return type == &Message::TYPE ? static_cast<const Message*>(this) : nullptr;
    }

    /// Calls the one of these member functions and lambdas that takes this message's class. False when none does.
    ///
    ///     message.handOver(this, &Handler::onJSONChat, [&](const JSONDialog& dialog) { show(dialog.Msg()); })
    template <class Handler, class... Functions>
    bool handOver(Handler* handler, Functions... functions) const {
        return (handOverTo(handler, functions) || ...);
    }

    /// The message as a frame: "#", the length of its text in seven digits, and the text. Empty when
    /// the text is too long for one.
    std::string serverString() const;

protected:
    JSONMessageBase(const MessageType& type, const RawObject& object);

    /// What the log says when a message of this class is made. Most say nothing.
    virtual std::string toString() const { return type == &TYPE ? "JSONMessageBase" : ""; }
    void logMade() const;

private:
    template <class Handler, class Base, class Message>
    bool handOverTo(Handler* handler, void (Base::*function)(const Message&)) const {
        const Message* message = as<Message>();
        if (message) (handler->*function)(*message);
        return message;
    }
    template <class Handler, class Lambda>
    bool handOverTo(Handler*, const Lambda& lambda) const {
        return handOverTo(&lambda, &Lambda::operator());
    }
    template <class Lambda, class Message>
    bool handOverTo(const Lambda* lambda, void (Lambda::*function)(const Message&) const) const {
        const Message* message = as<Message>();
        if (message) (lambda->*function)(*message);
        return message;
    }

    const MessageType* type = &TYPE;
};

/// What every message class starts with: its own name, and the "ID" that it has on the wire.
#define MESSAGE(CLASS, WIRE_ID) MESSAGE_NAMED(CLASS, WIRE_ID, #CLASS)

/// The same for the few whose handlers know them under another name. The sanitizer's check whether a
/// field's message is one finds nothing here, and would double the time to compile the factory.
#define MESSAGE_NAMED(CLASS, WIRE_ID, NAME)                                                \
    static constexpr MessageType TYPE{NAME, WIRE_ID};                                      \
    __attribute__((no_sanitize("vptr"))) explicit CLASS(const RawObject& object = nullptr) \
        : JSONMessageBase(TYPE, object) {                                                  \
        logMade();                                                                         \
    }

}  // namespace connection
