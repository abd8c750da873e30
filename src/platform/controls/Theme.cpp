#include "platform/controls/Theme.h"

namespace platform::controls {

Theme& Theme::current() {
    static auto* theme = new Theme;
    return *theme;
}

void Theme::apply(Control& control) const {
    const auto give = [&](const std::string& name) {
        if (const auto found = looks.find(name); found != looks.end())
            for (const auto& look : found->second) look(control);
    };
    give("");
    for (const std::string& name : control.styleNames()) give(name);
}

}  // namespace platform::controls
