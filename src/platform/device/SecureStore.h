#pragma once

namespace platform {

/// Stores secrets. Uses the system's key store if there is one. Otherwise, they are encrypted with a key that only this
/// user can read.
class SecureStore {
public:
    /// Empty if there is no such secret, or if it was modified.
    static std::optional<std::string> get(const std::string& name);
    /// Returns false if the secret couldn't be stored.
    static bool set(const std::string& name, const std::string& secret);
    static void remove(const std::string& name);
};

}  // namespace platform
