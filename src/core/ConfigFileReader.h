#pragma once

namespace core {

/// Loads the settings from `settings/default.conf`, which are compiled into the app, into `ApplicationConfig`.
class ConfigFileReader {
public:
    static constexpr std::string_view DEFAULT_CONF_FILE = "default.conf";
    static constexpr std::string_view OVERRIDE_CONF_FILE = "override.conf";

    explicit ConfigFileReader(const std::vector<std::string_view>& names = {});

    /// Loads the same settings for every name, as there is no file. Returns the number of lines with exactly one "=".
    int readConfigFile(std::string_view name);
};

}  // namespace core
