#pragma once

#include <string_view>
#include <vector>

namespace core {

/// Puts the settings that were compiled into the app into `ApplicationConfig`. They stand in
/// `settings/default.conf`.
class ConfigFileReader {
public:
    static constexpr std::string_view DEFAULT_CONF_FILE = "default.conf";
    static constexpr std::string_view OVERRIDE_CONF_FILE = "override.conf";

    explicit ConfigFileReader(const std::vector<std::string_view>& names = {});

    /// The same settings whatever the name, since there is no file on the device. Answers how many lines
    /// were a key and a plain value.
    int readConfigFile(std::string_view name);
};

}  // namespace core
