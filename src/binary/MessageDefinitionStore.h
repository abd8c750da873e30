#pragma once

namespace binary {

/// The definitions as XML text. Empty until they are unpacked.
struct MessageDefinitionStore {
    static inline std::string messages;
};

}  // namespace binary
