#pragma once

#include <boost/json.hpp>
#include <filesystem>
#include <string>

namespace platform {

/// A small named set of values that stays on the device. A crash while it is written leaves the values
/// that were there before; a damaged file counts as empty and is put aside.
class LocalStore {
public:
    explicit LocalStore(const std::string& name);

    /// Null when there is none.
    boost::json::value get(const std::string& key) const;
    /// Texts, numbers, flags, and lists and maps of them.
    template <class T>
    void set(const std::string& key, const T& value) {
        values[key] = boost::json::value_from(value);
    }
    void remove(const std::string& key) { values.erase(key); }
    void clear() { values.clear(); }
    /// Writes all of it. False when the device refused.
    bool flush();

private:
    std::filesystem::path file;
    boost::json::object values;
};

}  // namespace platform
