/*
 * Runs the registered looks on a control, in the order of registration within a name, so later
 * ones override earlier ones.
 */
#include "platform/controls/Theme.h"

namespace platform::controls {

Theme& Theme::current() {
    // Never destroyed, so it stays usable during exit.
    static auto* theme = new Theme;
    return *theme;
}

void Theme::apply(Control& control, const std::string& name) const {
    if (const auto found = looks.find(name); found != looks.end())
        for (const auto& look : found->second) look(control);
}

void Theme::apply(Control& control) const {
    apply(control, "");
    for (const std::string& name : control.styleNames()) apply(control, name);
}

}  // namespace platform::controls
