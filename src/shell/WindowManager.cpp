#include "shell/WindowManager.h"

#include "core/Logger.h"

namespace shell {

using core::Logger;

void WindowManager::addWindow(const std::shared_ptr<GameWindow>& window) {
    Logger::log(name + ".addWindow " + window->windowID);
    windows.push_back(window);
}

void WindowManager::removeWindow(const std::string& id) {
    Logger::log(name + ".removeWindow " + id);
    const auto window = getWindow(id);
    if (!window) return;
    std::erase(windows, window);
    window->removeFromParent(true);
}

std::shared_ptr<GameWindow> WindowManager::getWindow(const std::string& id) const {
    const auto window = std::ranges::find(windows, id, [](const auto& open) { return open->windowID; });
    return id.empty() || window == windows.end() ? nullptr : *window;
}

void WindowManager::changeWindowID(const std::string& newId, const std::string& oldId) {
    Logger::log(name + ".changeWindowID");
    Logger::log("   newWindowID = " + newId);
    Logger::log("   oldWindowID = " + oldId);
    if (const auto window = getWindow(oldId)) window->windowID = newId;
}

size_t WindowManager::countPoker() const {
    return size_t(std::ranges::count_if(
        windows, [](const auto& open) { return open->windowType != GameWindow::Type::CASINO_GAME; }));
}

void WindowManager::hideAllWindows() {
    for (const auto& window : windows) window->setVisible(false);
    minimizeWindows();
}

void WindowManager::minimizeWindows() {
    for (const auto& window : windows) window->minimize();
}

void WindowManager::closeWindows() {
    // A game that closes may come back here by way of its scene.
    while (!windows.empty()) {
        const auto window = windows.back();
        windows.pop_back();
        window->closeWindow();
        window->removeFromParent(true);
    }
}

void WindowManager::startSNGTournament(const std::string& windowID, const std::string& tournamentID) {
    if (const auto window = getWindow(windowID))
        window->updateWindowID(windowID, std::make_shared<core::GameVO>(boost::json::object{
                                             {"id", tournamentID},
                                             {"tournament_id", tournamentID},
                                             {"status", "PLAYING"},
                                             {"tournamentStartCondition", "sng"},
                                         }));
}

}  // namespace shell
