/*
 * Wraps a shared message so that derived classes can offer its fields as members that are called
 * to read and assigned to write. Such a member holds just a reference to its wrapper and a field
 * name. The values stay in the message, so wrappers that share it see each other's changes.
 */
#pragma once

#include "binary/Message.h"

namespace binary {

/// A message with typed access to its fields. Each ID has its own class, see `messages.inc`.
class IPMessageBase {
public:
    explicit IPMessageBase(const std::shared_ptr<Message>& message, std::string_view name = "");
    // The fields of a copy would still refer to the original wrapper, so neither wrappers nor
    // fields can be copied.
    IPMessageBase(const IPMessageBase&) = delete;
    virtual ~IPMessageBase() = default;

    std::string GetAttribute(std::string_view name) const;
    void SetAttribute(std::string_view name, std::string_view text);
    Message* GetMessage(std::string_view name) const { return message ? message->GetMessage(name) : nullptr; }

    // Can be null, which the accessors have to check.
    const std::shared_ptr<Message> message;

protected:
    class Field {
    public:
        Field(IPMessageBase& message, const char* name) noexcept : message(message), name(name) {}
        Field(const Field&) = delete;

    protected:
        IPMessageBase& message;
        // The characters aren't copied, so they must outlive the field, as a literal does.
        const char* name;
    };
    struct Number : Field {
        using Field::Field;
        double operator()() const;
        void operator=(double number);
    };
    struct String : Field {
        using Field::Field;
        std::string operator()() const { return message.GetAttribute(name); }
        void operator=(std::string_view text) { message.SetAttribute(name, text); }
    };
    struct Flag : Field {
        using Field::Field;
        bool operator()() const;
        void operator=(bool flag) { message.SetAttribute(name, flag ? "1" : "0"); }
    };
    struct Chips : Field {
        using Field::Field;
        /// The amount in the message, or null if there is none.
        ChipType* operator()() const;
        void operator=(const ChipType& amount) { message.SetAttribute(name, amount.serverString()); }
    };
    struct List : Field {
        using Field::Field;
        Message* operator()() const { return message.GetMessage(name); }
    };
};

}  // namespace binary
