#pragma once

#include "core/ApplicationConfig.h"
#include "platform/device/Application.h"

namespace shell {

/// Opens the rules of a game in the system's browser. `game` is a name such as "craps".
inline void openRules(const std::string& game) {
    Application::instance().openUrl(ApplicationConfig::instance().value("cdnURL") + "/assets/downloadable/rules/" +
                                    game + "/" + game + "_rules.html");
}

}  // namespace shell
