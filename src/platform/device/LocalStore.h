#pragma once

#include <boost/json.hpp>
#include <filesystem>
#include <optional>
#include <string>

namespace platform {

/// A small named set of values that stays on the device. A crash while it is written leaves the values
/// that were there before; a damaged file counts as empty and is put aside.
class LocalStore {
public:
    explicit LocalStore(const std::string& name);

    /// Null when there is none.
    boost::json::value get(const std::string& key) const;
    void set(const std::string& key, boost::json::value value);
    void remove(const std::string& key);
    void clear();
    /// Writes all of it. False when the device refused.
    bool flush();

private:
    std::filesystem::path file;
    boost::json::object values;
};

/// Secrets, in the system's own key store where it has one, else enciphered under a key that only this
/// user of this device can read.
class SecureStore {
public:
    static std::optional<std::string> get(const std::string& name);
    static bool set(const std::string& name, const std::string& secret);
    static void remove(const std::string& name);
};

}  // namespace platform
