#pragma once

#include <string>

namespace binary {

/// The definitions' text, once it has been read.
struct MessageDefinitionStore {
    static inline std::string messages;
};

}  // namespace binary
