#pragma once

#include <boost/json/object.hpp>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace core {

/// The app's settings: texts by key, in memory only. They come from `ConfigFileReader`, and change while
/// the app runs.
class ApplicationConfig {
public:
    static ApplicationConfig& instance();

    /// Empty when there is none.
    std::string value(std::string_view key) const { return getValue(key).value_or(""); }
    /// For whoever must tell an empty setting from a missing one.
    std::optional<std::string> getValue(std::string_view key) const;
    /// Nothing in place of a text removes the setting.
    void setValue(std::string_view key, std::optional<std::string> value);

    /// Takes "key=value"; the value may hold further "=". Answers 1 for a line with exactly one "=", else 0.
    int setValueByTextLine(std::string_view line);
    int setValueByTextLineArray(const std::vector<std::string_view>& lines);
    /// Takes the texts of an object, and answers how many they were.
    int bulkAddValues(const boost::json::object& settings);

    /// Writes all settings to the log, but no keys of outside kits.
    void dumpValues() const;

private:
    ApplicationConfig() = default;

    std::map<std::string, std::string, std::less<>> values;
};

}  // namespace core
