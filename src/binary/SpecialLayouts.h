#pragma once

#include "binary/Message.h"

namespace binary {

/// Nine poker messages have rows in the middle, which their definitions don't tell.
struct SpecialLayout {
    std::string_view id;
    size_t leadingFields;
    bool countIsLastLeading;
    std::string_view rowFields, trailingFields;

    void decodeRows(RowMessage& row, Message& message) const;
};

const SpecialLayout* specialLayoutOf(std::string_view id);

}  // namespace binary
