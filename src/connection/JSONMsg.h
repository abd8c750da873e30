#pragma once

#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "connection/MessageDataHandlers.h"
#include "platform/event/Result.h"

namespace connection {

/// A JSON object with the memory that it lies in, shared by all who read or write it. An object
/// inside of another one keeps the memory of the whole.
using RawObject = std::shared_ptr<json::object>;
using RawValue = std::shared_ptr<json::value>;

/// The same value as an object; nothing when it isn't one.
RawObject asObject(const RawValue& value);

/// An object of the game server's wire, read and written through its fields. It holds nothing but
/// the raw object: a second one made over the same raw object reads and writes the same values.
class JSONMsg {
public:
    /// The seat that means none.
    static constexpr int SEAT_UNKNOWN = -10;

    explicit JSONMsg(const RawObject& object = nullptr);
    JSONMsg(const JSONMsg&) = delete;
    JSONMsg& operator=(const JSONMsg&) = delete;

    /// What a received text holds. An error when it isn't JSON, and for null, which holds nothing.
    static Result<RawValue> decode(std::string_view text);

    const RawObject& msg() const { return object; }
    /// Lets the raw object go. The fields can't be used any more.
    void dispose() { object = nullptr; }

protected:
    /// One key of the object, read by `message.Seat()` and written by `message.Seat = 2`. Reading
    /// never fails, whatever the server sent.
    class Field {
    public:
        Field(JSONMsg& message, const char* key) noexcept;
        Field(const Field&) = delete;
        Field& operator=(const Field&) = delete;

    protected:
        /// Nothing when the key is missing.
        json::value* value() const;
        /// The same of another object, if it is one.
        static json::value* valueIn(json::value* object, const char* key);
        void store(json::value value);

        JSONMsg& message;
        const char* key;
    };

    /// Not-a-number when missing.
    class Number : public Field {
    public:
        using Field::Field;
        /// A key that goes with every message of its class, with the same value.
        Number(JSONMsg& message, const char* key, double fixed);
        double operator()() const;
        /// Without its fraction, and 0 when missing.
        int toInt() const;
        void operator=(double number);
    };

    /// Empty when missing.
    class String : public Field {
    public:
        using Field::Field;
        std::string operator()() const;
        void operator=(std::string_view text);
        /// A text that nobody has set travels as null.
        template <class Text>
        void operator=(const std::optional<Text>& text) {
            if (text)
                *this = std::string_view(*text);
            else
                store(nullptr);
        }
    };

    /// A text that can be told from an empty one when it is missing.
    class RawText : public String {
    public:
        using String::String;
        using String::operator=;
        std::optional<std::string> operator()() const;
    };

    class Flag : public Field {
    public:
        using Field::Field;
        bool operator()() const;
        void operator=(bool flag);
    };

    /// An amount of money. Nothing when it is missing, or lacks its currency.
    class Chips : public Field {
    public:
        using Field::Field;
        std::optional<ChipType> operator()() const;
        void operator=(const ChipType& amount);
    };

    /// Any value, as it came.
    class Object : public Field {
    public:
        using Field::Field;
        const json::value* operator()() const { return value(); }
        void operator=(json::value value);
    };

    class List : public Field {
    public:
        using Field::Field;
        /// Nothing when it is missing or no list.
        const json::array* operator()() const;
        void operator=(json::array list);
        size_t size() const { return items().size(); }

    protected:
        std::span<json::value> items() const;
    };

    /// A list whose items are texts, numbers, or objects with fields of their own. Most come wrapped
    /// into an object with one key, as in [{"SignID": 4}, {"SignID": 7}]; that key is the third argument.
    ///
    ///     for (const auto& player : message.TopPlayers) names.push_back(player.TopName());
    template <class Item>
    class ListOf : public List {
    public:
        ListOf(JSONMsg& message, const char* key, const char* itemKey = nullptr)
            : List(message, key), itemKey(itemKey) {}

        /// As if the list went on with nulls.
        Item operator[](size_t index) const {
            const auto all = items();
            return read(index < all.size() ? &all[index] : nullptr);
        }

        struct Iterator {
            const ListOf& list;
            json::value* item;

            Item operator*() const { return list.read(item); }
            void operator++() { ++item; }
            bool operator!=(const Iterator& other) const { return item != other.item; }
        };
        Iterator begin() const { return {*this, items().data()}; }
        Iterator end() const { return {*this, items().data() + size()}; }

    private:
        Item read(json::value* item) const {
            if (itemKey) item = valueIn(item, itemKey);
            if constexpr (std::is_same_v<Item, std::string>)
                return getString(item);
            else if constexpr (std::is_same_v<Item, double>)
                return getNumber(item);
            else if constexpr (std::is_same_v<Item, RawValue>)
                return {message.msg(), item};
            else
                return Item(asObject({message.msg(), item}));
        }

        const char* itemKey;
    };

    json::object& fields() const;

private:
    RawObject object;
};

}  // namespace connection
