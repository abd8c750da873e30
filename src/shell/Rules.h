#pragma once

#include "core/ApplicationConfig.h"
#include "platform/device/Application.h"

namespace shell {

/// Shows a game's rules, "craps", in the system's browser.
inline void openRules(const std::string& game) {
    Application::instance().openAddress(core::ApplicationConfig::instance().value("cdnURL") +
                                        "/assets/downloadable/rules/" + game + "/" + game + "_rules.html");
}

}  // namespace shell
