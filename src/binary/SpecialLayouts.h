#pragma once

#include "binary/Message.h"

namespace binary {

/// The layout of the nine poker messages that contain rows which are not part of their definitions.
struct SpecialLayout {
    std::string_view id;
    size_t leadingFields;
    bool countIsLastLeading;
    std::string_view rowFields, trailingFields;

    void decodeRows(RowMessage& row, Message& message) const;
};

const SpecialLayout* specialLayoutOf(std::string_view id);

}  // namespace binary
