#include "shell/MobileWindowManager.h"

#include "core/Logger.h"

namespace shell {

using core::Logger;

MobileWindowManager& MobileWindowManager::instance() {
    static auto* manager = new MobileWindowManager;
    return *manager;
}

void MobileWindowManager::addWindow(const std::shared_ptr<MobileWindow>& window) {
    Logger::log("MobileWindowManager.addWindow " + window->windowID);
    windows.push_back(window);
}

void MobileWindowManager::removeWindow(const std::string& id) {
    Logger::log("MobileWindowManager.removeWindow " + id);
    const auto window = getWindow(id);
    if (!window) return;
    std::erase(windows, window);
    window->removeFromParent(true);
}

std::shared_ptr<MobileWindow> MobileWindowManager::getWindow(const std::string& id) const {
    const auto window = std::ranges::find(windows, id, [](const auto& open) { return open->windowID; });
    return id.empty() || window == windows.end() ? nullptr : *window;
}

void MobileWindowManager::changeWindowID(const std::string& newId, const std::string& oldId) {
    Logger::log("MobileWindowManager.changeWindowID " + oldId + " -> " + newId);
    if (const auto window = getWindow(oldId)) window->windowID = newId;
}

size_t MobileWindowManager::count(bool poker) const {
    return size_t(std::ranges::count_if(
        windows, [&](const auto& open) { return (open->windowType != MobileWindow::Type::CASINO_GAME) == poker; }));
}

void MobileWindowManager::showWindow(const std::string& id) {
    hideAllWindows();
    const auto window = id.empty() && !windows.empty() ? windows.front() : getWindow(id);
    if (window) {
        window->setVisible(true);
        window->bringToFront();
    }
    if (window || !id.empty()) dispatch(SHOW_LOBBY, false);
}

void MobileWindowManager::hideAllWindows() {
    for (const auto& window : windows) window->setVisible(false);
    minimizeWindows();
}

void MobileWindowManager::minimizeWindows() {
    for (const auto& window : windows) window->minimize();
}

void MobileWindowManager::closeWindows() {
    // A game that closes may come back here by way of its scene.
    while (!windows.empty()) {
        const auto window = windows.back();
        windows.pop_back();
        window->closeWindow();
        window->removeFromParent(true);
    }
}

}  // namespace shell
