#pragma once

namespace core {

/// The app's settings, as texts by key. `ConfigFileReader` loads them. Changes at runtime are kept in memory only.
class ApplicationConfig {
public:
    static ApplicationConfig& instance();

    /// Returns an empty string if there is no such setting.
    std::string value(std::string_view key) const { return getValue(key).value_or(""); }
    /// Distinguishes an empty setting from a missing one.
    std::optional<std::string> getValue(std::string_view key) const;
    /// `std::nullopt` removes the setting.
    void setValue(std::string_view key, std::optional<std::string> value);

    /// Reads a line "key=value". The value may contain more "="; the result is 1 only if it doesn't, otherwise 0.
    int setValueByTextLine(std::string_view line);
    int setValueByTextLineArray(const std::vector<std::string_view>& lines);
    /// Adds all members that are strings, and returns their number.
    int bulkAddValues(const boost::json::object& settings);

    /// Logs all settings except for the keys of third-party SDKs.
    void dumpValues() const;

private:
    ApplicationConfig() = default;

    std::map<std::string, std::string, std::less<>> values;
};

}  // namespace core
