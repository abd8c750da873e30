#pragma once

#include "platform/controls/Control.h"

namespace platform::controls {

/// The styles of controls: functions by control class and style name. The default style of a class has an empty name
/// and is applied first.
///
///     Theme::current().style<TextInput>("form-input", [](TextInput& input) { input.setPadding({12, 8}); });
class Theme {
public:
    static Theme& current();

    template <class Kind, class Look>
    void style(const std::string& name, Look look) {
        looks[name].push_back([look](Control& control) {
            if (auto* kind = dynamic_cast<Kind*>(&control)) look(*kind);
        });
    }
    void apply(Control& control) const;
    void apply(Control& control, const std::string& name) const;

private:
    std::map<std::string, std::vector<std::function<void(Control&)>>> looks;
};

}  // namespace platform::controls
