#pragma once

#include "connection/MessageDataHandlers.h"
#include "platform/event/Result.h"

namespace connection {

/// A JSON object that shares the ownership of its document. A nested object keeps the whole document alive.
using RawObject = std::shared_ptr<json::object>;
using RawValue = std::shared_ptr<json::value>;

/// The value as an object, or null if it isn't one.
RawObject asObject(const RawValue& value);

/// A JSON object from or to the game server, with typed access to its fields. It contains only the reference to the raw
/// object: all instances with the same raw object read and write the same values.
class JSONMsg {
public:
    /// Stands for "no seat".
    static constexpr int SEAT_UNKNOWN = -10;

    explicit JSONMsg(const RawObject& object = nullptr);
    JSONMsg(const JSONMsg&) = delete;
    JSONMsg& operator=(const JSONMsg&) = delete;

    /// Parses a received text. Returns an error if it isn't valid JSON or is null.
    static Result<RawValue> decode(std::string_view text);

    const RawObject& msg() const { return object; }
    /// Releases the raw object. The fields can't be used afterwards.
    void dispose() { object = nullptr; }

protected:
    /// A key of the object, read by `message.Seat()` and written by `message.Seat = 2`. Reading never fails, whatever
    /// the server sent.
    class Field {
    public:
        Field(JSONMsg& message, const char* key) noexcept;
        Field(const Field&) = delete;
        Field& operator=(const Field&) = delete;

    protected:
        /// Null if the key is missing.
        json::value* value() const;
        /// The value of `key` in another object. Null if it is missing or `object` isn't an object.
        static json::value* valueIn(json::value* object, const char* key);
        void store(json::value value);

        JSONMsg& message;
        const char* key;
    };

    /// NaN if missing.
    class Number : public Field {
    public:
        using Field::Field;
        /// For a constant value that is part of every message of the class.
        Number(JSONMsg& message, const char* key, double fixed);
        double operator()() const;
        /// Truncated; 0 if missing.
        int toInt() const;
        void operator=(double number);
    };

    /// Empty if missing.
    class String : public Field {
    public:
        using Field::Field;
        std::string operator()() const;
        void operator=(std::string_view text);
        /// An unset text is sent as null.
        template <class Text>
        void operator=(const std::optional<Text>& text) {
            if (text)
                *this = std::string_view(*text);
            else
                store(nullptr);
        }
    };

    /// A text that distinguishes between missing and empty.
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

    /// An amount of money. Unset if it is missing or has no currency.
    class Chips : public Field {
    public:
        using Field::Field;
        std::optional<ChipType> operator()() const;
        void operator=(const ChipType& amount);
    };

    /// Any value, unconverted.
    class Object : public Field {
    public:
        using Field::Field;
        const json::value* operator()() const { return value(); }
        void operator=(json::value value);
    };

    class List : public Field {
    public:
        using Field::Field;
        /// Null if it is missing or not a list.
        const json::array* operator()() const;
        void operator=(json::array list);
        size_t size() const { return items().size(); }

    protected:
        std::span<json::value> items() const;
    };

    /// A list of texts, numbers, or objects with fields. In most lists, each item is wrapped into an object with one
    /// key, as in [{"SignID": 4}, {"SignID": 7}]; that key is the third argument.
    ///
    ///     for (const auto& player : message.TopPlayers) names.push_back(player.TopName());
    template <class Item>
    class ListOf : public List {
    public:
        ListOf(JSONMsg& message, const char* key, const char* itemKey = nullptr)
            : List(message, key), itemKey(itemKey) {}

        /// An index beyond the end returns a missing value.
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
