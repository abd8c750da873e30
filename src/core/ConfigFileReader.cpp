#include "core/ConfigFileReader.h"

#include <ranges>

#include "core/ApplicationConfig.h"
#include "settings.h"

namespace core {

ConfigFileReader::ConfigFileReader(const std::vector<std::string_view>& names) {
    for (const std::string_view name : names) readConfigFile(name);
}

int ConfigFileReader::readConfigFile(std::string_view) {
    std::vector<std::string_view> lines;
    for (const auto part : std::views::split(SETTINGS, '\n'))
        if (const std::string_view line(part.begin(), part.end()); !line.starts_with('#')) lines.push_back(line);
    return ApplicationConfig::instance().setValueByTextLineArray(lines);
}

}  // namespace core
