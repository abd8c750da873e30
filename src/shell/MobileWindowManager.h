#pragma once

#include "shell/MobileWindow.h"

namespace shell {

/// The open game windows. One is shown at a time; the others rest.
class MobileWindowManager : public EventDispatcher {
public:
    /// Whether the lobby is to be seen.
    static constexpr EventType<bool> SHOW_LOBBY{"SHOW_LOBBY"};

    static MobileWindowManager& instance();

    void addWindow(const std::shared_ptr<MobileWindow>& window);
    /// Lets go of the window.
    void removeWindow(const std::string& id);
    /// Null when there is none of that id.
    std::shared_ptr<MobileWindow> getWindow(const std::string& id) const;
    /// A table that moves takes its window along.
    void changeWindowID(const std::string& newId, const std::string& oldId);

    bool hasWindowsOpen() const { return !windows.empty(); }
    bool hasMaxWindows() const { return windows.size() >= maxGames; }
    bool hasMaxPokerWindows() const { return count(true) >= maxPokerGames; }
    bool hasMaxCasinoWindows() const { return count(false) >= maxCasinoGames; }

    /// Without an id it is the first one.
    void showWindow(const std::string& id = "");
    void hideAllWindows();
    void minimizeWindows();
    /// Asks every game to close, and lets go of all windows.
    void closeWindows();

    size_t maxGames = 3, maxPokerGames = 3, maxCasinoGames = 1;

private:
    MobileWindowManager() = default;
    size_t count(bool poker) const;

    std::vector<std::shared_ptr<MobileWindow>> windows;
};

}  // namespace shell
