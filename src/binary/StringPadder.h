#pragma once

#include <stdexcept>

namespace binary {

struct StringPadder {
    /// A text that is longer than `width` isn't truncated.
    static std::string leftPad(std::string_view text, std::string_view pad, size_t width) {
        std::string padded;
        for (size_t missing = width - std::min(width, text.size()); missing > 0; --missing)
            padded += pad.empty() ? " " : pad;
        return padded += text;
    }
    /// Not needed by the protocol.
    [[noreturn]] static std::string rightPad(std::string_view /*text*/, std::string_view /*pad*/, size_t /*width*/) {
        throw std::logic_error("Not implemented");
    }
};

}  // namespace binary
