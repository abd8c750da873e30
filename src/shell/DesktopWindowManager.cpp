/*
 * Brings game windows forward and dispatches `SHOW_LOBBY`, with true only for an empty ID that
 * found no window.
 */
#include "shell/DesktopWindowManager.h"

namespace shell {

DesktopWindowManager& DesktopWindowManager::instance() {
    static auto* manager = new DesktopWindowManager;
    return *manager;
}

void DesktopWindowManager::showWindow(const std::string& id) {
    if (!bringToFront(id) || !id.empty()) dispatch(SHOW_LOBBY, id.empty());
}

}  // namespace shell
