#pragma once

#include <optional>
#include <string>

namespace platform {

/// Secrets, in the system's own key store where it has one, else enciphered under a key that only this
/// user of this device can read.
class SecureStore {
public:
    /// Nothing when there is none, or when it was tampered with.
    static std::optional<std::string> get(const std::string& name);
    /// False when the device refused.
    static bool set(const std::string& name, const std::string& secret);
    static void remove(const std::string& name);
};

}  // namespace platform
