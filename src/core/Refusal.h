#pragma once

#include <algorithm>
#include <span>

#include "core/Readers.h"

namespace core {

/// What a player is told when the server refuses something, by the reply's code.
struct Refusal {
    std::string_view code;
    const char* text;

    /// Null when the table doesn't know the code.
    static const char* textFor(const boost::json::value& reply, std::span<const Refusal> table) {
        const auto known = std::ranges::find(table, textOf(at(reply, "code")), &Refusal::code);
        return known == table.end() ? nullptr : known->text;
    }
};

}  // namespace core
