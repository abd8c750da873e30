#pragma once

#include "core/Readers.h"
#include "platform/event/FindIn.h"

namespace core {

/// The message for the player when the server rejects a request with this code.
struct Refusal {
    std::string_view code;
    const char* text;

    /// Null if the code isn't in the table.
    static const char* textFor(const boost::json::value& reply, std::span<const Refusal> table) {
        const Refusal* known = findIn(table, textOf(at(reply, "code")), &Refusal::code);
        return known ? known->text : nullptr;
    }
};

}  // namespace core
