#pragma once

#include <pugixml.hpp>
#include <variant>

#include "core/ChipType.h"

namespace binary {

class RowMessage;

/// A field of a message, created from its definition.
class Attribute {
public:
    enum Type { VALUE_TYPE_INT = 1, VALUE_TYPE_STRING, VALUE_TYPE_CHIPS, VALUE_TYPE_BOOL, VALUE_TYPE_ARRAY };
    using Value = std::variant<std::monostate, double, std::string, bool, ChipType>;

    Attribute() = default;
    explicit Attribute(const pugi::xml_node& definition);
    virtual ~Attribute() = default;
    virtual std::unique_ptr<Attribute> Clone() const { return std::unique_ptr<Attribute>(new Attribute(*this)); }

    void CopyTo(Attribute& other) const { other = *this; }
    /// A text that doesn't match the field's type leaves the field empty, or makes a flag false.
    void SetValue(std::string_view text);
    /// Empty if there is no value.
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
    int length = 0;  // in bytes; 0 if the field has a length prefix
    int index = -1;  // the field's number in typed records

protected:
    Attribute(const Attribute&) = default;
    Attribute& operator=(const Attribute&) = default;
};

/// The text with its length as a prefix.
std::string withLength(std::string_view text);

}  // namespace binary
