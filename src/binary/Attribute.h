#pragma once

#include <pugixml.hpp>
#include <variant>

#include "core/ChipType.h"

namespace binary {

class Message;
class RowMessage;

/// One field of a message, as the definitions declare it.
class Attribute {
public:
    enum Type { VALUE_TYPE_INT = 1, VALUE_TYPE_STRING, VALUE_TYPE_CHIPS, VALUE_TYPE_BOOL, VALUE_TYPE_ARRAY };
    using Value = std::variant<std::monostate, double, std::string, bool, ChipType>;

    Attribute() = default;
    explicit Attribute(const pugi::xml_node& definition);
    virtual ~Attribute() = default;
    virtual std::unique_ptr<Attribute> Clone() const { return std::unique_ptr<Attribute>(new Attribute(*this)); }

    /// A text that the field's type can't take leaves it empty, and a flag false.
    void CopyTo(Attribute& other) const { other = *this; }
    void SetValue(std::string_view text);
    /// Empty without a value.
    std::string text() const;
    bool hasValue() const { return value.index() != 0; }

    static std::string EncodeNumber(size_t number);
    virtual std::string Encode() const;
    std::string EncodeForSeralize() const;
    void DecodeAttribute(RowMessage& row);
    virtual void Decode(RowMessage& row) { DecodeAttribute(row); }

    std::string name;
    int type = VALUE_TYPE_STRING;
    Value value;
    int length = 0;  // in bytes, when it has no length in front
    int index = -1;  // in a typed record

protected:
    Attribute(const Attribute&) = default;
    Attribute& operator=(const Attribute&) = default;
};

/// A text with its length in front.
std::string withLength(std::string_view text);

}  // namespace binary
