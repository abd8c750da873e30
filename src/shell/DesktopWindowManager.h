#pragma once

#include "shell/WindowManager.h"

namespace shell {

/// The game windows of the desktop edition, which are open beside the lobby. A phone has none.
class DesktopWindowManager : public WindowManager {
public:
    static DesktopWindowManager& instance();

    void showWindow(const std::string& id = "") override;

private:
    DesktopWindowManager() : WindowManager("DesktopWindowManager", 5, 5, 1) {}
};

}  // namespace shell
