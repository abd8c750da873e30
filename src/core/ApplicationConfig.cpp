#include "core/ApplicationConfig.h"

#include "core/Logger.h"

namespace core {

ApplicationConfig& ApplicationConfig::instance() {
    // Never destroyed: objects that outlive `main` still use it.
    static auto* config = new ApplicationConfig;
    return *config;
}

std::optional<std::string> ApplicationConfig::getValue(std::string_view key) const {
    const auto found = values.find(key);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

void ApplicationConfig::setValue(std::string_view key, std::optional<std::string> value) {
    if (value)
        values.insert_or_assign(std::string(key), std::move(*value));
    else
        values.erase(std::string(key));
}

int ApplicationConfig::setValueByTextLine(std::string_view line) {
    const size_t sign = line.find('=');
    if (sign == line.npos) return 0;
    const std::string_view value = line.substr(sign + 1);
    setValue(line.substr(0, sign), std::string(value));
    return value.find('=') == value.npos ? 1 : 0;
}

int ApplicationConfig::setValueByTextLineArray(const std::vector<std::string_view>& lines) {
    int count = 0;
    for (const std::string_view line : lines) count += setValueByTextLine(line);
    return count;
}

int ApplicationConfig::bulkAddValues(const boost::json::object& settings) {
    int count = 0;
    for (const auto& [key, value] : settings)
        if (const auto* text = value.if_string()) {
            setValue(key, std::string(*text));
            ++count;
        }
    return count;
}

void ApplicationConfig::dumpValues() const {
    constexpr std::string_view SDK_KEYS[] = {"attrakiOSKey", "attrakAndroidKey", "googleKey"};
    Logger::log("ApplicationConfig.dumpValues()");
    for (const auto& [key, value] : values)
        if (std::ranges::find(SDK_KEYS, key) == std::end(SDK_KEYS)) Logger::log("  " + key + "\t\t=\t\t" + value);
}

}  // namespace core
