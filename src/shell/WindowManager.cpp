/*
 * Keeps the list of open game windows, finds them by id, and passes requests from games on as
 * events. A window enters through `addWindow` and leaves through `removeWindow`, `closeWindows` or
 * its own removal from the stage, and these paths may overlap for the same window. How a window is
 * shown is left to derived classes, which can use `bringToFront`. The lobby of a scheduled
 * tournament takes a detour through the server, and the pending request is kept in
 * `tournamentInfo`.
 */
#include "shell/WindowManager.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "widgets/ShellRequests.h"

namespace shell {

namespace {

constexpr const char* SIT_AND_GO = "sng";

GameVOPtr runningTournament(const std::string& id, const char* startCondition) {
    return std::make_shared<GameVO>(boost::json::object{
        {"tournament_id", id},
        {"status", "PLAYING"},
        {"tournamentStartCondition", startCondition},
    });
}

}  // namespace

WindowManager::WindowManager(std::string name, size_t maxGames, size_t maxPokerGames, size_t maxCasinoGames)
    : maxGames(maxGames), maxPokerGames(maxPokerGames), maxCasinoGames(maxCasinoGames), name(std::move(name)) {
    // The list holds plain pointers and doesn't own the managers.
    managers.push_back(this);
    // Every manager listens to the same shared object, so one request makes each of them dispatch
    // its own `SHOW_CASHIER`.
    ShellRequests::instance().on(ShellRequests::SHOW_CASHIER, this, &WindowManager::showCashier);
}

void WindowManager::closeAllWindows() {
    for (WindowManager* each : managers) each->closeWindows();
}

void WindowManager::addWindow(const std::shared_ptr<GameWindow>& window) {
    Logger::log(name + ".addWindow " + window->windowID);
    windows.push_back(window);
    // `removeWindow` doesn't find the window of a game without an id. If it stayed in the list, the lobby would stay
    // hidden.
    window->on(DisplayObject::REMOVED, this, [this, removed = window.get()] {
        // The pointer is only compared. A shared pointer in the window's own listener would keep
        // the window alive.
        std::erase_if(windows, [removed](const auto& open) { return open.get() == removed; });
    });
}

void WindowManager::removeWindow(const std::string& id) {
    Logger::log(name + ".removeWindow " + id);
    // The player has left the table. A late reply would open the tournament's lobby in place of the next game.
    tournamentInfo.reset();
    const auto window = getWindow(id);
    if (!window) return;
    // The window leaves the list before the stage, so the `REMOVED` listener finds nothing more to
    // erase. The local pointer keeps it alive until the end.
    std::erase(windows, window);
    window->removeFromParent(true);
}

std::shared_ptr<GameWindow> WindowManager::getWindow(const std::string& id) const {
    const auto window = std::ranges::find(windows, id, [](const auto& open) { return open->windowID; });
    // An empty id never matches, even if a window in the list has an empty id itself.
    return id.empty() || window == windows.end() ? nullptr : *window;
}

void WindowManager::changeWindowID(const std::string& newId, const std::string& oldId) {
    Logger::log(name + ".changeWindowID");
    Logger::log("   newWindowID = " + newId);
    Logger::log("   oldWindowID = " + oldId);
    // The id is stored in the window, so the list stays as it is. An unknown old id is ignored.
    if (const auto window = getWindow(oldId)) window->changeID(newId);
}

size_t WindowManager::countPoker() const {
    // Whatever isn't a casino game counts as poker. With three windows, one of them a casino game,
    // this returns 2, and `hasMaxCasinoWindows` compares 3 - 2 = 1 with its limit.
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
    // A game that closes may remove its window from the list, through its scene.
    while (!windows.empty()) {
        const auto window = windows.back();
        // Taken out before it is closed, so that the loop ends and code called by the closing
        // window no longer finds it here.
        windows.pop_back();
        window->closeWindow();
        window->removeFromParent(true);
    }
}

std::shared_ptr<GameWindow> WindowManager::bringToFront(const std::string& id) {
    // An empty id means the window opened first; an unknown id, or an empty list, gives null.
    // Other windows aren't hidden here.
    const auto window = id.empty() && !windows.empty() ? windows.front() : getWindow(id);
    if (!window) return nullptr;
    window->setVisible(true);
    window->bringToFront();
    return window;
}

// ---------------------------------------------------------------- tournaments

void WindowManager::startSNGTournament(const std::string& windowID, const std::string& tournamentID) {
    const auto window = getWindow(windowID);
    if (!window) return;
    const auto tournament = runningTournament(tournamentID, SIT_AND_GO);
    // The window of a sit-and-go tournament uses the tournament's id as its own, which
    // `runningTournament` doesn't fill in.
    tournament->data["id"] = tournamentID;
    window->updateWindowID(windowID, tournament);
}

void WindowManager::showTournamentLobby(const std::string& tournamentID, bool isSnG) {
    const auto tournament = runningTournament(tournamentID, isSnG ? SIT_AND_GO : "scheduled");
    if (isSnG) {
        tournament->data["id"] = tournamentID;
        dispatch(SHOW_TOURNAMENT_LOBBY, tournament);
        return;
    }
    // The window of a scheduled tournament has another id, which the server knows.
    tournamentInfo = make<RestServiceTournamentLobby>(tournament);
    tournamentInfo->on(WebService::SUCCESSFUL, this, [this, tournament](const std::string& text) {
        const boost::json::value reply = parsed(text);
        const std::string id = textOf(at(reply, "id"));
        if (id.empty()) return;
        // The window may be open already, and then it is selected instead of requesting a second
        // one. A reply without an id has no effect.
        if (getWindow(id)) return onTabRequested(id);
        tournament->data["id"] = id;
        dispatch(SHOW_TOURNAMENT_LOBBY, tournament);
    });
    tournamentInfo->getTourneyInfo("info");
}

}  // namespace shell
