#pragma once

namespace platform {

/// A small set of named values in a JSON file on the device. A crash during `flush` keeps the old values. A damaged
/// file is renamed, and the store starts empty.
class LocalStore {
public:
    explicit LocalStore(const std::string& name);

    /// Returns null if there is no such value.
    boost::json::value get(const std::string& key) const;
    /// Accepts strings, numbers, booleans, and lists and maps of them.
    template <class T>
    void set(const std::string& key, const T& value) {
        values[key] = boost::json::value_from(value);
    }
    void remove(const std::string& key) { values.erase(key); }
    /// Saves all values. Returns false if that failed.
    bool flush();

private:
    std::filesystem::path file;
    boost::json::object values;
};

}  // namespace platform
